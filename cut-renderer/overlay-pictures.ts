import { createCanvas, type Image, loadImage } from '@napi-rs/canvas'
import type { TimelineMedia } from '@/frontend/lib/cut-document/cut-types'
import { frameToSeconds } from '@/frontend/lib/cut-document/frame-times'
import { type PlannedLayer, planOverlay } from '@/frontend/lib/cut-document/overlay-plan'
import { paintOverlay } from '@/frontend/lib/cut-document/paint-overlay'
import type { FilmPlan } from './film-plan'
import { pictureBlock, pictureStreamHeader } from './picture-stream'

/** From this frame on, this lies over the picture. */
export interface OverlayChange {
  frame: number
  plan: PlannedLayer[]
}

/** Looks through the film for the frames at which titles or overlay pictures change. */
export function findOverlayChanges(film: FilmPlan, media: readonly TimelineMedia[]): OverlayChange[] {
  const tracks = film.timeline.tracks.filter(({ kind }) => kind === 'text' || kind === 'overlay')
  const timeline = { ...film.timeline, tracks }
  const changes: OverlayChange[] = []
  let shown = JSON.stringify([])
  for (let frame = 0; frame < film.frames; frame += 1) {
    const plan = planOverlay(timeline, frameToSeconds(frame, film.fps), media, film)
    const now = JSON.stringify(plan)
    if (now === shown) continue
    shown = now
    changes.push({ frame, plan })
  }
  return changes
}

/** The stretches of the film that have something over the picture, as a condition on the time. */
export function overlayCondition(changes: readonly OverlayChange[], film: FilmPlan): string {
  const edges: number[] = []
  for (const { frame, plan } of changes) {
    const isOpen = edges.length % 2 === 1
    if (isOpen !== plan.length > 0) edges.push(frame)
  }
  if (edges.length % 2 === 1) edges.push(film.frames)
  const time = (frame: number) => ((frame - 0.5) / film.fps).toFixed(4)
  const windows = edges.flatMap((from, index) =>
    index % 2 === 0 ? [`between(t,${time(from)},${time(edges[index + 1] ?? film.frames)})`] : [],
  )
  return windows.join('+')
}

/** Draws each change once, when the film asks for it. */
export async function* drawOverlayPictures(
  changes: readonly OverlayChange[],
  film: FilmPlan,
  sources: Readonly<Record<string, string>>,
): AsyncGenerator<Uint8Array> {
  const pictures = await loadPictures(changes, sources)
  const context = createCanvas(film.width, film.height).getContext('2d')
  yield pictureStreamHeader(film.width, film.height)
  for (const { frame, plan } of changes) {
    if (plan.length === 0) continue
    context.clearRect(0, 0, film.width, film.height)
    paintOverlay(context, plan, ({ mediaId }) => {
      const picture = pictures.get(mediaId)
      return picture && { picture, width: picture.width, height: picture.height }
    })
    const pixels = context.getImageData(0, 0, film.width, film.height).data
    // Rounded down, so that a picture is never later than its frame.
    const time = Math.floor((frame * 1000) / film.fps)
    yield* pictureBlock(time, new Uint8Array(pixels.buffer))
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
