import { text } from '@/frontend/lib/language/text'
import { applyExposureEv, matchExposureEv } from './exposure'

/** A picture comes as a bitmap, which costs nothing to hand over. */
export type ExposureOrder =
  | { order: 'open'; picture: ImageBitmap }
  /** Measures a picture whose light the frame is to have. */
  | { order: 'match'; reference: ImageBitmap }
  /** Exposes the frame; `side` is the longest that is needed. */
  | { order: 'expose'; stops: number; side?: number }

let frame: OffscreenCanvas | undefined
/** As large as somebody sees it. It is made once, so that the slider moves it quickly. */
let small: OffscreenCanvas | undefined

function canvasOf(picture: ImageBitmap | OffscreenCanvas, side = Infinity): OffscreenCanvas {
  const scale = Math.min(1, side / Math.max(picture.width, picture.height))
  const canvas = new OffscreenCanvas(Math.round(picture.width * scale), Math.round(picture.height * scale))
  surfaceOf(canvas).drawImage(picture, 0, 0, canvas.width, canvas.height)
  return canvas
}

function surfaceOf(canvas: OffscreenCanvas): OffscreenCanvasRenderingContext2D {
  const surface = canvas.getContext('2d', { willReadFrequently: true })
  if (!surface) throw new Error(text('Image editing is unavailable in this browser.'))
  return surface
}

const pixelsOf = (canvas: OffscreenCanvas) =>
  surfaceOf(canvas).getImageData(0, 0, canvas.width, canvas.height)

async function carryOut(work: ExposureOrder): Promise<unknown> {
  if (work.order === 'open') {
    frame = canvasOf(work.picture)
    small = undefined
    work.picture.close()
    return undefined
  }
  if (!frame) throw new Error('No frame is open.')
  if (work.order === 'match') {
    const reference = pixelsOf(canvasOf(work.reference)).data
    work.reference.close()
    return matchExposureEv(pixelsOf(frame).data, reference)
  }
  if (work.side) small ??= canvasOf(frame, work.side)
  const source = pixelsOf(work.side && small ? small : frame)
  const exposed = new OffscreenCanvas(source.width, source.height)
  const pixels = applyExposureEv(source.data, work.stops)
  surfaceOf(exposed).putImageData(new ImageData(pixels, source.width, source.height), 0, 0)
  return exposed.convertToBlob({ type: 'image/png' })
}

addEventListener('message', async ({ data }: MessageEvent<ExposureOrder & { id: number }>) => {
  try {
    postMessage({ id: data.id, result: await carryOut(data) })
  } catch (error) {
    postMessage({ id: data.id, failure: error instanceof Error ? error.message : String(error) })
  }
})
