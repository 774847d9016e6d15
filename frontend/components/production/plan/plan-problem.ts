/*
 * Turns the state of an open plan into the one message that is shown for it.
 */
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { OpenPlanState } from '@/frontend/lib/production/open-plan'

export const planConflict = text('This plan was changed somewhere else. Nothing was overwritten.')

/** Why the steps aren't saved, as it is shown; nothing where they can be. */
export function findPlanProblem(
  { problems, status, failure }: OpenPlanState,
  copy: StudioCopy,
): string | undefined {
  // Problems in the steps come first and hide a conflict or a failed save. Several are translated
  // one by one and joined by spaces.
  if (problems.length > 0) return problems.map((problem) => copy(problem)).join(' ')
  if (status === 'conflict') return copy(planConflict)
  return status === 'error' ? copy(humanizeError(failure, text('Unable to save the plan'))) : undefined
}
