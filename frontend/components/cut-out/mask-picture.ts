import { createCanvas, loadImageElement, surfaceOf } from '@/frontend/lib/media/canvas'
import { emptyMask, type Mask, type MaskKind, readStrengths, type Rectangle } from '@/frontend/lib/masks/mask'
import type { SegmentImageResult } from '@/frontend/lib/masks/segment-image'

/** Lines that are read or drawn at once: pixels take four times the memory of their mask. */
const band = 256

/** Reads the mask that the service found, stretched to the picture. */
export async function readMaskPicture(
  { maskDataUrl, maskKind }: SegmentImageResult,
  width: number,
  height: number,
): Promise<Mask> {
  const picture = await loadImageElement(maskDataUrl)
  return readMask(picture, maskKind === 'alpha' ? 'alpha' : 'luminance', width, height)
}

export function readMask(picture: CanvasImageSource, kind: MaskKind, width: number, height: number): Mask {
  const mask = emptyMask(width, height)
  const surface = surfaceOf(createCanvas(width, band), { willReadFrequently: true })
  surface.imageSmoothingQuality = 'high'
  for (let top = 0; top < height; top += band) {
    const lines = Math.min(band, height - top)
    surface.clearRect(0, 0, width, lines)
    surface.drawImage(picture, 0, -top, width, height)
    readStrengths(surface.getImageData(0, 0, width, lines).data, kind, mask.strengths, top * width)
  }
  return mask
}

/**
 * Keeps only what the mask covers of an area that was drawn already. The surface may show a part of the picture, which
 * begins at `origin`.
 */
export function applyMask(
  surface: CanvasRenderingContext2D,
  mask: Mask,
  area: Rectangle,
  origin = { x: 0, y: 0 },
) {
  const { x, y, width, height } = area
  if (width === 0 || height === 0) return
  const cover = surfaceOf(createCanvas(width, band))
  surface.save()
  surface.globalCompositeOperation = 'destination-out'
  for (let top = y; top < y + height; top += band) {
    const count = Math.min(band, y + height - top)
    const pixels = new ImageData(width, count)
    const { data } = pixels
    for (let line = 0, place = 3; line < count; line++) {
      const from = (top + line) * mask.width + x
      for (let column = 0; column < width; column++, place += 4) {
        data[place] = 255 - (mask.strengths[from + column] ?? 0)
      }
    }
    cover.putImageData(pixels, 0, 0)
    surface.drawImage(cover.canvas, 0, 0, width, count, x - origin.x, top - origin.y, width, count)
  }
  surface.restore()
}
