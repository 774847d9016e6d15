import { englishTranslator } from '@/frontend/lib/language/translator'
import type { Shot } from './shot'
import type { ShotContinuity } from './shot-details'

export const isChained = ({ continuity_mode }: Pick<Shot, 'continuity_mode'>) =>
  continuity_mode === 'chain_from_previous'

/** How a shot is called beside others: by its name, else by its place. */
export function shotLabelAmong(
  shots: readonly Pick<Shot, 'id' | 'label'>[],
  shotId: string,
  copy = englishTranslator,
): string {
  const index = shots.findIndex(({ id }) => id === shotId)
  return shots[index]?.label?.trim() || (index < 0 ? copy('Shot') : copy('Shot {0}', index + 1))
}

/** In a few words, what a shot goes on from. */
export function continuitySummary(
  shot: Pick<Shot, 'continuity_mode'>,
  shots: readonly Pick<Shot, 'id' | 'label'>[],
  continuity: ShotContinuity | undefined,
  copy = englishTranslator,
): string {
  if (!isChained(shot)) return copy('Independent')
  if (!continuity) return copy('Checking…')
  const { resolved, source } = continuity
  return resolved && source
    ? copy('From {0}', shotLabelAmong(shots, source.shot_id, copy))
    : copy('Not resolved')
}
