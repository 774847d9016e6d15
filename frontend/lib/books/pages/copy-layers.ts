import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { withFields } from '@/frontend/lib/values/document-values'
import { getBreakoutPanelId } from './breakouts'
import { createLayerId } from './create-layer'
import { nextZIndex } from './layer-order'
import {
  type LayerOperation,
  layersByIds,
  layerSubtreeIds,
  selectableRootIds,
  withLayers,
} from './layer-tree'

/** Layers with all that lies in them, as they were when they were copied. */
export interface CopiedLayers {
  layers: readonly PageLayer[]
}

export function copyLayers(page: ChapterPage, ids: readonly string[]): CopiedLayers | undefined {
  const copied = selectableRootIds(page, ids).flatMap((id) => layerSubtreeIds(page, id))
  return copied.length > 0 ? { layers: layersByIds(page, copied) } : undefined
}

/**
 * Layers under ids of their own. What lies in another one of them, or steps out of it, belongs to the copy of that one;
 * ties to layers beside them stay.
 */
export function withNewIds(
  layers: readonly PageLayer[],
  createId: (layer: PageLayer) => string = ({ type }) => createLayerId(type),
): PageLayer[] {
  const ids = new Map(layers.map((layer) => [layer.id, createId(layer)]))
  const newId = (id: string | undefined) => (id === undefined ? undefined : (ids.get(id) ?? id))
  return layers.map((layer) => {
    const panelId = getBreakoutPanelId(layer)
    const settings = panelId ? { breakoutPanelId: newId(panelId) } : {}
    return withFields(layer, {
      id: newId(layer.id),
      parentId: newId(layer.parentId),
      settings: { ...layer.settings, ...settings },
    }) as PageLayer
  })
}

interface PasteOptions {
  /** Pixels from where the layers were. */
  dx?: number
  dy?: number
  nameSuffix?: string
}

/** Puts copied layers above everything that lies on the page. */
export function pasteLayers(
  page: ChapterPage,
  { layers }: CopiedLayers,
  {
    dx = Math.round(page.widthPx * 0.03),
    dy = Math.round(page.heightPx * 0.03),
    nameSuffix = '',
  }: PasteOptions = {},
): LayerOperation {
  if (layers.length === 0) return { page, selectedLayerIds: [] }
  const copies = withNewIds(layers, () => createLayerId('layer'))
  const copiedIds = new Set(copies.map(({ id }) => id))
  const isRoot = ({ parentId }: PageLayer) => !parentId || !copiedIds.has(parentId)
  const knownIds = new Set([...copiedIds, ...page.layers.map(({ id }) => id)])
  const first = nextZIndex(page)
  const pasted = copies.map((layer, index) =>
    withFields(layer, {
      name: isRoot(layer) ? (layer.name || layer.type) + nameSuffix : layer.name,
      parentId: knownIds.has(layer.parentId ?? '') ? layer.parentId : undefined,
      x: layer.x + dx,
      y: layer.y + dy,
      zIndex: first + index,
      locked: false,
    }),
  )
  return {
    page: withLayers(page, [...page.layers, ...pasted]),
    selectedLayerIds: copies.filter(isRoot).map(({ id }) => id),
  }
}

/** Together, so that a picture and the panel that it steps out of stay together. */
export function duplicateLayers(page: ChapterPage, ids: readonly string[]): LayerOperation {
  return pasteLayers(page, copyLayers(page, ids) ?? { layers: [] }, { nameSuffix: ' copy' })
}

export const duplicateLayer = (page: ChapterPage, id: string): LayerOperation => duplicateLayers(page, [id])
