import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { withFields } from '@/frontend/lib/values/document-values'
import { normalizePage } from './normalize-chapter-page'

/** What an operation has made of a page, and what is selected then. */
export interface LayerOperation {
  page: ChapterPage
  selectedLayerIds: readonly string[]
}

export const withLayers = (page: ChapterPage, layers: readonly PageLayer[]): ChapterPage =>
  normalizePage(withFields(page, { layers: layers as PageLayer[] }), page.order)

/** A layer and all that lies in it. */
export function layerSubtreeIds({ layers }: Pick<ChapterPage, 'layers'>, id: string): string[] {
  const ids = new Set([id])
  let known = 0
  while (known < ids.size) {
    known = ids.size
    for (const layer of layers) if (layer.parentId && ids.has(layer.parentId)) ids.add(layer.id)
  }
  return [...ids]
}

/** The layers that hold this one, from the nearest. */
export function layerAncestors(layers: readonly PageLayer[], layer: PageLayer): PageLayer[] {
  const ancestors: PageLayer[] = []
  let parent = parentOf(layers, layer)
  while (parent && parent !== layer && !ancestors.includes(parent)) {
    ancestors.push(parent)
    parent = parentOf(layers, parent)
  }
  return ancestors
}

const parentOf = (layers: readonly PageLayer[], { parentId }: PageLayer) =>
  parentId === undefined ? undefined : layers.find(({ id }) => id === parentId)

/** Those of the layers that can be changed, without what goes along with another of them. */
export function selectableRootIds({ layers }: Pick<ChapterPage, 'layers'>, ids: readonly string[]): string[] {
  return ids.filter((layerId) => {
    const layer = layers.find(({ id }) => id === layerId)
    return layer && !layer.locked && !layerAncestors(layers, layer).some(({ id }) => ids.includes(id))
  })
}

export const layersByIds = ({ layers }: Pick<ChapterPage, 'layers'>, ids: readonly string[]): PageLayer[] =>
  layers.filter(({ id }) => ids.includes(id))

export const isSubtreeUnlocked = (page: Pick<ChapterPage, 'layers'>, id: string): boolean =>
  layersByIds(page, layerSubtreeIds(page, id)).every(({ locked }) => !locked)

export function deleteLayerTree(page: ChapterPage, id: string): ChapterPage {
  const deleted = layerSubtreeIds(page, id)
  const layers = page.layers.filter((layer) => !deleted.includes(layer.id))
  return layers.length < page.layers.length ? withLayers(page, layers) : page
}
