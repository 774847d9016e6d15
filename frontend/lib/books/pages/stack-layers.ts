import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { withFields } from '@/frontend/lib/values/document-values'
import { getBreakoutPanelId } from './breakouts'
import { sortByZIndex } from './layer-order'
import { layerAncestors, layerSubtreeIds, withLayers } from './layer-tree'

/** Puts a layer, with all that lies in it, right above or below another one and all that lies in that. */
export function moveLayerRelative(
  page: ChapterPage,
  id: string,
  targetId: string,
  place: 'above' | 'below',
): ChapterPage {
  const layer = page.layers.find((layer) => layer.id === id)
  let target = page.layers.find((layer) => layer.id === targetId)
  if (!layer || !target || layer === target) return page
  const isBreakout = getBreakoutPanelId(layer) !== null
  // Pictures that step out of their panel lie on the page itself.
  if (isBreakout) target = layerAncestors(page.layers, target).at(-1) ?? target
  const moved = new Set(layerSubtreeIds(page, id))
  // Nor can anything lie in a picture that steps out of it.
  const isItsFigure = (layer: PageLayer) => moved.has(getBreakoutPanelId(layer) ?? '')
  if (moved.has(target.id) || layerAncestors(page.layers, target).some(isItsFigure)) return page

  const sorted = sortByZIndex(page.layers)
  const others = sorted.filter((layer) => !moved.has(layer.id))
  const around = new Set(layerSubtreeIds(page, target.id))
  const isAround = (layer: PageLayer) => around.has(layer.id)
  const index = place === 'above' ? others.findLastIndex(isAround) + 1 : others.findIndex(isAround)
  const parentId = isBreakout ? undefined : target.parentId
  const block = sorted
    .filter((layer) => moved.has(layer.id))
    .map((layer) => (layer.id === id ? withFields(layer, { parentId }) : layer))
  const layers = others.toSpliced(index, 0, ...block)
  return withLayers(
    page,
    layers.map((layer, place) => withFields(layer, { zIndex: place + 1 })),
  )
}

/** One step up or down among the layers that lie in the same one. */
export function moveLayerStep(page: ChapterPage, id: string, direction: 'up' | 'down'): ChapterPage {
  const layer = page.layers.find((layer) => layer.id === id)
  const siblings = sortByZIndex(page.layers.filter(({ parentId }) => parentId === layer?.parentId))
  const place = siblings.findIndex((sibling) => sibling === layer)
  const next = siblings[direction === 'up' ? place + 1 : place - 1]
  if (!layer || !next) return page
  return moveLayerRelative(page, id, next.id, direction === 'up' ? 'above' : 'below')
}
