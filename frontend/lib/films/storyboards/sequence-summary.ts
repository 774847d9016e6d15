/*
 * Counts the Shots of a sequence by the media they have and adds up their lengths. Each Shot falls
 * into one group, so `generated`, `framed` and `missing` together make `shotCount`.
 */
import type { Shot } from '../shots/shot'
import { hasFrame, usableMedia } from '../takes/representative-media'
import { shotDurationSeconds } from './sequence-timing'

export interface SequenceSummary {
  shotCount: number
  /** In seconds. */
  totalDuration: number
  /** How many Shots have a clip, how many only a frame, and how many neither. */
  generated: number
  framed: number
  draft: number
  missing: number
}

export function summarizeSequenceShots(shots: readonly Pick<Shot, 'duration' | 'media'>[]): SequenceSummary {
  const summary = { shotCount: 0, totalDuration: 0, generated: 0, framed: 0, draft: 0, missing: 0 }
  for (const shot of shots) {
    summary.shotCount++
    summary.totalDuration += shotDurationSeconds(shot)
    // Clips are looked for first, so a Shot with both a clip and a frame counts as generated only.
    if (usableMedia(shot, 'clip_candidate').length > 0) summary.generated++
    else if (hasFrame(shot)) summary.framed++
    else {
      summary.draft++
      summary.missing++
    }
  }
  return summary
}
