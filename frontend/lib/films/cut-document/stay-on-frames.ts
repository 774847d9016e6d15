import { mapItems, sortedBy, withFields } from '@/frontend/lib/values/document-values'
import { refitClipFades } from './clip-fades'
import type { Timeline, TimelineClip, TimelineTrack } from './cut-types'
import { lateEnd } from './frame-edges'
import { frameMiss, roundToMillisecond, snapToFrame, stayOnFrame } from './frame-times'

/** Otherwise roundings would gather from edit to edit, until clips that touch overlap or leave a gap. */
export function stayOnFrames(timeline: Timeline): Timeline {
  const onFrame = (seconds: number) => stayOnFrame(seconds, timeline.fps)
  const starts = settledStarts(timeline)
  const settle = (clip: TimelineClip) => {
    const { in: from, out, duration } = clip
    const range = { in: onFrame(from), out: onFrame(out), duration: onFrame(duration) }
    const settled = withFields(clip, { start: starts.get(clip) ?? clip.start, ...range })
    return settled === clip ? clip : refitClipFades(settled)
  }
  const settleTrack = (track: TimelineTrack) => {
    const clips = track.clips.some(isSplinter) ? track.clips.filter((clip) => !isSplinter(clip)) : track.clips
    return withFields(track, { clips: mapItems(clips, settle) })
  }
  return withFields(timeline, { tracks: mapItems(timeline.tracks, settleTrack) })
}

/** What is left of a clip that was cut beside its end by a rounding. It is shorter than any frame. */
const isSplinter = ({ duration }: TimelineClip) => duration > 0 && duration < frameMiss

/** Where a picture begins or ends, and where it did before it was put back on its frames. */
interface PictureEdge {
  was: number
  now: number
  /** How far the picture has moved. */
  shift: number
}

const isBefore =
  (time: number) =>
  ({ was }: PictureEdge) =>
    was < time

/**
 * In stored Cuts, roundings may have added up to much more than one. So pictures that touch are moved together, and all
 * else goes along with the picture that began or ended last.
 */
function settledStarts({ tracks, fps }: Timeline): ReadonlyMap<TimelineClip, number> {
  const starts = new Map<TimelineClip, number>()
  let last: PictureEdge = { was: 0, now: 0, shift: 0 }
  let endsToCome: PictureEdge[] = []
  const clips = tracks.flatMap(({ kind, clips }) =>
    // What begins with a picture, or a rounding before it, comes after it.
    clips.map((clip) => ({ clip, kind, turn: clip.start - (kind === 'video' ? frameMiss : 0) })),
  )
  for (const { clip, kind } of sortedBy(clips, ({ turn }) => turn)) {
    const isPassed = isBefore(clip.start + frameMiss)
    last = [last, ...endsToCome.filter(isPassed)].reduce((one, other) => (other.was > one.was ? other : one))
    endsToCome = endsToCome.filter((end) => !isPassed(end))
    const start = startAfter(last, clip.start, fps)
    starts.set(clip, start)
    if (kind !== 'video') continue
    const shift = start - clip.start
    const end = roundToMillisecond(start + stayOnFrame(clip.duration, fps))
    last = { was: clip.start, now: start, shift }
    endsToCome.push({ was: clip.start + clip.duration, now: stayOnFrame(end, fps, lateEnd), shift })
  }
  return starts
}

function startAfter({ was, now, shift }: PictureEdge, start: number, fps: number): number {
  if (start - was < frameMiss) return now
  // What was placed on a frame lands on one again.
  const isOnFrame = stayOnFrame(start, fps) === snapToFrame(start, fps)
  return roundToMillisecond((isOnFrame ? snapToFrame : stayOnFrame)(start + shift, fps))
}
