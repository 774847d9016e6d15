import { text } from '@/frontend/lib/language/text'
import { clamp } from '@/frontend/lib/values/clamp'

/** What a post's thumbnail may look like, in pixels. */
export const THUMBNAIL_FORMATS = {
  '16:9': { aspect: 16 / 9, width: 3840, height: 2160, label: text('Video · 16:9') },
  '9:16': { aspect: 9 / 16, width: 2160, height: 3840, label: text('Short · 9:16') },
} as const

export type ThumbnailFormat = keyof typeof THUMBNAIL_FORMATS

/**
 * Which part of a picture is shown. Percentages are of the covered area: the largest part in the middle of the picture
 * that has the format's shape. So a frame as high as wide in percent has that shape, too.
 */
export interface ThumbnailCrop {
  /** The frame's upper left corner. */
  x: number
  y: number
  /** The frame is this wide at the scale 1. */
  width: number
  /** How near it is, from `smallestScale` to `largestScale`. */
  scale: number
  /** Without it, 16:9. */
  aspectRatio?: ThumbnailFormat
}

export type CropCorner = 'tl' | 'tr' | 'bl' | 'br'

export const smallestScale = 0.5
export const largestScale = 3
const smallestSide = 10

/** All of the covered area. */
export function wholeCrop(aspectRatio: ThumbnailFormat): ThumbnailCrop {
  return { x: 0, y: 0, width: 50, scale: smallestScale, aspectRatio }
}

export const thumbnailFormatOf = ({ aspectRatio = '16:9' }: Pick<ThumbnailCrop, 'aspectRatio'>) =>
  THUMBNAIL_FORMATS[aspectRatio]

/** The frame's width and height, in percent. */
export function cropFrameSize({ width, scale }: Pick<ThumbnailCrop, 'width' | 'scale'>): number {
  return Math.min(100, width / scale)
}

export function moveCrop(crop: ThumbnailCrop, x: number, y: number): ThumbnailCrop {
  const room = 100 - cropFrameSize(crop)
  return { ...crop, x: clamp(x, 0, room), y: clamp(y, 0, room) }
}

export function zoomCrop(crop: ThumbnailCrop, scale: number): ThumbnailCrop {
  return moveCrop({ ...crop, scale }, crop.x, crop.y)
}

/** The crop after a corner was pulled from where it was at the start; the opposite corner stays. */
export function resizeCropFromCorner(
  start: ThumbnailCrop,
  corner: CropCorner,
  dx: number,
  dy: number,
): ThumbnailCrop {
  const side = cropFrameSize(start)
  const isLeft = corner.endsWith('l')
  const isTop = corner.startsWith('t')
  const anchor = { x: isLeft ? start.x + side : start.x, y: isTop ? start.y + side : start.y }
  const outward = { x: isLeft ? -dx : dx, y: isTop ? -dy : dy }
  const change = Math.abs(outward.y) > Math.abs(outward.x) ? outward.y : outward.x

  const room = Math.min(isLeft ? anchor.x : 100 - anchor.x, isTop ? anchor.y : 100 - anchor.y)
  const largest = Math.min(100, room, start.width / smallestScale)
  const smallest = Math.min(largest, Math.max(smallestSide, start.width / largestScale))
  const next = clamp(side + change, smallest, largest)
  return {
    ...start,
    x: isLeft ? anchor.x - next : anchor.x,
    y: isTop ? anchor.y - next : anchor.y,
    scale: start.width / next,
  }
}

/** The part of a picture that a crop shows, in the picture's pixels. */
export function cropSourceRect(pictureWidth: number, pictureHeight: number, crop: ThumbnailCrop) {
  const { aspect } = thumbnailFormatOf(crop)
  const coveredWidth = Math.min(pictureWidth, pictureHeight * aspect)
  const coveredHeight = coveredWidth / aspect
  const share = cropFrameSize(crop) / 100
  return {
    x: (pictureWidth - coveredWidth) / 2 + (crop.x / 100) * coveredWidth,
    y: (pictureHeight - coveredHeight) / 2 + (crop.y / 100) * coveredHeight,
    width: coveredWidth * share,
    height: coveredHeight * share,
  }
}
