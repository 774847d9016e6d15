import type { CropPosition } from './cut-types'
import { clamp } from './document-values'

export const centredCrop: CropPosition = { x: 50, y: 50 }

/** What is cut off at each side of a picture, in percent of its size. */
export interface CropInsets {
  top: number
  right: number
  bottom: number
  left: number
}

/** The largest part of a picture that has the output format's shape, at the clip's crop position. */
export function cropInsets(
  pictureAspect: number,
  formatAspect: number,
  position: CropPosition = centredCrop,
): CropInsets {
  const vertical = clamp((formatAspect - pictureAspect) / formatAspect, 0, 1) * 100
  const horizontal = clamp((pictureAspect - formatAspect) / pictureAspect, 0, 1) * 100
  const top = (position.y / 100) * vertical
  const left = (position.x / 100) * horizontal
  return { top, right: horizontal - left, bottom: vertical - top, left }
}

/** How far the picture moves, in percent of its size, so that the kept part stands in the middle. */
export function cropShift({ top, right, bottom, left }: CropInsets): { x: number; y: number } {
  return { x: (right - left) / 2, y: (bottom - top) / 2 }
}
