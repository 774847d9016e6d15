/*
 * Makes a page without layers, in the size and resolution of its preset.
 */
import type { ChapterPage } from './page'
import { getPagePreset } from './page-presets'

interface NewPage {
  presetId?: string
  /** Its place in the chapter, from 0. */
  index?: number
}

/** An empty white page. */
export function createPage({ presetId, index = 0 }: NewPage = {}): ChapterPage {
  // The page notes the id of the preset that was found, as presetId may be missing.
  const { id: preset, widthPx, heightPx, dpi } = getPagePreset(presetId)
  return {
    id: `page-${crypto.randomUUID()}`,
    name: `Page ${index + 1}`,
    order: index,
    widthPx,
    heightPx,
    dpi,
    preset,
    templateId: 'blank',
    background: { type: 'color', color: '#ffffff' },
    layers: [],
  }
}
