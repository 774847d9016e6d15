import { formatRatio } from './sheet-options'

/** A part of a sheet's picture; all measures are parts of the picture's width and height. */
export interface SheetPanel {
  x: number
  y: number
  w: number
  h: number
}

/** Where one frame lies on the sheet; without a width, nowhere yet. */
export interface SheetCrop extends SheetPanel {
  id: string
  /** The frame whose picture this one shows as well. */
  shared_with_id?: string | null
}

const MIN_WIDTH = 0.005
const MAX_PANELS = 96

/** How far a crop may be from the format, as a logarithm, to count as meant for it. */
const TOLERANCE = 0.16

const between = (value: number, highest: number) => Math.max(0, Math.min(highest, value))

/** Cuts a crop to the exact format, around its middle. */
export function fitCropToFormat<Crop extends SheetPanel>(
  crop: Crop,
  pictureWidth: number,
  pictureHeight: number,
  format: string,
): Crop {
  const { x, y, w, h } = crop
  const aspect = ((formatRatio(format) ?? 0) * pictureHeight) / pictureWidth
  if (![w, h, pictureWidth, pictureHeight, aspect].every((measure) => measure > 0)) return crop
  if (w / h > aspect) return { ...crop, x: x + (w - h * aspect) / 2, w: h * aspect }
  return { ...crop, y: y + (h - w / aspect) / 2, h: w / aspect }
}

export function cropMatchesFormat(
  { w, h }: SheetPanel,
  pictureWidth: number,
  pictureHeight: number,
  format: string,
): boolean {
  const ratio = (w * pictureWidth) / (h * pictureHeight) / (formatRatio(format) ?? 0)
  return (
    [w, h, pictureWidth, pictureHeight].every((measure) => measure > 0) &&
    Math.abs(Math.log(ratio)) < TOLERANCE
  )
}

/** Leaves a crop as it was drawn when its shape is clearly another. */
export function snapCropToFormat<Crop extends SheetPanel>(
  crop: Crop,
  ...format: [pictureWidth: number, pictureHeight: number, format: string]
): Crop {
  return cropMatchesFormat(crop, ...format) ? fitCropToFormat(crop, ...format) : crop
}

export function moveCrop<Crop extends SheetPanel>(crop: Crop, dx: number, dy: number): Crop {
  return { ...crop, x: between(crop.x + dx, 1 - crop.w), y: between(crop.y + dy, 1 - crop.h) }
}

/** Draws the lower right corner; `aspect` is width by height, as parts of the picture. */
export function resizeCrop<Crop extends SheetPanel>(crop: Crop, width: number, aspect: number): Crop {
  const w = Math.max(MIN_WIDTH, Math.min(width, 1 - crop.x, (1 - crop.y) * aspect))
  return { ...crop, w, h: w / aspect }
}

/** Equal panels, row by row; none for a grid that can't be. Margin and gutter are parts of the picture. */
export function uniformPanelGrid(
  columns: number,
  rows: number,
  margin: number,
  gutter: number,
): SheetPanel[] {
  if (!Number.isInteger(columns) || !Number.isInteger(rows) || columns < 1 || rows < 1) return []
  if (!(margin >= 0 && gutter >= 0) || columns * rows > MAX_PANELS) return []
  const w = (1 - 2 * margin - gutter * (columns - 1)) / columns
  const h = (1 - 2 * margin - gutter * (rows - 1)) / rows
  if (!(w > 0 && h > 0)) return []
  return Array.from({ length: columns * rows }, (_, index) => ({
    x: margin + (index % columns) * (w + gutter),
    y: margin + Math.floor(index / columns) * (h + gutter),
    w,
    h,
  }))
}

/** Gives the panels to the frames in order. */
export function assignPanelsToCrops<Crop extends SheetCrop>(
  crops: readonly Crop[],
  panels: readonly SheetPanel[],
): Crop[] {
  const left = [...panels]
  return placeSharedCrops(
    crops.map((crop) =>
      crop.shared_with_id ? crop : { ...crop, ...(left.shift() ?? { x: 0, y: 0, w: 0, h: 0 }) },
    ),
  )
}

/** A frame that shows another's picture lies where that one does. */
export function placeSharedCrops<Crop extends SheetCrop>(crops: readonly Crop[]): Crop[] {
  return crops.map((crop) => {
    const source = crop.shared_with_id && crops.find(({ id }) => id === crop.shared_with_id)
    if (!source) return crop
    const { x, y, w, h } = source
    return { ...crop, x, y, w, h }
  })
}
