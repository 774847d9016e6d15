import { setFlagsFromString } from 'node:v8'
import { runInNewContext } from 'node:vm'
import { createCanvas, type Image, loadImage } from '@napi-rs/canvas'
import { paintOverlay } from '@/frontend/lib/cut-document/paint-overlay'
import type { FilmOverlay, OverlayChange } from './film-overlay'
import type { FilmPlan } from './film-plan'
import { pictureBlock, pictureStreamHeader } from './picture-stream'

/** Pixels lie outside the heap, where the collector doesn't see them pile up: hundreds of megabytes in a long film. */
const releasePixels = (() => {
  setFlagsFromString('--expose_gc')
  return runInNewContext('gc') as () => void
})()

/** Draws each change once, when the film asks for it. */
export async function* drawOverlayPictures(
  { changes, top, height }: FilmOverlay,
  { width, fps }: FilmPlan,
  sources: Readonly<Record<string, string>>,
): AsyncGenerator<Uint8Array> {
  const pictures = await loadPictures(changes, sources)
  const context = createCanvas(width, height).getContext('2d')
  context.translate(0, -top)
  yield pictureStreamHeader(width, height)
  for (const { frame, plan } of changes) {
    context.clearRect(0, top, width, height)
    paintOverlay(context, plan, ({ mediaId }) => {
      const picture = pictures.get(mediaId)
      return picture && { picture, width: picture.width, height: picture.height }
    })
    const pixels = context.getImageData(0, 0, width, height).data
    // Rounded down, so that a picture is never later than its frame.
    yield* pictureBlock(Math.floor((frame * 1000) / fps), new Uint8Array(pixels.buffer))
    releasePixels()
  }
}

async function loadPictures(
  changes: readonly OverlayChange[],
  sources: Readonly<Record<string, string>>,
): Promise<Map<string, Image>> {
  const layers = changes.flatMap(({ plan }) => plan)
  const ids = new Set(layers.flatMap((layer) => (layer.kind === 'picture' ? [layer.mediaId] : [])))
  const pictures = new Map<string, Image>()
  for (const id of ids) {
    const path = sources[id]
    if (!path) throw new Error('The source of an overlay picture is missing.')
    pictures.set(id, await loadImage(path))
  }
  return pictures
}
