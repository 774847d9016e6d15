/*
 * Shows a sequence's plan in a modal sheet, which widens to two columns when a proposed shot is
 * opened beside the list. The plan and its actions arrive as one state object; the sheet itself
 * keeps only whether the detail is open and whether refining is under way. PlanState chooses
 * between spinner, error, invitation and the plan's content. Once a preview exists the workspace
 * sheet closes and the review sheet stands in its place, until the preview is cleared. Closing the
 * sheet, reviewing a shot and asking Ravo all go through close, which clears the detail and the
 * preview first.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { Card } from '@/frontend/components/ui/card'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { WorkspaceSheet } from '@/frontend/components/ui/workspace-sheet'
import type { ProposalItem } from '@/frontend/lib/films/sequence-plans/proposal-items'
import { buildShotChangeRows } from '@/frontend/lib/films/sequence-plans/shot-change-rows'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useSceneDetailsPath } from '@/frontend/lib/films/storyboards/use-scene-details-path'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { dispatchAskRavo } from '@/frontend/lib/ravo/chat/ask-ravo'
import { cn } from '@/frontend/lib/styling/cn'
import { AppliedPlan } from './applied-plan'
import { PlanSequenceButton } from './plan-sequence-button'
import { ProposedShotDetail } from './proposed-shot-detail'
import { ProposedShots } from './proposed-shots'
import { RemovedShots } from './removed-shots'
import { SequencePlanPanel } from './sequence-plan-panel'
import { SequencePlanReviewSheet } from './sequence-plan-review-sheet'
import type { SequencePlansState } from './use-sequence-plans'

interface SequencePlanSheetProps {
  /**
   * Governs the review sheet as well: a preview alone does not show it.
   */
  open: boolean
  onClose: () => void
  /** Closes the sheet, and leaves its plan to Ravo. */
  onAskRavo: () => void
  onReviewShot: (shotId: string) => void
  /** In their order. */
  shots: readonly Shot[]
  plan: SequencePlansState
}

/** Where a whole sequence is planned: a proposal, its shots, and in its place the review before it is applied. */
export function SequencePlanSheet({
  open,
  onClose,
  onAskRavo,
  onReviewShot,
  shots,
  plan,
}: SequencePlanSheetProps) {
  const copy = useStudioCopy()
  const [isDetailOpen, setIsDetailOpen] = useState(false)
  // Not reset by close, so while this component stays mounted a reopened sheet finds the panel in
  // the same mode.
  const [isRefining, setIsRefining] = useState(false)
  const { current, selected, previewing } = plan
  // Counts coverage in the snapshot that the current revision was planned from, not in the live
  // shots, so later edits do not alter the "before" side. An item whose id matches no shot in the
  // snapshot, such as a new one, counts as 0.
  const coverageBefore = ({ plan: { existing_shot_id: id } }: ProposalItem) =>
    current?.input_snapshot.shots.find((shot) => shot.id === id)?.coverage.length ?? 0
  const rowsOf = (item: ProposalItem) => buildShotChangeRows(item, coverageBefore(item), copy)
  // The flag can stay true after the plan is no longer open, so all three conditions are checked
  // on each render. As a const condition it also narrows selected, which is why selected.id needs
  // no check of its own below.
  const hasDetail = isDetailOpen && plan.isOpen && selected !== undefined
  const list = useRef<HTMLDivElement>(null)
  // Runs on mount and whenever busy changes. The browser puts the focus on the body when the
  // focused element is removed, so only a lost focus is moved; one that sits on a live element is
  // left alone.
  useEffect(() => {
    // Whoever dismisses a plan or restores a shot has pressed a button that is gone then.
    if (plan.busy || document.activeElement !== document.body) return
    list.current?.querySelector<HTMLElement>('[data-initial-focus]')?.focus()
  }, [plan.busy])
  // The preview is closed before the callback runs, which also discards an answer still on its
  // way: otherwise it could open the review after the sheet is gone. The sheet calls this through
  // an arrow without arguments, so nothing it passes can be taken for andThen.
  const close = (andThen = onClose) => {
    setIsDetailOpen(false)
    previewing.close()
    andThen()
  }
  return (
    <>
      <WorkspaceSheet
        modal
        open={open && !previewing.preview}
        onClose={() => close()}
        title={copy('Plan this sequence')}
        width={hasDetail ? 1480 : 920}
        bodyClassName={cn(
          '@container',
          hasDetail &&
            'lg:grid lg:grid-cols-[minmax(0,1fr)_minmax(360px,480px)] lg:gap-6 lg:overflow-hidden lg:pb-0',
        )}
      >
        <div
          ref={list}
          className={cn(
            'flex flex-col gap-6',
            hasDetail && 'max-lg:hidden lg:-ml-1 lg:overflow-y-auto lg:px-1 lg:pb-6',
          )}
        >
          {plan.scriptProblem && <ScriptNeeded problem={plan.scriptProblem} />}
          <PlanState plan={plan}>
            {plan.isApplied && (
              <AppliedPlan
                plan={plan}
                shots={shots}
                onReviewShot={(shotId) => {
                  // The parent hears onClose first and onReviewShot second, so what it sets for
                  // the shot comes after what it clears on closing.
                  close()
                  onReviewShot(shotId)
                }}
              />
            )}
            {plan.isOpen && (
              <>
                <SequencePlanPanel
                  plan={plan}
                  shots={shots}
                  isRefining={isRefining}
                  onRefiningChange={setIsRefining}
                  onAskRavo={() => {
                    // Here onAskRavo takes the place of onClose, which is not called on this path.
                    close(onAskRavo)
                    // The sheet gives the focus back as it closes, and only then can the panel take it.
                    requestAnimationFrame(() => dispatchAskRavo())
                  }}
                />
                <ProposedShots
                  items={plan.items}
                  selectedId={hasDetail ? selected.id : undefined}
                  rowsOf={rowsOf}
                  onSelect={(id) => {
                    // The selection lives in the plan state, where other users of that state see
                    // it too; only the open flag belongs to this sheet. Below the lg breakpoint
                    // the list is hidden while the detail is open.
                    plan.setSelectedId(id)
                    setIsDetailOpen(true)
                  }}
                />
              </>
            )}
          </PlanState>
          {plan.formerIds.map((id) => (
            <RemovedShots key={id} plan={plan} planId={id} />
          ))}
        </div>
        {hasDetail && (
          <ProposedShotDetail
            key={selected.id}
            item={selected}
            rows={rowsOf(selected)}
            priorNumber={plan.prior?.revision_number}
            removals={previewing.removals}
            onToggleRemoval={previewing.toggleRemoval}
            onClose={() => setIsDetailOpen(false)}
          />
        )}
      </WorkspaceSheet>
      {open && previewing.preview && (
        <SequencePlanReviewSheet preview={previewing.preview} plan={plan} shots={shots} />
      )}
    </>
  )
}

/** Ravo plans from the approved script alone: this leads to where it is approved. */
function ScriptNeeded({ problem }: { problem: string }) {
  // The problem is the message of a failed request, kept as it came in the plan state and
  // translated only here.
  const copy = useStudioCopy()
  return (
    <Card role="alert" className="flex flex-wrap items-center justify-between gap-3 p-5">
      <p className="min-w-60 flex-1 text-ui-13 text-attention">{copy(problem)}</p>
      <Link
        href={useSceneDetailsPath('version')}
        className={studioButtonVariants({ variant: 'primary', size: 'sm' })}
      >
        {copy('Open the script')}
      </Link>
    </Card>
  )
}

/** The plan, or why there is none to show. */
function PlanState({ plan, children }: { plan: SequencePlansState; children: ReactNode }) {
  const copy = useStudioCopy()
  if (plan.loading) return <LabeledSpinner text={copy('Loading plan…')} className="m-auto py-16" />
  // Set only where there is no data to fall back on, so a failed refetch leaves a plan that was
  // already loaded on the screen.
  if (plan.failed) {
    return (
      <ErrorStateBlock
        title={copy('The plan could not be loaded. Your shots are unchanged.')}
        onRetry={plan.retry}
      />
    )
  }
  // Needs a revision as well as a fitting status. A plan with any other status ends at the
  // invitation below, just as having no plan does.
  if (plan.current && (plan.isApplied || plan.isOpen)) return children
  return (
    <div className="flex flex-col items-center gap-4 py-16 text-center">
      <h3 className="text-ui-18">{copy('Shape the whole sequence with Ravo')}</h3>
      <p className="max-w-md text-ui-13 text-balance text-ink-2">
        {copy('Review a proposed order and purpose for each shot before applying any changes.')}
      </p>
      <PlanSequenceButton plan={plan} variant="primary" />
    </div>
  )
}
