import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { mapItems, withFields } from '@/frontend/lib/values/document-values'
import { getBreakoutPanelId } from './breakouts'
import { layerSubtreeIds, selectableRootIds, withLayers } from './layer-tree'

/** After layers were moved, whatever lies in them goes the same way, unless it was moved itself. */
export function moveAlong(previous: ChapterPage, next: ChapterPage): ChapterPage {
  const before = new Map(previous.layers.map((layer) => [layer.id, layer]))
  const byId = new Map(next.layers.map((layer) => [layer.id, layer]))

  function wayOf(layer: PageLayer, seen: readonly PageLayer[] = []): { dx: number; dy: number } | undefined {
    const former = before.get(layer.id)
    if (!former || seen.includes(layer)) return undefined
    const [dx, dy] = [layer.x - former.x, layer.y - former.y]
    if (dx !== 0 || dy !== 0) return { dx, dy }
    const parent = byId.get(layer.parentId ?? '')
    return parent && wayOf(parent, [...seen, layer])
  }

  const layers = mapItems(next.layers, (layer) => {
    const parent = byId.get(layer.parentId ?? '')
    const hasMoved = !isSamePlace(before.get(layer.id), layer)
    const way = parent && !hasMoved ? wayOf(parent, [layer]) : undefined
    return way ? withFields(layer, { x: layer.x + way.dx, y: layer.y + way.dy }) : layer
  })
  return withFields(next, { layers: layers as PageLayer[] })
}

const isSamePlace = (one: PageLayer | undefined, other: PageLayer) => one?.x === other.x && one.y === other.y

/**
 * Moves a layer with all that lies in it. What reaches the upper or left edge of the page stops there, save for pictures
 * that step out of their panel.
 */
export function moveLayerTree(page: ChapterPage, id: string, dx: number, dy: number): ChapterPage {
  const moved = new Set(layerSubtreeIds(page, id))
  const layers = mapItems(page.layers, (layer) => {
    if (!moved.has(layer.id)) return layer
    const [x, y] = [layer.x + dx, layer.y + dy]
    if (getBreakoutPanelId(layer)) return withFields(layer, { x, y })
    // What lies outside already may come in step by step.
    return withFields(layer, { x: Math.max(Math.min(0, layer.x), x), y: Math.max(Math.min(0, layer.y), y) })
  })
  return withLayers(page, layers)
}

export function nudgeLayers(page: ChapterPage, ids: readonly string[], dx: number, dy: number): ChapterPage {
  if (dx === 0 && dy === 0) return page
  return selectableRootIds(page, ids).reduce((moved, id) => moveLayerTree(moved, id, dx, dy), page)
}
