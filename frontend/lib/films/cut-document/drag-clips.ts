import { text } from '@/frontend/lib/language/text'
import { withFields } from '@/frontend/lib/values/document-values'
import { refitClipFades } from './clip-fades'
import type { Timeline, TimelineClip, TimelineTrack } from './cut-types'
import {
  changeTracks,
  clipEnd,
  counted,
  type CutEditResult,
  edited,
  findClip,
  replaceClips,
  replaceTrack,
  unchanged,
  withClips,
} from './edit-result'
import { frameMiss, frameToSeconds, roundToMillisecond, snapToFrame } from './frame-times'
import { makeWay } from './make-way'
import { normalizeTimeline } from './normalize-timeline'
import { touching } from './placed-range'

/** What a pointer does with a clip, so many seconds from where it was pressed. */
export type ClipDrag = { clipId: string; seconds: number } & (
  | { kind: 'trimStart' | 'trimEnd' }
  | {
      kind: 'move'
      /** All that moves along. */
      clipIds: readonly string[]
      /** Another track of the same kind, to which the clip goes alone. */
      trackId?: string
    }
)

/** Seconds within which a moved clip is drawn to the edges of others. */
const snapDistance = 0.05

/** The drag as an edit: the timeline as it would be, and is once the pointer lets go. */
export function dragClips(timeline: Timeline, drag: ClipDrag, sourceLength?: number): CutEditResult {
  const current = normalizeTimeline(timeline)
  const track = current.tracks.find((track) => findClip(track, drag.clipId))
  const clip = findClip(track, drag.clipId)
  if (!track || !clip || track.locked || clip.locked) return unchanged(timeline)
  if (drag.kind !== 'move') {
    const trimmed = trimEdge(clip, drag.kind, drag.seconds, current.fps, sourceLength)
    if (trimmed === clip) return unchanged(timeline)
    return edited(replaceTrack(current, replaceClips(track, trimmed)), [clip.id], 'Trimmed clip')
  }
  const target = current.tracks.find(({ id }) => id === drag.trackId)
  const isTaker = target && target !== track && target.kind === track.kind && !target.locked && !target.hidden
  const moved = isTaker ? [{ clip, track: target }] : movableClips(current, [drag.clipId, ...drag.clipIds])
  const isAlone = !isTaker && moved.length === 1 && track.kind === 'video'
  const reordered = isAlone ? makeWay(track, clip, drag.seconds, current.fps) : undefined
  if (reordered) {
    return edited(replaceTrack(current, replaceClips(track, ...reordered)), [clip.id], movedClips(1))
  }
  const shift = freeShift(moved, snappedShift(clip, moved, drag.seconds, current.fps))
  if (!isTaker && Math.abs(shift) < frameMiss) return unchanged(timeline)

  const ids = new Set(moved.map(({ clip }) => clip.id))
  const next = changeTracks(current, (other) => {
    const rest = other.clips.filter(({ id }) => !ids.has(id))
    const arrived = moved
      .filter(({ track }) => track.id === other.id)
      .map(({ clip }) => withFields(clip, { start: roundToMillisecond(clip.start + shift) }))
    return arrived.length === 0 && rest.length === other.clips.length
      ? other
      : withClips(other, [...rest, ...arrived])
  })
  return edited(next, [...ids], movedClips(ids.size))
}

const movedClips = (count: number) => counted(text('Moved {0} clip'), text('Moved {0} clips'), count)

/**
 * Start and source range shift by the same whole frames, so that the other end stays where it is. One frame is left, and
 * nothing is shown that the source doesn't have.
 */
function trimEdge(
  clip: TimelineClip,
  edge: 'trimStart' | 'trimEnd',
  seconds: number,
  fps: number,
  sourceLength = Infinity,
): TimelineClip {
  const frames = (room: number) => Math.floor((room + touching) * fps)
  const longest = frames(clip.duration) - 1
  const [least, most] =
    edge === 'trimStart'
      ? [-frames(Math.min(clip.start, clip.in)), longest]
      : [-longest, sourceLength > 0 ? Math.max(0, frames(sourceLength - clip.out)) : Infinity]
  const count = Math.min(Math.max(Math.round(seconds * fps), least), most)
  if (count === 0) return clip
  const shift = Math.sign(count) * frameToSeconds(Math.abs(count), fps)
  const moved = (time: number) => roundToMillisecond(time + shift)
  return refitClipFades(
    edge === 'trimStart'
      ? withFields(clip, {
          start: moved(clip.start),
          in: moved(clip.in),
          duration: roundToMillisecond(clip.duration - shift),
        })
      : withFields(clip, { out: moved(clip.out), duration: moved(clip.duration) }),
  )
}

interface PlacedClip {
  clip: TimelineClip
  /** Where it will lie. */
  track: TimelineTrack
}

function movableClips({ tracks }: Timeline, clipIds: readonly string[]): PlacedClip[] {
  const wanted = new Set(clipIds)
  return tracks.flatMap((track) =>
    track.locked
      ? []
      : track.clips.filter((clip) => wanted.has(clip.id) && !clip.locked).map((clip) => ({ clip, track })),
  )
}

/** The clips beside which the moved ones have to find room. */
function clipsBeside(moved: readonly PlacedClip[]) {
  const ids = new Set(moved.map(({ clip }) => clip.id))
  const byTrack = new Map<string, TimelineClip[]>()
  for (const { track } of moved) {
    if (byTrack.has(track.id)) continue
    byTrack.set(
      track.id,
      track.clips.filter((clip) => !clip.hidden && !ids.has(clip.id)),
    )
  }
  return byTrack
}

/** The pressed clip is drawn to an edge nearby, else it lands on a frame. */
function snappedShift(clip: TimelineClip, moved: readonly PlacedClip[], seconds: number, fps: number) {
  const start = clip.start + seconds
  const own = moved.find((other) => other.clip === clip)
  const edges = own ? (clipsBeside(moved).get(own.track.id) ?? []).flatMap((o) => [o.start, clipEnd(o)]) : []
  let nearest: number | undefined
  for (const edge of [0, ...edges]) {
    for (const pull of [edge - start, edge - start - clip.duration]) {
      if (Math.abs(pull) <= Math.min(snapDistance, Math.abs(nearest ?? Infinity))) nearest = pull
    }
  }
  const place = nearest === undefined ? snapToFrame(start, fps) : start + nearest
  return roundToMillisecond(place - clip.start)
}

/** One shift for all, so that they keep their distances: the nearest that hits no other clip and no one's beginning. */
function freeShift(moved: readonly PlacedClip[], wanted: number): number {
  const others = clipsBeside(moved)
  const first = Math.min(...moved.map(({ clip }) => clip.start))
  const isFree = (shift: number) =>
    first + shift >= 0 &&
    moved.every(({ clip, track }) =>
      (others.get(track.id) ?? []).every(
        (other) =>
          clip.start + shift >= clipEnd(other) - touching || clipEnd(clip) + shift <= other.start + touching,
      ),
    )
  if (isFree(wanted)) return wanted
  const edges = moved.flatMap(({ clip, track }) =>
    (others.get(track.id) ?? []).flatMap((other) => [
      other.start - clipEnd(clip),
      clipEnd(other) - clip.start,
    ]),
  )
  const distance = (shift: number) => Math.abs(shift - wanted)
  const candidates = [-first, ...edges].map(roundToMillisecond).sort((a, b) => distance(a) - distance(b))
  return candidates.find(isFree) ?? 0
}
