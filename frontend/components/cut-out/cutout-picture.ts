import { text } from '@/frontend/lib/language/text'
import { boundsOf, type Mask, type Rectangle } from '@/frontend/lib/masks/mask'
import type { CutoutCrop } from '@/frontend/lib/masks/segment-image'
import { createCanvas, surfaceOf } from '@/frontend/lib/media/canvas'
import { applyMask, readMask } from './mask-picture'

/** Draws the picture as far as the mask covers it, or an area of it that has changed. */
export function drawCutout(
  canvas: HTMLCanvasElement,
  picture: ImageBitmap,
  mask: Mask | undefined,
  area: Rectangle = { x: 0, y: 0, width: picture.width, height: picture.height },
) {
  const { x, y, width, height } = area
  if (width === 0 || height === 0) return
  const surface = surfaceOf(canvas)
  surface.clearRect(x, y, width, height)
  surface.drawImage(picture, x, y, width, height, x, y, width, height)
  if (mask) applyMask(surface, mask, area)
}

/** Weaker pixels can't be seen. */
const visible = 4

/** What can be seen of a cut-out, with a little room around it. */
export function cropCutout(canvas: HTMLCanvasElement): { cropped: HTMLCanvasElement; crop: CutoutCrop } {
  const { width, height } = canvas
  const bounds = boundsOf(readMask(canvas, 'alpha', width, height), visible)
  if (!bounds) throw new Error(text('The selection is empty. Add part of the image first.'))

  const room = Math.max(8, Math.round(Math.min(width, height) / 100))
  const left = Math.max(0, bounds.x - room)
  const top = Math.max(0, bounds.y - room)
  const right = Math.min(width, bounds.x + bounds.width + room)
  const bottom = Math.min(height, bounds.y + bounds.height + room)
  const cropped = createCanvas(right - left, bottom - top)
  surfaceOf(cropped).drawImage(canvas, -left, -top)
  return {
    cropped,
    crop: {
      left,
      top,
      width: cropped.width,
      height: cropped.height,
      sourceWidth: width,
      sourceHeight: height,
    },
  }
}
