/*
 * Finds room for clips and puts them on tracks. The two placing functions normalize the timeline
 * first, snap the clip to frames, normalize it for its track and answer with a `CutEditResult`.
 * Adding a clip makes no check for overlap, which is what `findFreeTrack` looks for, while placing
 * a source range checks its preconditions and leaves the move or replacement to `insertRange` or
 * `overwriteRange`.
 */
import { text } from '@/frontend/lib/language/text'
import { finiteOr, withFields } from '@/frontend/lib/values/document-values'
import type { StoredClip, Timeline, TimelineTrack, TrackKind } from './cut-types'
import {
  clipEnd,
  type CutEditResult,
  edited,
  findClip,
  findTrack,
  replaceTrack,
  unchanged,
  withClips,
} from './edit-result'
import { startsBeforeEnd } from './frame-edges'
import { roundToMillisecond, snapToFrame } from './frame-times'
import { insertRange } from './insert-range'
import { normalizeClip, normalizeTimeline } from './normalize-timeline'
import { overwriteRange } from './overwrite-range'
import { touching } from './placed-range'
import { randomId } from './text-clips'
import { snapRangeToFrames } from './trim-clips'

/** The first open track of a kind on which nothing else lies in this time. */
export function findFreeTrack(
  tracks: readonly TimelineTrack[],
  kind: TrackKind,
  start: number,
  end: number,
): TimelineTrack | undefined {
  // A clip is in the way only if it starts before the range ends and the range starts before it
  // ends. For a range of 2 to 4, a clip from 5 to 6 fails the first condition, so the track stays
  // free.
  const isFree = (track: TimelineTrack) =>
    track.clips.every((clip) => !startsBeforeEnd(clip.start, end) || !startsBeforeEnd(start, clipEnd(clip)))
  return tracks.find((track) => track.kind === kind && !track.locked && !track.hidden && isFree(track))
}

/** On whole frames, at least one frame long. */
export function snapClipToFrames(clip: StoredClip, fps: number) {
  const rangeIn = snapToFrame(finiteOr(clip.in, 0), fps)
  // Without a finite `out`, the end follows from the snapped `in`: an `in` of 1 and a duration of
  // 3 give 4.
  const rangeOut = finiteOr(clip.out, rangeIn + finiteOr(clip.duration, 0))
  return withFields(clip, {
    ...snapRangeToFrames(rangeIn, rangeOut, fps),
    start: snapToFrame(finiteOr(clip.start, 0), fps),
  })
}

export function addClipToTrack(timeline: Timeline, trackId: string, clip: StoredClip): CutEditResult {
  const current = normalizeTimeline(timeline)
  const track = findTrack(current, trackId)
  if (!track || track.locked) return unchanged(timeline)
  const added = normalizeClip(snapClipToFrames(clip, current.fps), track)
  return edited(replaceTrack(current, withClips(track, [...track.clips, added])), [clip.id], 'Added clip')
}

/**
 * Places a range of a source video at the clip's start: "insert" moves everything after it, on every track;
 * "overwrite" replaces what the track shows there. A refusal says what stands in the way.
 */
export function placeSourceRange(
  timeline: Timeline,
  trackId: string,
  clip: StoredClip,
  mode: 'insert' | 'overwrite',
  sourceLength: number,
  newId = randomId,
): CutEditResult {
  const current = normalizeTimeline(timeline)
  // A refusal carries the timeline as it was passed in, not the normalized copy.
  const refuse = (message: string) => unchanged(timeline, message)

  const track = findTrack(current, trackId)
  if (track?.kind !== 'video' || track.locked || track.hidden) {
    return refuse(text('Choose an unlocked, visible video track.'))
  }
  const placed = normalizeClip(snapClipToFrames(clip, current.fps), track)
  // Checked after snapping, because that can move `out`. With a source of 10 seconds, an `out` of
  // 10.001 still fits and 10.01 doesn't; a length of 0 or NaN fits nothing.
  const fits = Number.isFinite(sourceLength) && sourceLength > 0 && placed.out <= sourceLength + touching
  if (!fits) return refuse(text('The selected range extends beyond the source video.'))
  // Every track is searched, since ids must be unique in the whole cut.
  if (current.tracks.some((other) => findClip(other, clip.id))) {
    return refuse('This clip already exists in the cut.')
  }

  const range = {
    trackId,
    clip: placed,
    start: placed.start,
    end: roundToMillisecond(clipEnd(placed)),
  }
  // A mode from outside the type finds no function here and is refused.
  const place = { insert: insertRange, overwrite: overwriteRange }[mode]
  if (!place) return refuse('Unknown placement mode.')
  // A string is the reason for a refusal; anything else is the finished edit.
  const result = place(current, range, newId)
  return typeof result === 'string' ? refuse(result) : result
}
