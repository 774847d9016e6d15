import { createCanvas, encodeCanvas } from '@/frontend/lib/media/canvas'

/**
 * One picture of canvases that lie on each other, the lowest first. All are drawn as large as that one. What draws a
 * 3D view has to do so right before: such a canvas is empty later.
 */
export async function captureCanvasFrame(
  canvases: readonly HTMLCanvasElement[],
  type = 'image/png',
  quality = 0.92,
): Promise<Blob> {
  const [base] = canvases
  if (!base) throw new Error('No canvas to capture')
  const { width, height } = base
  if (!width || !height) throw new Error('Canvas has no drawable size')
  const picture = createCanvas(width, height)
  // What lies beyond the end of a set is black there, and no hole in the picture.
  const surface = picture.getContext('2d', { alpha: false })
  if (!surface) throw new Error('Unable to capture frame')
  for (const canvas of canvases) {
    if (canvas.width && canvas.height) surface.drawImage(canvas, 0, 0, width, height)
  }
  return encodeCanvas(picture, 'Capture failed', type, type === 'image/jpeg' ? quality : undefined)
}
