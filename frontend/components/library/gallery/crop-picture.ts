import { type CropFrame, croppedPixels } from '@/frontend/lib/media/crop-frame'

/** Cuts a frame out of a shown picture. What is transparent stays so, which only a PNG can hold. */
export async function cropPicture(picture: HTMLImageElement, frame: CropFrame): Promise<Blob> {
  const size = { width: picture.naturalWidth, height: picture.naturalHeight }
  const { left, top, width, height } = croppedPixels(frame, size)
  const canvas = document.createElement('canvas')
  Object.assign(canvas, { width, height })
  const surface = canvas.getContext('2d', { willReadFrequently: true })
  if (!surface) throw new Error('Could not get canvas context')
  surface.drawImage(picture, left, top, width, height, 0, 0, width, height)
  const type = isOpaque(surface, width, height) ? 'image/jpeg' : 'image/png'
  return new Promise((resolve, reject) => {
    const done = (blob: Blob | null) =>
      blob ? resolve(blob) : reject(new Error('Could not generate image blob'))
    canvas.toBlob(done, type, 0.95)
  })
}

/** Reads band after band: all pixels of a large picture at once would take hundreds of megabytes. */
function isOpaque(surface: CanvasRenderingContext2D, width: number, height: number): boolean {
  const band = 256
  for (let top = 0; top < height; top += band) {
    const { data } = surface.getImageData(0, top, width, Math.min(band, height - top))
    for (let alpha = 3; alpha < data.length; alpha += 4) if (data[alpha] !== 255) return false
  }
  return true
}
