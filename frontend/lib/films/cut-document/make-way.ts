import { withFields } from '@/frontend/lib/values/document-values'
import type { TimelineClip, TimelineTrack } from './cut-types'
import { clipEnd } from './edit-result'
import { frameAfterEnd } from './frame-edges'
import { touching } from './placed-range'

/**
 * Clips that follow one another without a gap make way for one of them that is dragged among them: it takes its new
 * place in their order, and before and after them nothing moves. Gives them all with their new starts, or nothing where
 * the order stays.
 */
export function makeWay(
  track: TimelineTrack,
  clip: TimelineClip,
  seconds: number,
  fps: number,
): TimelineClip[] | undefined {
  const run = runAround(track, clip, fps)
  const [first] = run
  const last = run.at(-1)
  if (!first || !last) return undefined
  const start = clip.start + seconds
  const hasRoomBefore = first.start >= clip.duration
  if (start >= clipEnd(last) || (hasRoomBefore && start + clip.duration <= first.start)) return undefined

  const middle = middleOf(clip) + seconds
  const others = run.filter((other) => other !== clip)
  const place = others.filter((other) => middleOf(other) < middle).length
  if (run[place] === clip) return undefined
  let cursor = first.start
  return others.toSpliced(place, 0, clip).map((each) => {
    const placed = withFields(each, { start: frameAfterEnd(cursor, fps) })
    cursor = clipEnd(placed)
    return placed
  })
}

const middleOf = (clip: TimelineClip) => clip.start + clip.duration / 2

/** The clip with all that touch it, or one another, and may be moved. */
function runAround({ clips }: TimelineTrack, clip: TimelineClip, fps: number): TimelineClip[] {
  const shown = clips.filter((other) => !other.hidden || other === clip)
  const follows = (one?: TimelineClip, next?: TimelineClip) =>
    one &&
    next &&
    !one.locked &&
    !next.locked &&
    next.start >= clipEnd(one) - touching &&
    next.start <= frameAfterEnd(clipEnd(one), fps) + touching
  let from = shown.indexOf(clip)
  let to = from
  while (follows(shown[from - 1], shown[from])) from -= 1
  while (follows(shown[to], shown[to + 1])) to += 1
  return shown.slice(from, to + 1)
}
