/*
 * Draws the card for an open proposal: its version and status, the actions, a legend of the marks
 * in use, the comparison with another version and the findings. It keeps no state itself. The plan
 * object is handed on to the child components, so they all read the same busy value and start
 * their actions through it. Whether the refine form is open is decided by the caller.
 */
import { Card } from '@/frontend/components/ui/card'
import { ChipButton } from '@/frontend/components/ui/chip'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { planLegend } from '@/frontend/lib/films/sequence-plans/plan-marks'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { PlanActionsMenu } from './plan-actions-menu'
import { PlanFindings } from './plan-findings'
import { ProposalMark } from './proposal-mark'
import { RefineProposal } from './refine-proposal'
import { RevisionComparison } from './revision-comparison'
import type { SequencePlansState } from './use-sequence-plans'

interface SequencePlanPanelProps {
  plan: SequencePlansState
  /**
   * The current Shots, needed only by PlanFindings for wording its messages.
   */
  shots: readonly Shot[]
  /**
   * Controls both the selected look of the Refine chip and whether the form is mounted.
   */
  isRefining: boolean
  /**
   * Gets the wanted new value: with the form open, a click on the chip sends false. The caller has
   * to pass it back as isRefining for the form to close.
   */
  onRefiningChange: (isRefining: boolean) => void
  /**
   * Reachable only through the refine form, which is the one place it is passed to.
   */
  onAskRavo: () => void
}

/** An open proposal: its version, what it would do, and all that can be done with it. */
export function SequencePlanPanel({
  plan,
  shots,
  isRefining,
  onRefiningChange,
  onAskRavo,
}: SequencePlanPanelProps) {
  const copy = useStudioCopy()
  // proposal and current may be absent, hence the optional access below; any status but 'accepted'
  // gives the plain sentence. The review button exists only when canReview is true. It is disabled
  // during any action, but its label changes only while busy is 'accept', so another running
  // action blocks it without claiming that a review is being prepared.
  const { proposal, current, items, busy } = plan
  return (
    <Card
      aria-label={copy('Sequence plan proposal')}
      data-sequence-plan="true"
      data-proposal-review-active="true"
      className="flex flex-col gap-4 p-5"
    >
      <div className="flex flex-wrap items-center gap-x-4 gap-y-3">
        <div className="min-w-0 flex-1 basis-60">
          <h3 className="flex items-center gap-2 text-ui-15 font-semibold">
            <StatusDot tone="ravo" aria-hidden />
            {copy('Proposal v{0}', current?.revision_number)}
          </h3>
          <p className="mt-0.5 text-ui-12 text-ink-2">
            {copy(
              proposal?.status === 'accepted'
                ? 'Chosen for review. Nothing changes until you apply.'
                : 'Nothing changes until you apply.',
            )}
          </p>
        </div>
        <div className="flex items-center gap-1.5">
          <ChipButton
            label={copy('Refine')}
            selected={isRefining}
            onClick={() => onRefiningChange(!isRefining)}
          />
          {plan.canReview && (
            <StudioButton
              size="sm"
              variant="primary"
              data-initial-focus
              disabled={busy !== undefined}
              onClick={() => void plan.review()}
            >
              {copy(busy === 'accept' ? 'Preparing review…' : 'Review changes')}
            </StudioButton>
          )}
          <PlanActionsMenu plan={plan} />
        </div>
      </div>
      <div className="flex flex-wrap items-center gap-x-4 gap-y-2">
        {planLegend(items, copy).map(({ mark, label }) => (
          <ProposalMark key={mark} mark={mark} label={label} />
        ))}
        <RevisionComparison plan={plan} />
      </div>
      <PlanFindings findings={plan.contextFindings} items={items} shots={shots} />
      {isRefining && <RefineProposal plan={plan} onAskRavo={onAskRavo} />}
    </Card>
  )
}
