/*
 * Draws one deliverable as a card, with the actions for judging it at the foot. What shows depends
 * on the item: the preview is dimmed while it is being made anew, the summary is left out where it
 * would add nothing, and an item that waits for approval with nothing to look at says so. The card
 * holds no review state; the note and the handlers come from the caller and go on to the actions.
 */
import { useId } from 'react'
import { cardClass } from '@/frontend/components/ui/card'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { formatDollars } from '@/frontend/lib/making/pricing/format-price'
import type { ProductionReviewItem } from '@/frontend/lib/production/review-item'
import {
  hasReviewableContent,
  isBoilerplateSummary,
  isMadeAnew,
  previewKindOf,
  reviewItemSubtitle,
  reviewStatusLabel,
  reviewStatusTone,
} from '@/frontend/lib/production/review-texts'
import { cn } from '@/frontend/lib/styling/cn'
import { WarningList } from '../technical/panel'
import { ReviewActions, type ReviewControls } from './review-actions'
import { ReviewItemPreview } from './review-item-preview'

/** Something that a run has made, for a person to judge. */
export function ProductionReviewCard({
  deliverable,
  ...controls
}: ReviewControls & { deliverable: ProductionReviewItem }) {
  const copy = useStudioCopy()
  // Many cards stand on one page, so each needs an id of its own to tie the article to its
  // heading.
  const titleId = useId()
  const { title, kind, review_status: status, summary, gate_name, findings, cost, artifacts } = deliverable
  const subtitle = reviewItemSubtitle(deliverable)
  const dollars = (amount: number) => formatDollars(amount, copy, 2)
  // Dims the preview and lays a label over it. The label lets the pointer through, so the preview
  // beneath can still be used.
  const isAnew = isMadeAnew(deliverable)
  // All three must hold: ready for review, a named gate, and no content to review. An empty gate
  // name makes this an empty string, for which React draws nothing.
  const isBlind = status === 'ready_for_review' && gate_name && !hasReviewableContent(deliverable)
  // A text preview leaves out the summary, whatever it says. Of the findings only the first three
  // are named, so five findings show three titles. The line with the cost is pushed down by its
  // automatic margin, which keeps it level between cards stretched to the same height.
  return (
    <article aria-labelledby={titleId} className={cn(cardClass, 'flex h-full flex-col gap-3 p-4')}>
      <header className="flex items-start justify-between gap-3">
        <div className="min-w-0">
          <h3 id={titleId} className="text-ui-15 wrap-anywhere">
            {title || kind}
          </h3>
          {subtitle && <p className="text-ui-12 text-ink-2">{subtitle}</p>}
        </div>
        <StatusDot tone={reviewStatusTone(status)} label={reviewStatusLabel(status)} className="mt-1" />
      </header>
      <div className="relative">
        <div className={cn(isAnew && 'opacity-40')}>
          <ReviewItemPreview deliverable={deliverable} />
        </div>
        {isAnew && (
          <p className="pointer-events-none absolute inset-0 m-auto flex size-fit items-center gap-2 rounded-full bg-glass px-4 py-2 text-ui-13 text-white backdrop-blur-md">
            <Spinner size="xs" />
            {copy('Being made anew…')}
          </p>
        )}
      </div>
      {previewKindOf(deliverable) !== 'text' && !isBoilerplateSummary(summary) && (
        <p className="line-clamp-3 text-ui-13 text-ink-2">{summary}</p>
      )}
      {isBlind && <p className="text-ui-13 text-attention">{copy('Waiting on your approval.')}</p>}
      <WarningList title={copy('QA findings')} items={findings.slice(0, 3).map((finding) => finding.title)} />
      <p className="mt-auto flex justify-between gap-4 text-ui-12 text-ink-2 tabular-nums">
        <span>{copy('{0} used · {1} reserved', dollars(cost.actual_usd), dollars(cost.reserved_usd))}</span>
        <span>{artifacts.length === 1 ? copy('1 output') : copy('{0} outputs', artifacts.length)}</span>
      </p>
      <ReviewActions deliverable={deliverable} {...controls} />
    </article>
  )
}
