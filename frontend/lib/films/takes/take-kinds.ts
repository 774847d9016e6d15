/*
 * Ties the medium of a generation to the role and the words of the Take that it makes. A video
 * goes with `clip_candidate` and "Clip", an image with `illustration_candidate` and "Frame".
 */
import { text } from '@/frontend/lib/language/text'
import { englishTranslator } from '@/frontend/lib/language/translator'
import type { ShotMediaRole } from '../shots/shot'

/** What a generation makes: a Frame or a Clip. */
export type TakeMediaType = 'image' | 'video'

const roleLabels: Record<ShotMediaRole, string> = {
  clip_candidate: text('Clip'),
  illustration_candidate: text('Frame'),
  start_frame: text('Start frame'),
  end_frame: text('End frame'),
  production_board: text('Production board'),
  poster_frame: text('Poster frame'),
}

export function shotMediaRoleLabel(role: ShotMediaRole): string {
  // The record covers each role of the type, so the fallback serves only a value from outside it
  // at runtime.
  return roleLabels[role] ?? text('Take')
}

export function takeKindLabel(mediaType: TakeMediaType): string {
  return mediaType === 'video' ? text('Clip') : text('Frame')
}

/**
 * `isTakeRole` accepts just the two roles returned here; a new medium has to change both.
 */
export const takeRole = (mediaType: TakeMediaType) =>
  mediaType === 'video' ? 'clip_candidate' : 'illustration_candidate'

/** The other roles are what a Shot is made from, or artwork about it. */
export function isTakeRole(role: ShotMediaRole): boolean {
  return role === 'clip_candidate' || role === 'illustration_candidate'
}

export function newTakeHint(
  mediaType: TakeMediaType,
  hasApproved: boolean,
  copy = englishTranslator,
): string {
  // The label is translated first and then put into the translated sentence.
  return hasApproved
    ? copy(
        'Creates a new Take. Your approved {0} stays until you approve another.',
        copy(takeKindLabel(mediaType)),
      )
    : copy('Creates a new Take you can review before approving.')
}
