import type { TimelineClip } from './cut-types'
import { clipEnd } from './edit-result'

/** A range of a source video on its way to a track, and the time it will take there. */
export interface PlacedRange {
  trackId: string
  clip: TimelineClip
  start: number
  end: number
}

/** Where edges are compared, a millisecond still counts as touching, whatever floating numbers make of it. */
export const touching = 0.0015

export const overlaps = (clip: TimelineClip, range: { start: number; end: number }) =>
  clip.start < range.end - touching && clipEnd(clip) > range.start + touching

/** Only a plain clip can be cut without changing what its parts show: keys, speed and a stretched range would shift. */
export function isPlainClip(clip: TimelineClip): boolean {
  return (
    !clip.locked &&
    (clip.speed ?? 1) === 1 &&
    Math.abs(clip.out - clip.in - clip.duration) <= 0.002 &&
    clip.keyframes.length === 0 &&
    clip.effects.every((effect) => !effect.keyframes?.length)
  )
}
