import { text } from '@/frontend/lib/language/text'
import { loadImageElement } from '@/frontend/lib/media/canvas'
import type { ExposureOrder } from './exposure-worker'

const mostPixels = 24_000_000
/** More than the dialog shows. */
const previewSide = 1600

interface Answer {
  id: number
  result?: unknown
  failure?: string
}

export type ExposureDesk = ReturnType<typeof openExposureDesk>

/** Where the light of one frame is changed: apart from the page, so that its sliders stay quick. */
export function openExposureDesk() {
  const worker = new Worker(new URL('exposure-worker.ts', import.meta.url), { type: 'module' })
  const waiting = new Map<number, { resolve: (result: never) => void; reject: (error: Error) => void }>()
  let last = 0
  worker.addEventListener('message', ({ data: { id, result, failure } }: MessageEvent<Answer>) => {
    const caller = waiting.get(id)
    waiting.delete(id)
    if (failure === undefined) caller?.resolve(result as never)
    else caller?.reject(new Error(failure))
  })
  worker.addEventListener('error', ({ message }) => {
    for (const { reject } of waiting.values()) reject(new Error(message))
    waiting.clear()
  })

  const ask = <Result>(order: ExposureOrder, bitmaps: ImageBitmap[] = []) =>
    new Promise<Result>((resolve, reject) => {
      waiting.set(++last, { resolve, reject })
      worker.postMessage({ ...order, id: last }, bitmaps)
    })

  return {
    /** Its size, once it is there. */
    async open(address: string) {
      const picture = await loadFrame(address)
      const { width, height } = picture
      await ask({ order: 'open', picture }, [picture])
      return { width, height }
    },
    /** The stops that bring the frame to the light of another picture; none when that has too little of it. */
    async match(address: string) {
      const reference = await loadFrame(address)
      return ask<number | undefined>({ order: 'match', reference }, [reference])
    },
    preview: (stops: number) => ask<Blob>({ order: 'expose', stops, side: previewSide }),
    /** The whole frame, as a PNG. */
    develop: (stops: number) => ask<Blob>({ order: 'expose', stops }),
    /** Everything that was opened goes with it. */
    close: () => worker.terminate(),
  }
}

async function loadFrame(address: string): Promise<ImageBitmap> {
  const picture = await loadImageElement(address)
  const { naturalWidth: width, naturalHeight: height } = picture
  if (!width || width * height > mostPixels) {
    throw new Error(text('This image is too large to adjust here. Choose a frame below 24 megapixels.'))
  }
  return createImageBitmap(picture)
}
