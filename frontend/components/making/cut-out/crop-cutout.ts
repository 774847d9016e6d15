/*
 * Cuts a picture down to what its mask leaves visible and tells where that part lies in the
 * source. The mask gives a first area, which is cut out; the alpha of that piece then gives the
 * final, often tighter one. If either pass finds nothing visible, it throws an error with a
 * message for the user.
 */
import { text } from '@/frontend/lib/language/text'
import { boundsOf, type Mask, type Rectangle } from '@/frontend/lib/making/masks/mask'
import type { CutoutCrop } from '@/frontend/lib/making/masks/segment-image'
import { createCanvas, surfaceOf } from '@/frontend/lib/media/canvas'
import { cutOut, readMask } from './mask-picture'

/** Weaker pixels can't be seen. */
const visible = 4

/** What can be seen of a cut-out, with a little room around it. */
export function cropCutout(
  picture: ImageBitmap,
  mask: Mask,
): { cropped: HTMLCanvasElement; crop: CutoutCrop } {
  const { width, height } = picture
  const masked = boundsOf(mask, visible)
  if (!masked) throw nothingSelected()
  const around = withRoom(masked, picture)
  const covered = cutOut(picture, mask, around, { willReadFrequently: true })
  // The picture may have transparent parts of its own inside the mask.
  const seen = boundsOf(readMask(covered, 'alpha'), visible)
  if (!seen) throw nothingSelected()
  // `seen` is measured from the corner of `around`, so that corner is added to get picture
  // coordinates: 40 and 12 give 52.
  const area = withRoom({ ...seen, x: around.x + seen.x, y: around.y + seen.y }, picture)
  const { x, y } = area
  return {
    cropped: cropped(covered, { ...area, x: x - around.x, y: y - around.y }),
    crop: {
      left: x,
      top: y,
      width: area.width,
      height: area.height,
      sourceWidth: width,
      sourceHeight: height,
    },
  }
}

const nothingSelected = () => new Error(text('The selection is empty. Add part of the image first.'))

function withRoom(bounds: Rectangle, picture: ImageBitmap): Rectangle {
  // One hundredth of the shorter side, but at least 8 pixels: 30 for 4000 × 3000, and 8 rather
  // than 4 for 600 × 400.
  const room = Math.max(8, Math.round(Math.min(picture.width, picture.height) / 100))
  const x = Math.max(0, bounds.x - room)
  const y = Math.max(0, bounds.y - room)
  const right = Math.min(picture.width, bounds.x + bounds.width + room)
  const bottom = Math.min(picture.height, bounds.y + bounds.height + room)
  return { x, y, width: right - x, height: bottom - y }
}

function cropped(canvas: HTMLCanvasElement, { x, y, width, height }: Rectangle): HTMLCanvasElement {
  // With nothing to trim, the caller gets the same canvas back, not a copy.
  if (width === canvas.width && height === canvas.height) return canvas
  const part = createCanvas(width, height)
  surfaceOf(part).drawImage(canvas, -x, -y)
  return part
}
