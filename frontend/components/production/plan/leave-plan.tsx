/*
 * Connects the question about unsaved work with an open plan: saving and discarding go to the
 * plan, staying and leaving to the caller.
 */
import { UnsavedQuestion } from '@/frontend/components/ui/unsaved-question'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { OpenPlan } from '@/frontend/lib/production/open-plan'
import { findPlanProblem } from './plan-problem'

interface LeavePlanProps {
  plan: OpenPlan
  onStay: () => void
  onLeave: () => void
}

/** Asks what becomes of the unsaved steps of whoever leaves the run. */
export function LeavePlan({ plan, ...answers }: LeavePlanProps) {
  const copy = useStudioCopy()
  // A save that didn't succeed becomes a rejection, so it can't pass for a finished one. The state
  // is read after the attempt, so the message tells of its outcome.
  const save = async () => {
    if (!(await plan.save())) throw new Error(findPlanProblem(plan.getState(), copy))
  }
  return (
    <UnsavedQuestion
      description={copy('This plan has steps that aren’t saved yet.')}
      onSave={save}
      onDiscard={plan.discard}
      {...answers}
    />
  )
}
