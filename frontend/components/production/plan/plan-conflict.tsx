import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceNotice } from '@/frontend/components/ui/workspace-notice'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { OpenPlan } from '@/frontend/lib/production/open-plan'
import { isConflict } from '@/frontend/lib/production/production-request'
import { usePlanState } from '@/frontend/lib/production/use-open-plan'
import { planConflict } from './plan-problem'

/** Somebody else has changed the plan, too. Nothing is saved until the person chooses whose steps stay. */
export function PlanConflict({ plan }: { plan: OpenPlan }) {
  const copy = useStudioCopy()
  const { status, failure, stored } = usePlanState(plan)
  if (status !== 'conflict') return null
  const isUnread = Boolean(failure) && !isConflict(failure)
  return (
    <div className="*:mx-0">
      <WorkspaceNotice
        isAlert
        choices={
          <>
            <StudioButton size="sm" onClick={() => void plan.takeStored()}>
              {copy('Load latest (discard my edits)')}
            </StudioButton>
            {stored?.status === 'draft' && (
              <StudioButton size="sm" onClick={() => void plan.keepOwn()}>
                {copy('Keep my edits and save over it')}
              </StudioButton>
            )}
          </>
        }
      >
        {copy(isUnread ? humanizeError(failure) : planConflict)}
      </WorkspaceNotice>
    </div>
  )
}
