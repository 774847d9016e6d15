import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { mapItems, withFields } from '@/frontend/lib/values/document-values'
import type { PanelMove } from '../chapters/panel-images'

/** Panels and words keep their part of the script when others come or go there before it. */
export function movePanelLinks(page: ChapterPage, move: PanelMove): ChapterPage {
  const layers = mapItems(page.layers, (layer) => {
    const { sourcePanelIndex: panel } = layer.settings as Record<string, unknown>
    if (typeof panel !== 'number') return layer
    // Left out, it would be missing from what is stored, and the panel would link itself again.
    const sourcePanelIndex = move(panel) ?? null
    return withFields(layer, { settings: withFields(layer.settings, { sourcePanelIndex }) })
  })
  return withFields(page, { layers: layers as PageLayer[] })
}
