import type { ChapterPage } from '@/frontend/lib/records/page'
import { createLayerId } from './create-layer'
import { getPagePreset } from './page-presets'
import { buildTemplateLayers } from './page-templates'

interface NewPage {
  presetId?: string
  /** In place of the format's own. */
  widthPx?: number
  heightPx?: number
  dpi?: number
  /** The layout that the page starts with. */
  templateId?: string
  /** Its place in the chapter, from 0. */
  index?: number
}

/** A white page. */
export function createPage({
  presetId,
  templateId = 'blank',
  index = 0,
  ...size
}: NewPage = {}): ChapterPage {
  const format = getPagePreset(presetId)
  const widthPx = size.widthPx || format.widthPx
  const heightPx = size.heightPx || format.heightPx
  return {
    id: createLayerId('page'),
    name: `Page ${index + 1}`,
    order: index,
    widthPx,
    heightPx,
    dpi: size.dpi || format.dpi,
    preset: format.id,
    templateId,
    background: { type: 'color', color: '#ffffff' },
    layers: buildTemplateLayers(templateId, widthPx, heightPx),
  }
}
