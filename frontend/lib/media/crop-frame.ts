import { text } from '@/frontend/lib/language/text'
import { clamp } from '@/frontend/lib/values/clamp'
import { typedNumber } from '@/frontend/lib/values/typed-numbers'

/** Width to height. */
export const CROP_ASPECT_RATIOS = {
  '1:1': 1,
  '16:9': 16 / 9,
  '21:9': 21 / 9,
  '9:16': 9 / 16,
  '4:3': 4 / 3,
} as const

export type CropMode = keyof typeof CROP_ASPECT_RATIOS | 'custom-ratio' | 'free'

export const CROP_MODE_OPTIONS: { value: CropMode; label: string; detail: string }[] = [
  { value: '1:1', label: text('Square'), detail: '1:1' },
  { value: '16:9', label: text('Wide'), detail: '16:9' },
  { value: '21:9', label: text('Cinema'), detail: '21:9' },
  { value: '9:16', label: text('Portrait'), detail: '9:16' },
  { value: '4:3', label: text('Standard'), detail: '4:3' },
  { value: 'custom-ratio', label: text('Ratio'), detail: text('W:H') },
  { value: 'free', label: text('Free'), detail: text('Any shape') },
]

/** Of the picture's width or height. */
export const MIN_CROP_PERCENT = 5

/** In percent of the picture: `x` and `width` of its width, `y` and `height` of its height. */
export interface CropFrame {
  x: number
  y: number
  width: number
  height: number
}

/** What frames may look like: the ratios of the picture and of the frame, which a free frame doesn't have. */
export interface CropShape {
  picture: number
  frame?: number
}

export type CropHandle = 'tl' | 'tr' | 'bl' | 'br'

interface Size {
  width: number
  height: number
}

/** How many percent of the height one percent of the width makes. */
const steepness = ({ picture, frame }: CropShape) => (frame ? picture / frame : 1)

/** The widest frame of a shape that fits, in percent. */
export function widestFrame(shape: CropShape): number {
  return shape.frame ? Math.min(100, 100 / steepness(shape)) : 100
}

/** A frame of this width in the middle, or a smaller one where it doesn't fit. */
export function centredFrame(width: number, shape: CropShape): CropFrame {
  const widest = widestFrame(shape)
  const fitting = width > widest ? widest * 0.9 : width
  return around({ x: 0, y: 0, width: 100, height: 100 }, fitting, fitting * steepness(shape))
}

export function moveFrame(frame: CropFrame, x: number, y: number): CropFrame {
  return { ...frame, x: clamp(x, 0, 100 - frame.width), y: clamp(y, 0, 100 - frame.height) }
}

/** Gives a frame another width, or another size where it is free. Its middle stays as far as there is room. */
export function scaleFrame(frame: CropFrame, size: number, shape: CropShape): CropFrame {
  if (shape.frame) {
    const width = Math.min(size, widestFrame(shape))
    return around(frame, width, width * steepness(shape))
  }
  const slope = frame.height / frame.width
  const width = clamp(size, MIN_CROP_PERCENT, 100)
  return width * slope > 100 ? around(frame, 100 / slope, 100) : around(frame, width, width * slope)
}

/** The frame after a corner was pulled from where it was at the start, by so many percent of the picture. */
export function resizeFrame(
  start: CropFrame,
  handle: CropHandle,
  pulled: { x: number; y: number },
  shape: CropShape,
): CropFrame {
  const isLeft = handle.endsWith('l')
  const isTop = handle.startsWith('t')
  const right = start.x + start.width
  const bottom = start.y + start.height
  const room = { width: isLeft ? right : 100 - start.x, height: isTop ? bottom : 100 - start.y }
  const outwards = { x: isLeft ? -pulled.x : pulled.x, y: isTop ? -pulled.y : pulled.y }

  let width: number
  let height: number
  if (shape.frame) {
    const { picture } = shape
    // Half of what the hand moves along both sides, measured by the shorter one.
    const growth = (outwards.x * Math.max(1, picture) + outwards.y * Math.max(1, 1 / picture)) / 2
    const slope = steepness(shape)
    const fitting = Math.min(start.width + growth, room.width, room.height / slope)
    width = Math.max(MIN_CROP_PERCENT, fitting)
    height = width * slope
  } else {
    width = clamp(start.width + outwards.x, MIN_CROP_PERCENT, room.width)
    height = clamp(start.height + outwards.y, MIN_CROP_PERCENT, room.height)
  }
  const frame = { ...start, width, height }
  return moveFrame(frame, isLeft ? right - width : start.x, isTop ? bottom - height : start.y)
}

/** The pixels that a frame cuts out of a picture: whole ones, and at least one. */
export function croppedPixels({ x, y, width, height }: CropFrame, picture: Size) {
  const left = clamp(Math.round((x / 100) * picture.width), 0, picture.width - 1)
  const top = clamp(Math.round((y / 100) * picture.height), 0, picture.height - 1)
  return {
    left,
    top,
    width: clamp(Math.round((width / 100) * picture.width), 1, picture.width - left),
    height: clamp(Math.round((height / 100) * picture.height), 1, picture.height - top),
  }
}

/** The number that a text begins with, where it is one above 0. */
export function parsePositiveNumber(typed: string, fallback: number): number {
  const number = typedNumber(typed)
  return Number.isFinite(number) && number > 0 ? number : fallback
}

function around(frame: CropFrame, width: number, height: number): CropFrame {
  const middle = { x: frame.x + frame.width / 2, y: frame.y + frame.height / 2 }
  return moveFrame({ ...frame, width, height }, middle.x - width / 2, middle.y - height / 2)
}
