import { clamp } from '@/frontend/lib/values/clamp'
import type { CropPosition } from './cut-types'

export const centredCrop: CropPosition = { x: 50, y: 50 }

/** What is cut off at each side of a picture, in percent of its size. */
export interface CropInsets {
  top: number
  right: number
  bottom: number
  left: number
}

/** The largest part of a picture that has the output format's shape, at the clip's crop position. */
export function cropInsets(pictureAspect: number, formatAspect: number, position?: CropPosition): CropInsets {
  const { x, y } = validCrop(position)
  const vertical = clamp((formatAspect - pictureAspect) / formatAspect, 0, 1) * 100
  const horizontal = clamp((pictureAspect - formatAspect) / pictureAspect, 0, 1) * 100
  const top = (y / 100) * vertical
  const left = (x / 100) * horizontal
  return { top, right: horizontal - left, bottom: vertical - top, left }
}

const isWithin = (value: unknown) => typeof value === 'number' && value >= 0 && value <= 100

/** A stored position that lies beside the picture counts as none. */
export function validCrop(position: CropPosition | undefined): CropPosition {
  return position && isWithin(position.x) && isWithin(position.y) ? position : centredCrop
}

/** Along which axis the kept part can move. What is cut off by rounding alone doesn't count. */
export function cropAxis({ top, right, bottom, left }: CropInsets): 'x' | 'y' | undefined {
  if (left + right > 0.1) return 'x'
  return top + bottom > 0.1 ? 'y' : undefined
}

/** The position once the kept part was moved, in percent of the picture. */
export function movedCrop(from: CropPosition, moved: CropPosition, insets: CropInsets): CropPosition {
  const axis = cropAxis(insets)
  if (!axis) return from
  const room = axis === 'x' ? insets.left + insets.right : insets.top + insets.bottom
  return { ...centredCrop, [axis]: clamp(from[axis] + (moved[axis] / room) * 100, 0, 100) }
}
