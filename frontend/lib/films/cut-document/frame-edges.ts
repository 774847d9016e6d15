import { roundToMillisecond, snapToFrame, snapUpToFrame } from './frame-times'

/** Times are whole milliseconds and most frames aren't, so a clip often ends this little after its last frame. */
export const lateEnd = 0.0015
/** The edges of clips that touch may cross by the roundings of both. */
const crossedEdges = 0.002

/** Where a clip begins that follows an end without a gap. */
export function frameAfterEnd(end: number, fps: number | undefined): number {
  const nearest = snapToFrame(end, fps)
  return end - nearest <= lateEnd ? nearest : snapUpToFrame(end, fps)
}

/** Whether a clip begins while another one still plays, by more than a rounding. */
export const startsBeforeEnd = (start: number, end: number) => roundToMillisecond(end - start) > crossedEdges
