/*
 * Words a Take for lists, and decides whether it can be compared with others or approved.
 */
import { englishTranslator } from '@/frontend/lib/language/translator'
import type { ShotMediaRole } from '../shots/shot'
import type { ShotTake } from '../shots/shot-takes'
import { formatSecondsTenth } from '../storyboards/sequence-timing'
import { shotMediaRoleLabel } from './take-kinds'

export function formatTakeLabel(
  {
    number,
    role,
    status,
    durationSec,
  }: { number?: number; role: ShotMediaRole; status: string; durationSec?: number },
  copy = englishTranslator,
): string {
  // Parts without a value are `false` and drop out: number 2 of an approved clip without a length
  // gives "Take 2 · Clip · Approved".
  return [
    number !== undefined && copy('Take {0}', number),
    copy(shotMediaRoleLabel(role)),
    status === 'approved' ? copy('Approved') : copy('Not approved yet'),
    durationSec !== undefined && formatSecondsTenth(durationSec),
  ]
    .filter(Boolean)
    .join(' · ')
}

/** The role of which there are Takes to compare. */
export function compareTakeRole(
  takes: readonly ShotTake[],
  selected: ShotTake | undefined,
): ShotMediaRole | undefined {
  const role = selected?.media?.role
  // The selected Take counts as one of the two, so a role with a single Take has nothing to
  // compare.
  return role && takes.filter(({ media }) => media?.role === role).length >= 2 ? role : undefined
}

export function canApproveTake(take: ShotTake | undefined): boolean {
  // A Take without a review can be approved; only the decision `needs_changes` holds it back.
  return (
    take?.media !== undefined &&
    take.media.status !== 'approved' &&
    take.media.quality_review?.decision !== 'needs_changes'
  )
}
