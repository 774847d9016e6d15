/*
 * Turns a style id into the colours, outline and spacing of a page's panels. The ratios are scaled
 * by the shorter side, so a page measures the same in portrait and landscape. panelLook takes its
 * outline from getPanelStyleMetrics, which keeps both in step, and both look the style up through
 * getPanelStylePreset.
 */
import { text } from '@/frontend/lib/language/text'
import type { PanelSettings } from '@/frontend/lib/records/page'

/** How the panels of a page look. Margin, gutter and outline are fractions of the page's shorter side. */
export interface PanelStylePreset {
  id: string
  label: string
  marginRatio: number
  gutterRatio: number
  fill: string
  stroke: string
  strokeWidthRatio: number
  /**
   * Left out, it becomes 'solid' in panelLook.
   */
  strokeStyle?: 'hand-drawn'
}

const ink = { fill: '#ffffff', stroke: '#111827' }

/**
 * Has a name of its own because it also stands in for a missing or unknown id.
 */
const clean: PanelStylePreset = {
  id: 'clean',
  label: text('Clean'),
  marginRatio: 0.075,
  gutterRatio: 0.025,
  fill: '#f3f4f6',
  stroke: '#cbd5e1',
  strokeWidthRatio: 0.0008,
}

export const PANEL_STYLE_PRESETS: readonly PanelStylePreset[] = [
  clean,
  {
    id: 'manga-tight',
    label: text('Manga Tight'),
    marginRatio: 0.055,
    gutterRatio: 0.014,
    ...ink,
    strokeWidthRatio: 0.0022,
  },
  {
    id: 'manga-airy',
    label: text('Manga Airy'),
    marginRatio: 0.08,
    gutterRatio: 0.026,
    ...ink,
    strokeWidthRatio: 0.0018,
  },
  {
    id: 'webtoon-vertical',
    label: text('Webtoon Vertical'),
    marginRatio: 0.035,
    gutterRatio: 0.018,
    ...ink,
    strokeWidthRatio: 0.0016,
  },
  {
    id: 'noir-dark',
    label: text('Noir'),
    marginRatio: 0.065,
    gutterRatio: 0.018,
    fill: '#20242c',
    stroke: '#e5dfd2',
    strokeWidthRatio: 0.0018,
  },
  {
    id: 'hand-drawn',
    label: text('Hand drawn ink'),
    marginRatio: 0.065,
    gutterRatio: 0.023,
    fill: '#ffffff',
    stroke: '#202027',
    strokeWidthRatio: 0.0024,
    strokeStyle: 'hand-drawn',
  },
]

export function getPanelStylePreset(id: string | undefined): PanelStylePreset {
  return PANEL_STYLE_PRESETS.find((known) => known.id === id) ?? clean
}

/** The measures of a style on a page of this size, in its pixels. */
export function getPanelStyleMetrics(widthPx: number, heightPx: number, styleId: string | undefined) {
  const style = getPanelStylePreset(styleId)
  const side = Math.min(widthPx, heightPx)
  // The clean style on a 2550 × 3300 page gives a margin of 191, a gutter of 64 and an outline of
  // 2. On a page whose shorter side is 500 the outline would round to 0, so it is held at 1 to
  // stay visible.
  return {
    marginPx: Math.round(side * style.marginRatio),
    gutterPx: Math.round(side * style.gutterRatio),
    strokeWidth: Math.max(1, Math.round(side * style.strokeWidthRatio)),
  }
}

/** What a style says of every panel. */
export function panelLook(widthPx: number, heightPx: number, styleId: string | undefined): PanelSettings {
  const { fill, stroke, strokeStyle = 'solid' } = getPanelStylePreset(styleId)
  return {
    fill,
    stroke,
    strokeStyle,
    strokeWidth: getPanelStyleMetrics(widthPx, heightPx, styleId).strokeWidth,
  }
}
