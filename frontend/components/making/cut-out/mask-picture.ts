import {
  emptyMask,
  type Mask,
  type MaskKind,
  readStrengths,
  type Rectangle,
} from '@/frontend/lib/making/masks/mask'
import type { SegmentImageResult } from '@/frontend/lib/making/masks/segment-image'
import { stretchMask } from '@/frontend/lib/making/masks/stretch-mask'
import { fillUncovered, type View } from '@/frontend/lib/making/masks/uncovered-pixels'
import { createCanvas, loadImageElement, surfaceOf } from '@/frontend/lib/media/canvas'

/** Lines that are read or drawn at once: pixels take four times the memory of their mask. */
const band = 256

/** Reads the mask that the service found, stretched to the picture. */
export async function readMaskPicture(
  { maskDataUrl, maskKind }: SegmentImageResult,
  width: number,
  height: number,
): Promise<Mask> {
  const picture = await loadImageElement(maskDataUrl)
  return stretchMask(readMask(picture, maskKind === 'alpha' ? 'alpha' : 'luminance'), width, height)
}

export function readMask(picture: HTMLImageElement | HTMLCanvasElement, kind: MaskKind): Mask {
  const { width, height } = picture
  const mask = emptyMask(width, height)
  const surface = surfaceOf(createCanvas(width, band), { willReadFrequently: true })
  for (let top = 0; top < height; top += band) {
    const lines = Math.min(band, height - top)
    surface.clearRect(0, 0, width, lines)
    surface.drawImage(picture, 0, -top)
    readStrengths(surface.getImageData(0, 0, width, lines).data, kind, mask.strengths, top * width)
  }
  return mask
}

/** Keeps only what the mask covers, in an area of the canvas that was drawn already. */
export function applyMask(surface: CanvasRenderingContext2D, mask: Mask, view: View, area: Rectangle) {
  const { x, y, width, height } = area
  if (width <= 0 || height <= 0) return
  const cover = surfaceOf(createCanvas(width, band))
  surface.save()
  surface.globalCompositeOperation = 'destination-out'
  for (let top = y; top < y + height; top += band) {
    const lines = Math.min(band, y + height - top)
    const pixels = new ImageData(width, lines)
    fillUncovered(pixels.data, mask, view, { x, y: top, width, height: lines })
    cover.putImageData(pixels, 0, 0)
    surface.drawImage(cover.canvas, 0, 0, width, lines, x, top, width, lines)
  }
  surface.restore()
}

/** What the mask covers of an area of a picture, which may have another size. */
export function cutOut(
  picture: CanvasImageSource,
  mask: Mask,
  { x, y, width, height }: Rectangle,
  options?: CanvasRenderingContext2DSettings,
): HTMLCanvasElement {
  const canvas = createCanvas(width, height)
  const surface = surfaceOf(canvas, options)
  surface.drawImage(picture, -x, -y, mask.width, mask.height)
  applyMask(surface, mask, { x, y, scale: 1 }, { x: 0, y: 0, width, height })
  return canvas
}
