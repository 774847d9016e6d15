/*
 * Turns the selected layers into one short label. The kind of selection decides the wording: a
 * count for several, the place in the reading order for a panel, fixed words for bubbles and text,
 * and otherwise the layer's own name with a general word to fall back on. Apart from the count,
 * only the first layer is used.
 */
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { shownName } from '../pages/create-layer'
import {
  describeLayerSelection,
  getPanelReadingOrder,
  isBubbleLayer,
  pagePanelLabel,
  panelDisplayName,
  type ReadingDirection,
} from '../pages/panels'

interface SelectedOn {
  page: ChapterPage
  /** Its place in the chapter, from 1. */
  pageNumber: number
  direction: ReadingDirection
}

/** What is selected, in the words of whoever reads the page. */
export function selectionLabel(
  layers: readonly PageLayer[],
  { page, pageNumber, direction }: SelectedOn,
  copy: StudioCopy,
): string {
  const [layer] = layers
  const name = shownName(layer?.name ?? '', copy)
  switch (describeLayerSelection(layers)) {
    case 'several':
      return copy('{0} items selected', layers.length)
    case 'panel': {
      // The number is taken from the reading order in the given direction, not from the layer's
      // place in the page's list.
      const panel = getPanelReadingOrder(page, direction).find((read) => read.layer.id === layer?.id)
      if (!panel) return name || copy('Panel')
      return pagePanelLabel(pageNumber, panelDisplayName(panel.layer, panel.number, copy), copy)
    }
    case 'dialogue':
      return copy('Speech bubble')
    case 'text': {
      // The parent is looked up among all layers of the page, since the bubble itself need not be
      // selected.
      const isSpoken = isBubbleLayer(page.layers.find(({ id }) => id === layer?.parentId))
      return copy(isSpoken ? 'Dialogue text' : 'Text')
    }
    case 'group':
      return name || copy('Group')
    default:
      return name || copy('Image')
  }
}
