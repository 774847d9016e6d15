import type { PixelSize } from '@/frontend/lib/making/models/image-sizes'
import type { KeyframeSheetVersion } from './keyframe-sheet'
import {
  assignPanelsToCrops,
  cropMatchesFormat,
  placeSharedCrops,
  type SheetCrop,
  type SheetPanel,
  snapCropToFormat,
} from './sheet-crops'

/** Set by hand where no panels are found. Margin and gutter are in percent. */
export interface ManualLayout {
  columns: number
  rows: number
  margin: number
  gutter: number
}

/** What a person checks of one sheet before its frames are cut out. */
export interface SheetReview {
  sheetId: string
  format: string
  crops: SheetCrop[]
  /** The selected one. */
  frameId?: string
  /** Missing until somebody has looked for them. */
  panels?: SheetPanel[]
  /** They couldn't be looked for, and only a person asks again. */
  hasNoInspection?: boolean
  layout: ManualLayout
  /** Of the picture, once it has loaded. */
  size?: PixelSize
  isConfirmed: boolean
  isReviewed: boolean
}

export function openReview({ sheet, frames }: KeyframeSheetVersion): SheetReview {
  const isReviewed = Boolean(sheet.review_hash)
  return {
    sheetId: sheet.id,
    format: sheet.format,
    crops: cropsOf(frames),
    frameId: frames[0]?.id,
    layout: { columns: sheet.columns, rows: sheet.rows, margin: 0, gutter: 0 },
    isConfirmed: isReviewed,
    isReviewed,
  }
}

export const cropsOf = (frames: KeyframeSheetVersion['frames']): SheetCrop[] =>
  frames.map(({ id, x, y, w, h, shared_with_id }) => ({ id, x, y, w, h, shared_with_id }))

/** Whatever is changed has to be looked at again. */
export const withCrops = (review: SheetReview, crops: readonly SheetCrop[]): SheetReview => ({
  ...review,
  crops: placeSharedCrops(crops),
  isConfirmed: false,
  isReviewed: false,
})

const snapped = ({ size, format }: SheetReview, crops: readonly SheetCrop[]) =>
  size ? crops.map((crop) => snapCropToFormat(crop, size.width, size.height, format)) : crops

/** Lays the frames onto the panels, in their order. */
export const withPanels = (review: SheetReview, panels: SheetPanel[]): SheetReview =>
  withCrops(
    { ...review, panels, layout: layoutOf(panels) ?? review.layout },
    snapped(review, assignPanelsToCrops(review.crops, panels)),
  )

/** The same for panels that were looked for unasked. What a person has reviewed before stays where it is. */
export function withFoundPanels(
  review: SheetReview,
  panels: SheetPanel[],
  wasReviewed: boolean,
): SheetReview {
  const isNeeded = !wasReviewed || panels.length < ownCrops(review).length
  if (panels.length > 0 && isNeeded) return withPanels(review, panels)
  const layout = layoutOf(panels) ?? review.layout
  return { ...review, panels, layout, isConfirmed: false, isReviewed: false }
}

/** Once the picture's size is known, crops that nobody has reviewed take the exact format. */
export function withSize(review: SheetReview, size: PixelSize, wasReviewed: boolean): SheetReview {
  const sized = { ...review, size }
  return wasReviewed ? sized : { ...sized, crops: placeSharedCrops(snapped(sized, review.crops)) }
}

/** Lets a start continue the frame drawn just before it, or stand for itself. */
export function withContinuity(review: SheetReview, frameId: string, sourceId: string | null): SheetReview {
  const crops = review.crops.map((crop) =>
    crop.id === frameId ? { ...crop, shared_with_id: sourceId } : crop,
  )
  return withCrops(review, review.panels ? snapped(review, assignPanelsToCrops(crops, review.panels)) : crops)
}

/** Shows a frame where this panel lies. */
export const withPanelOf = (review: SheetReview, cropId: string, { x, y, w, h }: SheetPanel): SheetReview =>
  withCrops(
    review,
    review.crops.map((crop) =>
      crop.id === cropId ? (snapped(review, [{ ...crop, x, y, w, h }])[0] ?? crop) : crop,
    ),
  )

function layoutOf(panels: readonly SheetPanel[]): ManualLayout | undefined {
  if (panels.length === 0) return undefined
  return {
    columns: new Set(panels.map(({ x }) => x.toFixed(3))).size,
    rows: new Set(panels.map(({ y }) => y.toFixed(3))).size,
    margin: 0,
    gutter: 0,
  }
}

export const ownCrops = ({ crops }: SheetReview) => crops.filter(({ shared_with_id }) => !shared_with_id)

/** What keeps the frames from being cut out. */
export function reviewFindings(review: SheetReview) {
  const { panels, size, format } = review
  const own = ownCrops(review)
  const isOff = (part: SheetPanel) =>
    size !== undefined && part.w > 0 && !cropMatchesFormat(part, size.width, size.height, format)
  return {
    needed: own.length,
    unmapped: own.filter(({ w, h }) => !(w > 0 && h > 0)).length,
    isMismatch: (panels ?? own).some(isOff),
  }
}

/** The crop that shows the selected frame: its own, or the end that it shares. */
export function sourceCrop({ crops, frameId }: SheetReview): SheetCrop | undefined {
  const selected = crops.find(({ id }) => id === frameId)
  return selected?.shared_with_id ? crops.find(({ id }) => id === selected.shared_with_id) : selected
}

const tolerance = 0.001

/** The panel in which a crop lies, from 0; -1 when it lies in none. */
export const panelOf = (crop: SheetCrop, panels: readonly SheetPanel[]): number =>
  crop.w > 0
    ? panels.findIndex(
        ({ x, y, w, h }) =>
          crop.x >= x - tolerance &&
          crop.y >= y - tolerance &&
          crop.x + crop.w <= x + w + tolerance &&
          crop.y + crop.h <= y + h + tolerance,
      )
    : -1
