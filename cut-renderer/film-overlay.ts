import type { TimelineMedia } from '@/frontend/lib/cut-document/cut-types'
import { clamp } from '@/frontend/lib/cut-document/document-values'
import { frameToSeconds } from '@/frontend/lib/cut-document/frame-times'
import { type PlannedLayer, planOverlay } from '@/frontend/lib/cut-document/overlay-plan'
import type { FilmPlan } from './film-plan'

/** From this frame on, this lies over the picture. */
export interface OverlayChange {
  frame: number
  plan: PlannedLayer[]
}

/** All titles and overlay pictures of a film: when they change, and which rows of the picture they reach. */
export interface FilmOverlay {
  /** Begins with the first frame, also when nothing lies over it. */
  changes: OverlayChange[]
  /** Whether something lies over the picture, as an expression of the time. */
  condition: string
  /** Only these rows are drawn, handed over and blended. */
  top: number
  height: number
}

/** Nothing when the film has no titles and no overlay pictures. */
export function planFilmOverlay(film: FilmPlan, media: readonly TimelineMedia[]): FilmOverlay | undefined {
  const changes = findChanges(film, media)
  if (changes.every(({ plan }) => plan.length === 0)) return undefined
  return { changes, condition: timeCondition(changes, film), ...reachedRows(changes, film) }
}

/** Differences that nobody sees are no change. */
const written = (plan: PlannedLayer[]) =>
  JSON.stringify(plan, (_, value: unknown) => (typeof value === 'number' ? Number(value.toFixed(3)) : value))

function findChanges(film: FilmPlan, media: readonly TimelineMedia[]): OverlayChange[] {
  const tracks = film.timeline.tracks.filter(({ kind }) => kind === 'text' || kind === 'overlay')
  const timeline = { ...film.timeline, tracks }
  const changes: OverlayChange[] = []
  let shown = ''
  for (let frame = 0; frame < film.frames; frame += 1) {
    const plan = planOverlay(timeline, frameToSeconds(frame, film.fps), media, film)
    const now = written(plan)
    if (now === shown) continue
    shown = now
    changes.push({ frame, plan })
  }
  return changes
}

function timeCondition(changes: readonly OverlayChange[], film: FilmPlan): string {
  const edges: number[] = []
  for (const { frame, plan } of changes) {
    const isOpen = edges.length % 2 === 1
    if (isOpen !== plan.length > 0) edges.push(frame)
  }
  if (edges.length % 2 === 1) edges.push(film.frames)
  // Halfway between frames, so that no rounding moves an edge.
  return withinStretches(edges.map((frame) => (frame - 0.5) / film.fps))
}

/** Halves the stretches again and again: FFmpeg refuses a sum of more than a hundred terms. */
function withinStretches(edges: readonly number[]): string {
  const [from = 0, to = 0] = edges
  if (edges.length <= 2) return `between(t,${from.toFixed(4)},${to.toFixed(4)})`
  const middle = 2 * Math.floor(edges.length / 4)
  const [before, after] = [edges.slice(0, middle), edges.slice(middle)]
  return `if(lt(t,${after[0]?.toFixed(4)}),${withinStretches(before)},${withinStretches(after)})`
}

function reachedRows(
  changes: readonly OverlayChange[],
  { height }: FilmPlan,
): { top: number; height: number } {
  const reaches = changes.flatMap(({ plan }) => plan.map((layer) => layerRows(layer, height)))
  const first = clamp(Math.min(...reaches.map(([from]) => from)), 0, height - 2)
  const last = clamp(Math.max(...reaches.map(([, to]) => to)), first + 2, height)
  // Colours have half the picture's rows.
  const top = 2 * Math.floor(first / 2)
  return { top, height: 2 * Math.ceil((last - top) / 2) }
}

function layerRows(layer: PlannedLayer, filmHeight: number): readonly [number, number] {
  // How high a picture is shows only when it is loaded.
  if (layer.kind === 'picture') return [0, filmHeight]
  const { shadow, outline, fontSize, lines, lineHeight } = layer
  const around = fontSize / 2 + (outline?.width ?? 0) + (shadow ? shadow.blur + Math.abs(shadow.y) : 0)
  const half = (lines.length * lineHeight) / 2 + around
  return [layer.y - half, layer.y + half]
}
