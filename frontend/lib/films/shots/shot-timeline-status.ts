/*
 * Sums up a Shot for the timeline as a kind, a label, a tone and whether a person has to act. A
 * pending or failed generation is told ahead of the Takes that the Shot already has; otherwise its
 * representative medium decides.
 */
import { englishTranslator } from '@/frontend/lib/language/translator'
import { representativeShotMedia } from '../takes/representative-media'
import { takeKindLabel } from '../takes/take-kinds'
import type { Shot } from './shot'
import type { ShotGenerationRecord } from './shot-generation-record'

export interface ShotTimelineStatus {
  kind: 'generating' | 'failed' | 'approved' | 'candidate' | 'none'
  label: string
  /** Whether a person has to do something before the shot is ready. */
  needsYou: boolean
  tone: 'busy' | 'error' | 'ready' | 'attention' | 'neutral'
}

/** How far a shot has come, told in a word or two. */
export function shotTimelineStatus(
  shot: Pick<Shot, 'media'>,
  generation?: ShotGenerationRecord,
  copy = englishTranslator,
): ShotTimelineStatus {
  const made = generation && copy(takeKindLabel(generation.mediaType))
  if (generation?.status === 'pending') {
    return { kind: 'generating', label: copy('Generating {0}', made), needsYou: false, tone: 'busy' }
  }
  if (generation?.status === 'failed') {
    return { kind: 'failed', label: copy('{0} failed', made), needsYou: true, tone: 'error' }
  }
  // Reached without a generation, or with one that is neither pending nor failed.
  const media = representativeShotMedia(shot)
  if (!media) return { kind: 'none', label: copy('No take yet'), needsYou: true, tone: 'neutral' }
  // Whatever isn't approved is shown as waiting for approval, whichever other status it has.
  return media.status === 'approved'
    ? { kind: 'approved', label: copy('Approved'), needsYou: false, tone: 'ready' }
    : { kind: 'candidate', label: copy('Needs approval'), needsYou: true, tone: 'attention' }
}
