/*
 * Lists the deliverables that wait for judgement, with one note field above them all. Its text
 * reaches each card through the shared controls, so the same note serves whichever card is acted
 * on. A card is drawn only when its place comes near the view, and the place also hands on the
 * keyboard focus when its card is removed. An empty queue explains itself by the state of the plan
 * and the run.
 */
import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { useInViewOnce } from '@/frontend/components/media/tiles/use-in-view-once'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ProductionReviewItem } from '@/frontend/lib/production/review-item'
import { reviewQueueGuidance } from '@/frontend/lib/production/review-texts'
import { PanelHeader } from '../technical/panel'
import { ProductionReviewCard } from './production-review-card'
import type { ReviewControls } from './review-actions'
import { ReviewNote } from './review-note'

interface ProductionReviewQueueProps extends ReviewControls {
  deliverables: readonly ProductionReviewItem[]
  setNote: (note: string) => void
  /** Without the heading. */
  compact?: boolean
  /** Stands in place of the queue's own prompt. */
  guidance?: string
  /**
   * This and the run's status matter only when the queue is empty, where they choose the hints.
   */
  planStatus?: string
  runStatus?: string
}

/** What waits for a person's judgement. */
export function ProductionReviewQueue({
  deliverables,
  setNote,
  compact = false,
  guidance,
  planStatus,
  runStatus,
  ...controls
}: ProductionReviewQueueProps) {
  const copy = useStudioCopy()
  // Only undefined brings up the queue's own prompt; an empty string is enough to silence it.
  const prompt = guidance === undefined ? reviewQueueGuidance(deliverables) : undefined
  return (
    <div className="space-y-4">
      {!compact && (
        <PanelHeader
          title={copy('Review queue')}
          subtitle={copy('Approve scripts, pages, and panels. Technical task details live under Technical.')}
          action={
            <span className="text-ui-12 text-ink-2 tabular-nums">
              {copy('{0} deliverables', deliverables.length)}
            </span>
          }
        />
      )}
      {prompt && <StatusDot tone="attention" label={prompt} className="text-ui-13 whitespace-normal" />}
      {/* Changes need a note, and the list may be long. */}
      <div className="sticky top-[calc(var(--page-top,0px)+0.5rem)] z-10 rounded-control bg-page shadow-[0_0_0_8px_var(--color-page)]">
        <ReviewNote note={controls.note} setNote={setNote} />
      </div>
      {deliverables.length === 0 ? (
        <NothingToReview planStatus={planStatus} runStatus={runStatus} />
      ) : (
        <ul className="grid gap-4 @4xl:grid-cols-2">
          {deliverables.map((deliverable) => (
            <Place key={deliverable.id}>
              <ProductionReviewCard deliverable={deliverable} {...controls} />
            </Place>
          ))}
        </ul>
      )}
    </div>
  )
}

/** Holds a card, which is drawn once it comes near the view: there may be one for each panel of a comic. */
function Place({ children }: { children: ReactNode }) {
  // The observed element is the placeholder, which gives way to the card for good. Its height of
  // 24rem keeps the places from collapsing together, which would bring far more of them near the
  // view at once.
  const { ref, isVisible } = useInViewOnce({ rootMargin: '800px 0px' })
  const place = useRef<HTMLLIElement>(null)
  // A layout effect cleans up before React takes the item out of the page, while the focus and the
  // neighbours can still be read. The cleanup of a plain effect could come too late for both.
  useLayoutEffect(() => {
    // Held here because the ref may already be cleared when the cleanup runs.
    const left = place.current
    return () => {
      // An approved card goes at once, and whoever approved it goes on with the next one.
      if (!left?.contains(document.activeElement)) return
      // The next card comes first, then the one before, then the outcome of the run. With A, B and
      // C, removing B leads to C, and removing C after that leads to A.
      const next =
        left.nextElementSibling ??
        left.previousElementSibling ??
        left.closest('[data-run]')?.querySelector('[data-run-outcome]')
      if (next instanceof HTMLElement) next.focus()
    }
  }, [])
  // The tabIndex of -1 lets the cleanup above focus a place by script without adding a stop for
  // the Tab key.
  return (
    <li ref={place} tabIndex={-1} className="min-w-0 rounded-surface only:col-span-full">
      {isVisible ? children : <div ref={ref} className="h-96" />}
    </li>
  )
}

function NothingToReview({ planStatus, runStatus }: { planStatus?: string; runStatus?: string }) {
  const copy = useStudioCopy()
  // Conditions that don't hold leave a false or undefined-like entry, which is skipped when
  // drawing. A draft plan with a paused run gives the first two hints; an active run whose plan
  // isn't a draft gives only the third.
  const hints = [
    planStatus === 'draft' && copy('Publish the plan to create worker tasks.'),
    runStatus === 'paused' && copy('Start production so workers can produce deliverables.'),
    planStatus !== 'draft' &&
      runStatus === 'active' &&
      copy('Deliverables appear here when a script, page, or panel is ready for approval.'),
    !planStatus && !runStatus && copy('Deliverables will appear here as the factory produces them.'),
  ]
  return (
    <div className="py-10 text-center text-ui-13">
      <p className="font-medium">{copy('Nothing to review yet')}</p>
      <ul className="mt-1 space-y-0.5 text-ink-2">
        {hints.map((hint) => hint && <li key={hint}>{hint}</li>)}
      </ul>
    </div>
  )
}
