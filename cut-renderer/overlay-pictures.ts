import { setFlagsFromString } from 'node:v8'
import { runInNewContext } from 'node:vm'
import { createCanvas, type Image, loadImage } from '@napi-rs/canvas'
import type { TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import type { PlannedLayer } from '@/frontend/lib/films/cut-document/overlay-plan'
import { paintOverlay } from '@/frontend/lib/films/cut-document/paint-overlay'
import { type FilmOverlay, overlayChanges } from './film-overlay'
import type { FilmPlan } from './film-plan'
import { withoutMissingLetters } from './missing-letters'
import { pictureBlock, pictureStreamHeader } from './picture-stream'

/** Pixels lie outside the heap, where the collector doesn't see them pile up: hundreds of megabytes in a long film. */
const releasePixels = (() => {
  setFlagsFromString('--expose_gc')
  return runInNewContext('gc') as () => void
})()

/** Draws each change once, when the film asks for it. */
export async function* drawOverlayPictures(
  { top, height }: FilmOverlay,
  film: FilmPlan,
  media: readonly TimelineMedia[],
  sources: Readonly<Record<string, string>>,
): AsyncGenerator<Uint8Array> {
  const { width, fps } = film
  let pictures = new Map<string, Image>()
  const context = createCanvas(width, height).getContext('2d')
  context.translate(0, -top)
  yield pictureStreamHeader(width, height)
  for (const { frame, plan } of overlayChanges(film, media)) {
    pictures = await loadPictures(plan, sources, pictures)
    context.clearRect(0, top, width, height)
    paintOverlay(context, plan.map(withoutMissingLetters), ({ mediaId }) => {
      const picture = pictures.get(mediaId)
      return picture && { picture, width: picture.width, height: picture.height }
    })
    const pixels = context.getImageData(0, 0, width, height).data
    // Rounded down, so that a picture is never later than its frame.
    yield* pictureBlock(Math.floor((frame * 1000) / fps), new Uint8Array(pixels.buffer))
    releasePixels()
  }
}

/** The pictures of a plan. Those that it no longer shows are let go. */
async function loadPictures(
  plan: readonly PlannedLayer[],
  sources: Readonly<Record<string, string>>,
  loaded: ReadonlyMap<string, Image>,
): Promise<Map<string, Image>> {
  const pictures = new Map<string, Image>()
  for (const layer of plan) {
    if (layer.kind !== 'picture') continue
    const path = sources[layer.mediaId]
    if (!path) throw new Error('The source of an overlay picture is missing.')
    pictures.set(layer.mediaId, loaded.get(layer.mediaId) ?? (await loadImage(path)))
  }
  return pictures
}
