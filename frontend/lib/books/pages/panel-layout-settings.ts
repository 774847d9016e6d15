import type { ChapterPage } from '@/frontend/lib/records/page'
import type { PANEL_CELL_TYPES } from './panel-layouts'
import { getPanelStyleMetrics } from './panel-styles'

type PageSize = Pick<ChapterPage, 'widthPx' | 'heightPx'>

/** How the panels of a page are to be laid out next. */
export interface PanelLayoutSettings {
  /** A grid, a dynamic layout, or a layout that was saved with the book. */
  layoutId: string
  cellType: (typeof PANEL_CELL_TYPES)[number]['value']
  stylePresetId: string
  /** In place of the style's own, for pages of the size that they were chosen for. */
  chosen?: PanelMeasures & PageSize
}

export interface PanelMeasures {
  marginPx: number
  gutterPx: number
}

/** The room around the panels of a page and between them. */
export function panelMeasures(
  { stylePresetId, chosen }: PanelLayoutSettings,
  { widthPx, heightPx }: PageSize,
): PanelMeasures {
  const isForThisSize = chosen?.widthPx === widthPx && chosen.heightPx === heightPx
  const { marginPx, gutterPx } = isForThisSize
    ? chosen
    : getPanelStyleMetrics(widthPx, heightPx, stylePresetId)
  return { marginPx, gutterPx }
}
