import type { ChapterPage, PageLayer, PanelSettings } from '@/frontend/lib/records/page'
import { mapItems, sameValue, withFields } from '@/frontend/lib/values/document-values'
import { isPanelLayer } from './panels'

const canTake = (layer: PageLayer) => isPanelLayer(layer) && !layer.locked

/** How many panels would take a setting of this one. */
export const countOtherPanels = (pages: readonly ChapterPage[], panelId: string): number =>
  pages.reduce(
    (sum, { layers }) => sum + layers.filter((layer) => canTake(layer) && layer.id !== panelId).length,
    0,
  )

/** Gives every panel that isn't locked this setting. Pages on which nothing changes stay the same objects. */
export function applyToAllPanels<Key extends keyof PanelSettings>(
  pages: readonly ChapterPage[],
  key: Key,
  value: PanelSettings[Key],
): ChapterPage[] {
  const change = (layer: PageLayer) =>
    canTake(layer) && !sameValue((layer.settings as PanelSettings)[key], value)
      ? withFields(layer, { settings: withFields(layer.settings, { [key]: value }) })
      : layer
  return mapItems(pages, (page) =>
    withFields(page, { layers: mapItems(page.layers, change) as PageLayer[] }),
  ) as ChapterPage[]
}
