/*
 * Shows a notice while a plan is in conflict, and nothing in any other status.
 */
import { ConflictNotice } from '@/frontend/components/ui/conflict-notice'
import { isConflict } from '@/frontend/lib/api/request-error'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { OpenPlan } from '@/frontend/lib/production/open-plan'
import { usePlanState } from '@/frontend/lib/production/use-open-plan'
import { planConflict } from './plan-problem'

export function PlanConflict({ plan }: { plan: OpenPlan }) {
  const copy = useStudioCopy()
  const { status, failure, stored } = usePlanState(plan)
  if (status !== 'conflict') return null
  // A failure other than the conflict itself is told in its own words. With no failure, or with a
  // conflict error, the general sentence is used.
  const isUnread = Boolean(failure) && !isConflict(failure)
  // Keeping one's own steps is offered only while the stored plan is known and still a draft;
  // otherwise only the stored one can be taken.
  return (
    <ConflictNotice
      onTakeStored={plan.takeStored}
      onKeepOwn={stored?.status === 'draft' ? plan.keepOwn : undefined}
      className="mx-0"
    >
      {copy(isUnread ? humanizeError(failure) : planConflict)}
    </ConflictNotice>
  )
}
