import type { Shot } from '../shots/shot'

/** How long a shot lasts until somebody says so. */
const DEFAULT_SECONDS = 3

/** How long a playing sequence rests on a picture, and on a shot that has none. */
export const STILL_PLAYBACK_MS = 2200
export const EMPTY_PLAYBACK_MS = 700

type Timed = Pick<Shot, 'id' | 'duration'>

/** A shot's place in the sequence. */
export interface SequenceSegment {
  id: string
  index: number
  startSeconds: number
  seconds: number
}

export function shotDurationSeconds({ duration }: Pick<Shot, 'duration'>): number {
  return typeof duration === 'number' && duration > 0 && Number.isFinite(duration)
    ? duration
    : DEFAULT_SECONDS
}

export function sequenceSegments(shots: readonly Timed[]): SequenceSegment[] {
  let startSeconds = 0
  return shots.map((shot, index) => {
    const segment = { id: shot.id, index, startSeconds, seconds: shotDurationSeconds(shot) }
    startSeconds += segment.seconds
    return segment
  })
}

export function sequenceDurationSeconds(shots: readonly Timed[]): number {
  return shots.reduce((total, shot) => total + shotDurationSeconds(shot), 0)
}

/** Minutes and seconds, as in "1:05". */
export function formatClockTime(seconds: number): string {
  const whole = Math.max(0, Math.round(seconds))
  return `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, '0')}`
}

/** As in "4.2s". */
export function formatSecondsTenth(seconds: number): string {
  return `${seconds.toFixed(1)}s`
}
