import { useState } from 'react'
import { usePublishPlanReview } from '@/frontend/components/films/sequence-plans/use-publish-plan-review'
import { useSequencePlans } from '@/frontend/components/films/sequence-plans/use-sequence-plans'
import { lazyScreen } from '@/frontend/components/ui/lazy-screen'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useSearchParams } from '@/frontend/lib/navigation/navigation'
import type { WorkspaceAction } from '@/frontend/lib/ravo/workspace-selection/workspace-actions'

const SequencePlanSheet = lazyScreen(
  () => import('@/frontend/components/films/sequence-plans/sequence-plan-sheet'),
  'SequencePlanSheet',
  '',
)

interface PlanningInput {
  storyboard: StoryboardAddress
  shots: readonly Shot[]
  /** Saves what was just written in them. */
  saveShots: () => Promise<void>
  onShotRemoved: (shotId: string) => void
  onSelectShot: (shotId: string) => void
}

/** Plans for the whole sequence, and where they are read. */
export function useSequencePlanning({ shots, saveShots, onShotRemoved, ...input }: PlanningInput) {
  const copy = useStudioCopy()
  const query = useSearchParams()
  const [isOpen, setIsOpen] = useState(false)
  /** A production leads here for its plan, which is read a moment later. */
  const [isExpected, setExpected] = useState(
    () => query.get('view') === 'sequence' && !query.has('frames') && !query.has('clips'),
  )
  /** The plan was handed to Ravo, whose panel goes on with it. */
  const [isWithRavo, setWithRavo] = useState(false)
  const plan = useSequencePlans({
    storyboard: input.storyboard,
    shots,
    saveShots,
    onShotsRemoved: (shotIds) => shotIds.forEach(onShotRemoved),
  })

  if (isExpected && plan.isOpen) {
    setExpected(false)
    setIsOpen(true)
  }

  usePublishPlanReview(plan, isOpen || isWithRavo)

  const open = () => {
    setWithRavo(false)
    setIsOpen(true)
    if (!plan.isOpen && !plan.loading && !plan.failed && !plan.isApplied) void plan.generate('generate')
  }
  const action: WorkspaceAction = {
    id: 'sequence.plan',
    label: copy(plan.isOpen ? 'Review Sequence plan' : 'Plan Sequence with Ravo'),
    category: 'Run',
    description: copy('Plan the shots in this sequence'),
    run: open,
  }
  return {
    action,
    props: {
      onOpenPlan: open,
      planAvailable: plan.isOpen,
      // The button gets the focus back when sheet and review change places, and couldn’t take it while it is off.
      planBusy: plan.busy !== undefined && !isOpen,
    },
    sheet: isOpen && (
      <SequencePlanSheet
        open
        plan={plan}
        shots={shots}
        onClose={() => setIsOpen(false)}
        onAskRavo={() => {
          setIsOpen(false)
          setWithRavo(true)
        }}
        onReviewShot={input.onSelectShot}
      />
    ),
  }
}
