import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { withFields, mapItems } from '@/frontend/lib/values/document-values'
import { type DrawnLayer, drawnLayers } from './layer-order'
import { type PlacedLayer, placedLayers, seenBox } from './placed-layers'
import { centreOf, intoBox, type TurnedBox } from './turned-boxes'

/**
 * Layers that were put into something else, or taken out of it, stay where they are seen: a turned panel turns what lies
 * in it, and the page doesn’t. Those that the change has moved itself stay where it has put them.
 */
export function keepPlaces(previous: ChapterPage, next: ChapterPage): ChapterPage {
  if (previous.layers === next.layers) return next
  const before = new Map(previous.layers.map((layer) => [layer.id, layer]))
  const isElsewhere = ({ id, parentId }: PageLayer) => before.has(id) && before.get(id)?.parentId !== parentId
  if (!next.layers.some(isElsewhere)) return next

  const seen = new Map(placedLayers(withHidden(previous.layers)).map(({ layer, box }) => [layer.id, box]))
  const kept = new Map<string, PageLayer>()
  const keep = ({ layer, inside }: DrawnLayer, holder?: PlacedLayer) => {
    const box = isSamePlace(before.get(layer.id), layer) ? seen.get(layer.id) : undefined
    const settled = box ? placedAt(layer, box, holder) : layer
    kept.set(layer.id, settled)
    for (const child of inside) keep(child, { layer: settled, box: seenBox(settled, holder), holder })
  }
  for (const item of drawnLayers(withHidden(next.layers))) keep(item)

  const layers = mapItems(next.layers, (layer) => {
    const { x, y, rotation } = kept.get(layer.id) ?? layer
    return withFields(layer, { x, y, rotation })
  })
  return withFields(next, { layers: layers as PageLayer[] })
}

/** What is hidden goes along, so that it comes back in its place. */
const withHidden = (layers: readonly PageLayer[]) =>
  layers.map((layer) => withFields(layer, { visible: true }))

const isSamePlace = (one: PageLayer | undefined, other: PageLayer) =>
  one?.x === other.x && one.y === other.y && one.rotation === other.rotation

function placedAt(layer: PageLayer, box: TurnedBox, holder?: PlacedLayer): PageLayer {
  let { x, y } = centreOf(box)
  if (holder) {
    const inside = intoBox({ x, y }, holder.box)
    x = inside.x + holder.layer.x
    y = inside.y + holder.layer.y
  }
  const place = {
    x: x - layer.width / 2,
    y: y - layer.height / 2,
    rotation: box.rotation - (holder?.box.rotation ?? 0),
  }
  const isThere = Math.abs(place.x - layer.x) + Math.abs(place.y - layer.y) < 1e-6
  return isThere && place.rotation === layer.rotation ? layer : { ...layer, ...place }
}
