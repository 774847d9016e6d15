import type { TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { frameToSeconds } from '@/frontend/lib/films/cut-document/frame-times'
import { type PlannedLayer, planOverlay } from '@/frontend/lib/films/cut-document/overlay-plan'
import { clamp } from '@/frontend/lib/values/clamp'
import type { FilmPlan } from './film-plan'

/** From this frame on, this lies over the picture. */
export interface OverlayChange {
  frame: number
  plan: PlannedLayer[]
}

/** Where and when titles and overlay pictures lie over a film. */
export interface FilmOverlay {
  /** Whether something lies over the picture, as an expression of the time. */
  condition: string
  /** Only these rows are drawn, handed over and blended. */
  top: number
  height: number
}

/** Nothing when the film has no titles and no overlay pictures. */
export function planFilmOverlay(film: FilmPlan, media: readonly TimelineMedia[]): FilmOverlay | undefined {
  /** Frames at which something begins to lie over the picture, and ends to, by turns. */
  const edges: number[] = []
  let first = film.height
  let last = 0
  for (const { frame, plan } of overlayChanges(film, media)) {
    const isOpen = edges.length % 2 === 1
    if (isOpen !== plan.length > 0) edges.push(frame)
    for (const layer of plan) {
      const [from, to] = layerRows(layer, film.height)
      first = Math.min(first, from)
      last = Math.max(last, to)
    }
  }
  if (edges.length === 0) return undefined
  if (edges.length % 2 === 1) edges.push(film.frames)
  return { condition: timeCondition(edges, film), ...evenRows(first, last, film.height) }
}

/** Differences that nobody sees are no change. */
const written = (plan: PlannedLayer[]) =>
  JSON.stringify(plan, (_, value: unknown) => (typeof value === 'number' ? Number(value.toFixed(3)) : value))

/**
 * Begins with the first frame, also when nothing lies over it. A title that moves changes with every frame of a long film,
 * so changes are found one by one.
 */
export function* overlayChanges(film: FilmPlan, media: readonly TimelineMedia[]): Generator<OverlayChange> {
  const tracks = film.timeline.tracks.filter(({ kind }) => kind === 'text' || kind === 'overlay')
  const timeline = { ...film.timeline, tracks }
  let shown = ''
  for (let frame = 0; frame < film.frames; frame += 1) {
    const plan = planOverlay(timeline, frameToSeconds(frame, film.fps), media, film)
    const now = written(plan)
    if (now === shown) continue
    shown = now
    yield { frame, plan }
  }
}

/** A command can't be longer than about 2,600 stretches. */
const mostStretches = 500

function timeCondition(edges: readonly number[], { frames, fps }: FilmPlan): string {
  // In a long film the stretches begin a little early and end a little late, so that short gaps close.
  const step = Math.ceil(frames / (2 * mostStretches))
  const stretches: number[] = []
  for (const [index, edge] of edges.entries()) {
    const isBegin = index % 2 === 0
    // FFmpeg also leaves a picture out while the one after it lies outside, so the empty one at the end lies within.
    const moved = step * (isBegin ? Math.floor(edge / step) : Math.ceil((edge + 1) / step))
    if (isBegin && moved <= (stretches.at(-1) ?? -1)) stretches.pop()
    else stretches.push(moved)
  }
  // Halfway between frames, so that no rounding moves an edge.
  return withinStretches(stretches.map((frame) => (frame - 0.5) / fps))
}

/** Halves the stretches again and again: FFmpeg refuses a sum of more than a hundred terms. */
function withinStretches(edges: readonly number[]): string {
  const [from = 0, to = 0] = edges
  if (edges.length <= 2) return `between(t,${from.toFixed(4)},${to.toFixed(4)})`
  const middle = 2 * Math.floor(edges.length / 4)
  const [before, after] = [edges.slice(0, middle), edges.slice(middle)]
  return `if(lt(t,${after[0]?.toFixed(4)}),${withinStretches(before)},${withinStretches(after)})`
}

/** Colours have half the picture's rows. */
function evenRows(first: number, last: number, height: number): { top: number; height: number } {
  const top = 2 * Math.floor(clamp(first, 0, height - 2) / 2)
  return { top, height: 2 * Math.ceil((clamp(last, top + 2, height) - top) / 2) }
}

function layerRows(layer: PlannedLayer, filmHeight: number): readonly [number, number] {
  // How high a picture is shows only when it is loaded.
  if (layer.kind === 'picture') return [0, filmHeight]
  const { shadow, outline, fontSize, lines, lineHeight } = layer
  const around = fontSize / 2 + (outline?.width ?? 0) + (shadow ? 1.5 * shadow.blur + Math.abs(shadow.y) : 0)
  const half = (lines.length * lineHeight) / 2 + around
  return [layer.y - half, layer.y + half]
}
