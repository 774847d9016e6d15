/*
 * Compares a page before and after a move and shifts the layers that stayed behind. Ways are read
 * from the two given pages, never from shifted layers, so the order of layers does not matter.
 */
import { mapItems, withFields } from '../cut-document/document-values'
import type { ChapterPage, PageLayer } from './page'

/** After layers were moved, whatever lies in them goes the same way, unless it was moved itself. */
export function moveAlong(previous: ChapterPage, next: ChapterPage): ChapterPage {
  const before = new Map(previous.layers.map((layer) => [layer.id, layer]))
  const byId = new Map(next.layers.map((layer) => [layer.id, layer]))

  function wayOf(layer: PageLayer, seen: readonly PageLayer[] = []): { dx: number; dy: number } | undefined {
    const former = before.get(layer.id)
    // A new layer has no way, and `seen` ends a circle of parents.
    if (!former || seen.includes(layer)) return undefined
    const [dx, dy] = [layer.x - former.x, layer.y - former.y]
    // The nearest holder that moved decides; ways are not added up.
    if (dx !== 0 || dy !== 0) return { dx, dy }
    const parent = byId.get(layer.parentId ?? '')
    return parent && wayOf(parent, [...seen, layer])
  }

  const layers = mapItems(next.layers, (layer) => {
    const parent = byId.get(layer.parentId ?? '')
    // A layer missing from the previous page counts as moved and stays where it was put.
    const hasMoved = !isSamePlace(before.get(layer.id), layer)
    const way = parent && !hasMoved ? wayOf(parent, [layer]) : undefined
    return way ? withFields(layer, { x: layer.x + way.dx, y: layer.y + way.dy }) : layer
  })
  return withFields(next, { layers: layers as PageLayer[] })
}

const isSamePlace = (one: PageLayer | undefined, other: PageLayer) => one?.x === other.x && one.y === other.y
