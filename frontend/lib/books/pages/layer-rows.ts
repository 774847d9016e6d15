import type { LayerOf, PageLayer } from '@/frontend/lib/records/page'
import { findBubbleText } from '../bubbles/bubble-text'
import { filterRenderableLayers, sortByZIndex } from './layer-order'
import { isSubtreeUnlocked } from './layer-tree'

/** A layer as it stands in the list of a page's layers. */
export interface LayerRow {
  layer: PageLayer
  /** How many layers hold it. */
  depth: number
  /** What a bubble says. Its words have no row of their own. */
  words?: LayerOf<'text'>
  /** Nothing that holds the layer hides it, nor is it hidden itself. */
  isSeen: boolean
  /** Neither the layer nor anything in it is locked. */
  canDelete: boolean
  holdsOthers: boolean
  isOpen: boolean
}

/** The layers of a page from above, each followed by what lies in it if that is open. */
export function layerRows(layers: readonly PageLayer[], openIds: readonly string[]): LayerRow[] {
  const seen = new Set(filterRenderableLayers(layers))
  const fromAbove = sortByZIndex(layers).toReversed()

  function rowsIn(holder: PageLayer | undefined, depth: number): LayerRow[] {
    const words = wordsOf(holder)
    const inside = fromAbove.filter((layer) => layer.parentId === holder?.id && layer !== words)
    return inside.flatMap((layer) => {
      const rows = rowsIn(layer, depth + 1)
      const isOpen = openIds.includes(layer.id)
      const row: LayerRow = {
        layer,
        depth,
        words: wordsOf(layer),
        isSeen: seen.has(layer),
        canDelete: isSubtreeUnlocked({ layers: layers as PageLayer[] }, layer.id),
        holdsOthers: rows.length > 0,
        isOpen,
      }
      return isOpen ? [row, ...rows] : [row]
    })
  }
  const wordsOf = (layer: PageLayer | undefined) =>
    layer?.type === 'bubble' ? findBubbleText(layers, layer.id) : undefined

  return rowsIn(undefined, 0)
}
