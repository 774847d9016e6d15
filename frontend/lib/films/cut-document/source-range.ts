import { clamp } from '@/frontend/lib/values/clamp'
import type { SourceRange } from './append-media'
import { normalizeFps, snapToFrame, stepFrames } from './frame-times'

/** What somebody marked of a source. What isn't marked is its beginning or its end. */
export type SourceMarks = Partial<SourceRange>

interface Source {
  /** Seconds; 0 while it isn't known. */
  duration: number
  fps: number | undefined
}

/** A file ends with its last whole frame. */
export const lastFrameTime = ({ duration, fps }: Source) => stepFrames(0, Infinity, fps, duration)

const frameLength = ({ fps }: Source) => 1 / normalizeFps(fps)

/** At least one frame long wherever that is possible. */
export function markedRange(marks: SourceMarks, source: Source): SourceRange {
  const last = lastFrameTime(source)
  const out = Math.min(marks.out ?? last, last)
  return { in: clamp(marks.in ?? 0, 0, Math.max(0, snapToFrame(out - frameLength(source), source.fps))), out }
}

/** Whether at least a frame is marked. */
export const canPlaceRange = (range: SourceRange, source: Source) =>
  source.duration > 0 && range.out - range.in >= frameLength(source) - 0.001

export function markIn(marks: SourceMarks, time: number, source: Source): SourceMarks {
  const { out } = markedRange(marks, source)
  return { ...marks, in: snapToFrame(Math.min(time, out - frameLength(source)), source.fps) }
}

export function markOut(marks: SourceMarks, time: number, source: Source): SourceMarks {
  const range = markedRange(marks, source)
  const out = snapToFrame(Math.max(time, range.in + frameLength(source)), source.fps)
  return { ...marks, out: Math.min(lastFrameTime(source), out) }
}
