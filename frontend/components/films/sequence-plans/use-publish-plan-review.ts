/*
 * Publishes the plan being reviewed as its ids, its revision number and a few plain strings about
 * the selected item. The hook is called on every render, and gets undefined unless the plan is
 * reviewed, open and loaded with a revision.
 */
import { formatShotNumber } from '@/frontend/lib/films/shots/shot-labels'
import { usePublishProposalReview } from '@/frontend/lib/ravo/workspace-selection/workspace-selection'
import type { SequencePlansState } from './use-sequence-plans'

/** Tells Ravo which plan is being looked at, and which of its Shots. */
export function usePublishPlanReview(plan: SequencePlansState, isReviewed: boolean) {
  const { storyboard, proposal, current, selected } = plan
  // An empty planned purpose falls back to the shot's present one, then to an empty string. The
  // position counts from one and the formatter from zero, so position 3 is passed as 2.
  usePublishProposalReview(
    isReviewed && plan.isOpen && proposal && current
      ? {
          universeId: storyboard.universeId,
          projectId: storyboard.projectId,
          storyboardId: storyboard.storyboardId,
          proposalId: proposal.id,
          revisionNumber: current.revision_number,
          selectedShotId: selected?.id ?? '',
          selectedShotLabel: selected ? `Shot ${formatShotNumber(selected.position - 1)}` : '',
          selectedPurpose: selected?.plan.purpose || selected?.current?.purpose?.statement || '',
          selectedRationale: selected?.plan.rationale ?? '',
        }
      : undefined,
  )
}
