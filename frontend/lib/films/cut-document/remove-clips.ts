import { text } from '@/frontend/lib/language/text'
import { withFields } from '@/frontend/lib/values/document-values'
import type { Timeline, TimelineClip, TimelineTrack } from './cut-types'
import {
  changeTracks,
  clipEnd,
  counted,
  type CutEditResult,
  edited,
  unchanged,
  withClips,
} from './edit-result'
import { startsBeforeEnd } from './frame-edges'
import { roundToMillisecond } from './frame-times'
import { normalizeTimeline } from './normalize-timeline'

/** Leaves a gap where the clips were. */
export function deleteClipSet(timeline: Timeline, clipIds: readonly string[]): CutEditResult {
  return removeClips(
    timeline,
    clipIds,
    (count) => counted(text('Deleted {0} clip'), text('Deleted {0} clips'), count),
    (remaining) => remaining,
  )
}

/** Closes the gaps: later clips of the same track move up, also those that are locked. */
export function rippleDeleteClipSet(timeline: Timeline, clipIds: readonly string[]): CutEditResult {
  return removeClips(
    timeline,
    clipIds,
    (count) => counted(text('Ripple deleted {0} clip'), text('Ripple deleted {0} clips'), count),
    closeGaps,
  )
}

function removeClips(
  timeline: Timeline,
  clipIds: readonly string[],
  describe: (count: number) => string,
  settle: (remaining: TimelineClip[], removed: TimelineClip[], fps: number) => TimelineClip[],
): CutEditResult {
  const current = normalizeTimeline(timeline)
  const wanted = new Set(clipIds)
  let count = 0
  const remove = (track: TimelineTrack) => {
    const removed = track.clips.filter((clip) => wanted.has(clip.id) && !clip.locked)
    if (track.locked || removed.length === 0) return track
    count += removed.length
    const gone = new Set(removed)
    return withClips(
      track,
      settle(
        track.clips.filter((clip) => !gone.has(clip)),
        removed,
        current.fps,
      ),
    )
  }
  const next = changeTracks(current, remove)
  return count > 0 ? edited(next, clipIds, describe(count)) : unchanged(timeline)
}

/** Both lists are in the order of their starts, but a removed clip that began earlier may end later. */
function closeGaps(remaining: TimelineClip[], removed: TimelineClip[], fps: number): TimelineClip[] {
  const ends = removed
    .map((clip) => ({ end: clipEnd(clip), duration: wholeFrames(clip.duration, fps) }))
    .sort((a, b) => a.end - b.end)
  let passed = 0
  let total = 0
  return remaining.map((clip) => {
    for (let next = ends[passed]; next && !startsBeforeEnd(clip.start, next.end); next = ends[passed]) {
      total += next.duration
      passed += 1
    }
    return withFields(clip, { start: Math.max(0, roundToMillisecond(wholeFrames(clip.start - total, fps))) })
  })
}

/** Times of frames are stored in milliseconds. Without their roundings, many edits leave every clip on its frame. */
function wholeFrames(seconds: number, fps: number): number {
  const frames = Math.round(seconds * fps) / fps
  return Math.abs(frames - seconds) < 0.002 ? frames : seconds
}
