import { text } from '@/frontend/lib/language/text'

export function createCanvas(width: number, height: number): HTMLCanvasElement {
  const canvas = document.createElement('canvas')
  return Object.assign(canvas, { width, height })
}

export function surfaceOf(
  canvas: HTMLCanvasElement,
  options?: CanvasRenderingContext2DSettings,
): CanvasRenderingContext2D {
  const surface = canvas.getContext('2d', options)
  if (!surface) throw new Error(text('Canvas is unavailable'))
  return surface
}

/** Encodes what a canvas shows; `failure` is said when there is nothing, as with a canvas that is too large. */
export function encodeCanvas(
  canvas: HTMLCanvasElement,
  failure: string,
  type = 'image/png',
  quality?: number,
): Promise<Blob> {
  return new Promise((resolve, reject) => {
    canvas.toBlob((file) => (file ? resolve(file) : reject(new Error(failure))), type, quality)
  })
}

/** A picture whose pixels can be read. */
export async function loadImageElement(address: string): Promise<HTMLImageElement> {
  const picture = new Image()
  // Pixels of foreign files can be read only when they were asked for like this.
  if (/^https?:/.test(address)) picture.crossOrigin = 'anonymous'
  picture.src = address
  await picture.decode()
  return picture
}
