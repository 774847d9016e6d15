/*
 * Turns a layout id and a page size into the layers that a page starts with. buildTemplateLayers
 * answers for a new page: it makes prose, splash and manga pages itself and passes other ids on to
 * buildStyledPanels. That one tries grids, dynamic layouts, three-panel layouts and feature
 * layouts in turn, and gives an empty list when none fits. Because of this split, 'splash' and
 * 'manga-grid' give plain labelled placeholders by the first way and panels in a style by the
 * second.
 */
import type { Box, PageLayer } from '@/frontend/lib/records/page'
import { createLayer } from './create-layer'
import { buildDynamicLayout, isDynamicLayout } from './dynamic-layouts'
import { buildGridLayout, createPanel, innerPage, type Panel } from './panel-layouts'
import { getPanelStyleMetrics, panelLook } from './panel-styles'

/** Stands on a new page of prose until somebody writes there. */
export const proseToBegin = 'Start writing...'

/** What a new page of this layout starts with. */
export function buildTemplateLayers(templateId: string, widthPx: number, heightPx: number): PageLayer[] {
  const isNovel = widthPx === 1800 && heightPx === 2700
  const side = Math.min(widthPx, heightPx)
  // A novel gets a fixed 180 where the ratio would give 135. On a 2550 × 3300 page the margin is
  // 191, which leaves an inner box of 2168 × 2918.
  const margin = templateId === 'prose' && isNovel ? 180 : Math.round(side * 0.075)
  const inner = { x: margin, y: margin, width: widthPx - 2 * margin, height: heightPx - 2 * margin }
  switch (templateId) {
    case 'prose': {
      const settings = {
        text: proseToBegin,
        fontFamily: 'Georgia',
        fontSize: isNovel ? 42 : Math.max(42, Math.round(widthPx * 0.028)),
        color: '#111827',
        align: 'left',
        lineHeight: 1.55,
      }
      return [createLayer('text', 0, inner, settings)]
    }
    case 'splash':
      return [createLayer('placeholder', 0, inner, { label: 'Splash image', fit: 'cover' })]
    case 'manga-grid': {
      const labels = ['Wide panel', 'Panel 2', 'Panel 3']
      return threePanels['manga-grid']({ ...inner, gutter: Math.round(side * 0.025) }).map((box, index) =>
        createLayer('placeholder', index, box, { label: labels[index], fit: 'cover' }),
      )
    }
    // No style id is passed on, so grids and features get the clean style. An id that fits no
    // layout leaves the page empty.
    default:
      // Only the design of a book lays out the other pages with three panels.
      return isThreePanels(templateId) ? [] : buildStyledPanels(templateId, widthPx, heightPx)
  }
}

/** The panels of a layout in a style; none for a layout without panels. */
export function buildStyledPanels(
  templateId: string,
  widthPx: number,
  heightPx: number,
  styleId?: string,
): Panel[] {
  const options = { stylePresetId: styleId }
  // Aliases are resolved before the match: 'comic-grid' becomes 'grid-2x2', so two columns and two
  // rows. A zero passes the pattern, and gridCells raises it to 1.
  const grid = /^grid-(\d{1,2})x(\d{1,2})$/.exec(grids[templateId] ?? templateId)
  if (grid) return buildGridLayout(Number(grid[1]), Number(grid[2]), widthPx, heightPx, options)
  if (isDynamicLayout(templateId)) return buildDynamicLayout(templateId, widthPx, heightPx, options)
  if (isThreePanels(templateId)) {
    const look = panelLook(widthPx, heightPx, styleId)
    const boxes = threePanels[templateId](innerPage(widthPx, heightPx, options))
    return boxes.map((box, index) => createPanel(index, box, look))
  }
  // buildFeatureLayout treats an id that it does not know as the inset, so other ids have to be
  // held back here.
  const isFeature = templateId === 'full-bleed' || templateId === 'focus-inset'
  return isFeature ? buildFeatureLayout(templateId, widthPx, heightPx, styleId) : []
}

const grids: Record<string, string> = { 'comic-grid': 'grid-2x2', splash: 'grid-1x1' }

/** One scene that fills the page, split in two or with a detail inset. */
export function buildFeatureLayout(
  templateId: string,
  widthPx: number,
  heightPx: number,
  styleId?: string,
): Panel[] {
  if (templateId === 'dynamic-diagonal-halves') {
    return buildDynamicLayout(templateId, widthPx, heightPx, { stylePresetId: styleId })
  }
  const look = panelLook(widthPx, heightPx, styleId)
  if (templateId === 'full-bleed') {
    const page = { x: 0, y: 0, width: widthPx, height: heightPx }
    // The zero has to follow the spread, or the outline of the style would win.
    return [createPanel(0, page, { ...look, strokeWidth: 0 })]
  }
  const { marginPx: margin } = getPanelStyleMetrics(widthPx, heightPx, styleId)
  const scene = { x: margin, y: margin, width: widthPx - 2 * margin, height: heightPx - 2 * margin }
  const width = Math.round(widthPx * 0.38)
  const height = Math.round(heightPx * 0.25)
  // The detail sits half a margin inside the scene's lower right corner. On 1800 × 2700 in the
  // clean style the margin is 135 and the edge 203, so a detail of 684 × 675 starts at x 913 and y
  // 1822.
  const edge = margin + Math.round(margin * 0.5)
  const detail = { x: widthPx - edge - width, y: heightPx - edge - height, width, height }
  // The detail gets a heavier outline to stand out from the scene: 5 pixels on that page, where
  // the clean style has 1.
  const strokeWidth = Math.max(3, Math.round(widthPx * 0.003))
  return [createPanel(0, scene, look), createPanel(1, detail, { ...look, strokeWidth })]
}

type Inner = Box & { gutter: number }

/** A large panel and two small ones. */
const threePanels = {
  'manga-grid': (inner: Inner) => {
    const { x, y, width, height, gutter } = inner
    // An inner box of 1530 × 2430 with a gutter of 45 gives a top panel 1117 high and 1268 for the
    // lower two, which take what is left, so no height is lost to rounding.
    const top = Math.floor(height * 0.46)
    const below = { y: y + top + gutter, width: halfOf(width, gutter), height: height - top - gutter }
    return [
      { x, y, width, height: top },
      { x, ...below },
      { x: x + below.width + gutter, ...below },
    ]
  },
  'hero-left': ({ x, y, width, height, gutter }: Inner) => {
    const half = { width: halfOf(width, gutter), height: halfOf(height, gutter) }
    const right = x + half.width + gutter
    return [
      { x, y, width: half.width, height },
      { x: right, y, ...half },
      { x: right, y: y + half.height + gutter, ...half },
    ]
  },
  'hero-right': ({ x, y, width, height, gutter }: Inner) => {
    const half = { width: halfOf(width, gutter), height: halfOf(height, gutter) }
    return [
      { x: x + half.width + gutter, y, width: half.width, height },
      { x, y, ...half },
      { x, y: y + half.height + gutter, ...half },
    ]
  },
  'wide-bottom': ({ x, y, width, height, gutter }: Inner) => {
    const half = { width: halfOf(width, gutter), height: halfOf(height, gutter) }
    return [
      { x, y, ...half },
      { x: x + half.width + gutter, y, ...half },
      { x, y: y + half.height + gutter, width, height: half.height },
    ]
  },
}

/**
 * Rounding down keeps two halves and their gutter within the length: 1530 with a gutter of 45
 * gives 742 twice, and one pixel stays free at the far end.
 */
const halfOf = (length: number, gutter: number) => Math.floor((length - gutter) / 2)

/**
 * Looks at own keys only, so that an inherited name such as 'toString' is not taken for a layout.
 */
const isThreePanels = (templateId: string): templateId is keyof typeof threePanels =>
  Object.hasOwn(threePanels, templateId)
