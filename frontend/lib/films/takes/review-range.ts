import type { SourceRange } from '../shots/shot'

/** Players and files differ by less than a frame. */
const tolerance = 0.001

/** Whether a part of a clip can be reviewed. `length` is the clip's own, if that is known. */
export function isReviewRange({ in: from, out: to }: SourceRange, length = Infinity): boolean {
  return Number.isFinite(from) && Number.isFinite(to) && from >= 0 && to > from && to <= length + tolerance
}
