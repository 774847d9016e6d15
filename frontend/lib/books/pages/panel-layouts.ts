import { text } from '@/frontend/lib/language/text'
import type { Box, LayerOf, PanelSettings } from '@/frontend/lib/records/page'
import { createLayer } from './create-layer'
import { getPanelStyleMetrics, panelLook } from './panel-styles'

export type Panel = LayerOf<'placeholder'>

export interface PanelLayout {
  id: string
  label: string
  /** None where the panels form no grid. */
  columns: number
  rows: number
}

const grid = (columns: number, rows: number): PanelLayout => ({
  id: `grid-${columns}x${rows}`,
  label: `${columns}x${rows}`,
  columns,
  rows,
})

export const PANEL_GRID_LAYOUTS: readonly PanelLayout[] = [
  grid(1, 1),
  grid(1, 2),
  grid(2, 1),
  grid(2, 2),
  grid(2, 3),
  grid(3, 2),
  grid(3, 3),
]

/** What the cells of a grid can be. */
export const PANEL_CELL_TYPES = [
  { value: 'placeholder', label: text('Panel') },
  { value: 'image', label: text('Image') },
] as const

export interface LayoutOptions {
  stylePresetId?: string
  /** In place of the style's own. */
  marginPx?: number
  gutterPx?: number
}

interface GridOptions extends LayoutOptions {
  /** The pictures that the cells keep, in the order of the cells. */
  preserveImageUrls?: readonly (string | undefined)[]
}

/** Equal panels, row by row. */
export function buildGridLayout(
  columns: number,
  rows: number,
  widthPx: number,
  heightPx: number,
  options: GridOptions = {},
): Panel[] {
  const look = panelLook(widthPx, heightPx, options.stylePresetId)
  return gridCells(columns, rows, widthPx, heightPx, options).map((cell, index) => {
    const imageUrl = options.preserveImageUrls?.[index]
    return createPanel(index, cell, { ...look, ...(imageUrl && { imageUrl }) })
  })
}

/** The same grid, of pictures that have no panel around them. */
export function buildPictureGrid(
  columns: number,
  rows: number,
  widthPx: number,
  heightPx: number,
  options: GridOptions = {},
): LayerOf<'image'>[] {
  return gridCells(columns, rows, widthPx, heightPx, options).map((cell, index) =>
    createLayer('image', index, cell, { imageUrl: options.preserveImageUrls?.[index] ?? '', fit: 'cover' }),
  )
}

/** A panel that has no picture yet. */
export const createPanel = (index: number, box: Box, look: PanelSettings): Panel =>
  createLayer('placeholder', index, box, { label: `Panel ${index + 1}`, fit: 'cover', ...look })

/** The part of a page that its panels fill, and the room between them. */
export function innerPage(widthPx: number, heightPx: number, options: LayoutOptions) {
  const style = getPanelStyleMetrics(widthPx, heightPx, options.stylePresetId)
  const margin = Math.max(0, Math.trunc(options.marginPx ?? style.marginPx))
  const gutter = Math.max(0, Math.trunc(options.gutterPx ?? style.gutterPx))
  const width = Math.max(1, widthPx - 2 * margin)
  const height = Math.max(1, heightPx - 2 * margin)
  return { x: margin, y: margin, width, height, gutter }
}

function gridCells(
  columns: number,
  rows: number,
  widthPx: number,
  heightPx: number,
  options: LayoutOptions,
): Box[] {
  const { x, y, gutter, ...inner } = innerPage(widthPx, heightPx, options)
  const across = Math.max(1, Math.trunc(columns))
  const down = Math.max(1, Math.trunc(rows))
  const width = Math.floor((inner.width - gutter * (across - 1)) / across)
  const height = Math.floor((inner.height - gutter * (down - 1)) / down)
  return Array.from({ length: across * down }, (_, index) => ({
    x: x + (index % across) * (width + gutter),
    y: y + Math.floor(index / across) * (height + gutter),
    width,
    height,
  }))
}
