/*
 * Explains to a person why a shot has nothing to go on from. The record type demands a sentence
 * for each reason, so a new reason without one doesn't compile.
 */
import { text } from '@/frontend/lib/language/text'
import type { ShotContinuity } from './shot-details'

export const continuityReasonTexts: Record<NonNullable<ShotContinuity['reason']>, string> = {
  first_shot: text('This is the first Shot, so there is nothing to chain from.'),
  no_approved_end_frame: text('The previous Shot has no approved end frame yet.'),
  source_media_asset_missing: text('The source media could not be found.'),
  source_media_asset_unusable: text('The source media is not usable yet.'),
}

const unexplained = text('Generation will continue without continuity grounding.')

export function continuityReasonText(reason: ShotContinuity['reason']): string {
  // No reason, or one without an entry, gets the general sentence.
  return (reason && continuityReasonTexts[reason]) || unexplained
}
