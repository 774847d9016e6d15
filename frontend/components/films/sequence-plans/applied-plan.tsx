/*
 * Reports what an applied plan did: the proposal's version, a sentence on the outcome and the
 * shots it removed, followed by buttons for what comes next. The plan object supplies the state,
 * and the shots passed in serve to find an applied one that still exists.
 */
import { Card } from '@/frontend/components/ui/card'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { PlanSequenceButton } from './plan-sequence-button'
import { RemovedShots } from './removed-shots'
import { nothingChanged, type SequencePlansState } from './use-sequence-plans'

interface AppliedPlanProps {
  plan: SequencePlansState
  shots: readonly Shot[]
  onReviewShot: (shotId: string) => void
}

/** What a plan has done, and the way back for the shots that it removed. */
export function AppliedPlan({ plan, shots, onReviewShot }: AppliedPlanProps) {
  const copy = useStudioCopy()
  const { current, proposal } = plan
  // Applied ids may name shots that are no longer in the list. With 'a' and 'b' applied and only
  // 'b' and 'c' present, this is 'b'; with no match the review button is left out.
  const affected = plan.appliedShotIds?.find((id) => shots.some((shot) => shot.id === id))
  // Only an empty list of applied ids says that nothing changed; an undefined one gets the general
  // sentence.
  return (
    <>
      <Card aria-label={copy('Sequence plan applied')} className="p-5 text-ui-13">
        <p>
          <strong className="font-semibold">
            {copy('Proposal v{0} applied.', current?.revision_number)}
          </strong>{' '}
          <span className="text-ink-2">
            {copy(
              plan.appliedShotIds?.length === 0
                ? nothingChanged
                : 'Your Shots were updated. Frames and Clips stay separate.',
            )}
          </span>
        </p>
        {proposal && <RemovedShots plan={plan} planId={proposal.id} className="mt-4" />}
      </Card>
      <div className="flex flex-wrap gap-2">
        {affected && (
          <StudioButton size="sm" variant="primary" data-initial-focus onClick={() => onReviewShot(affected)}>
            {copy('Review affected shots')}
          </StudioButton>
        )}
        <PlanSequenceButton plan={plan} variant="secondary" />
      </div>
    </>
  )
}
