/*
 * Offers a restore button for each Shot that an applied plan took out of the sequence. One query
 * brings the removed Shots and a second brings the plan, which is used only to label the buttons.
 * A failed first query gives a message with a retry, and an empty result gives nothing.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { archivedShotLabel } from '@/frontend/lib/films/sequence-plans/plan-review'
import { useRemovedShots, useSequencePlan } from '@/frontend/lib/films/sequence-plans/use-sequence-plan'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import type { SequencePlansState } from './use-sequence-plans'

interface RemovedShotsProps {
  plan: SequencePlansState
  /** An applied plan, which needn’t be the one that is shown. */
  planId: string
  className?: string
}

/** The way back for the shots that a plan took out of the sequence. */
export function RemovedShots({ plan, planId, className }: RemovedShotsProps) {
  const copy = useStudioCopy()
  // Uses planId rather than the plan that is open, so the Shots of an earlier applied plan can be
  // listed as well.
  const { data: removed, isError, refetch } = useRemovedShots(plan.storyboard, planId)
  // The list doesn't wait for this query. Until it has data, archivedShotLabel is called with
  // undefined in place of the plan.
  const { data: applied } = useSequencePlan(plan.storyboard, planId)
  // The error takes the place of the list only when there is no data. If a list is at hand, it
  // stays usable even while isError is set.
  if (!removed && isError) {
    return (
      <p role="alert" className={cn('flex flex-wrap items-center gap-2 text-ui-13', className)}>
        {copy('The removed Shots could not be loaded.')}
        <StudioButton size="sm" onClick={() => void refetch()}>
          {copy('Try again')}
        </StudioButton>
      </p>
    )
  }
  // Covers both a list that hasn't arrived yet and an empty one. Restoring passes the record's id
  // and not its shot_id, which serves only for the label.
  if (!removed?.length) return null
  return (
    <div className={cn('flex flex-wrap items-center gap-2 text-ui-13', className)}>
      <span className="text-ink-2">{copy('Removed from this Sequence:')}</span>
      {removed.map(({ id, shot_id }) => (
        <StudioButton
          key={id}
          size="sm"
          disabled={plan.busy === 'restore'}
          onClick={() => void plan.restore(id)}
        >
          {copy('Restore {0}', archivedShotLabel(applied?.revisions[0]?.plan, shot_id, copy))}
        </StudioButton>
      ))}
    </div>
  )
}
