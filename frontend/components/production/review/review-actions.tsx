/*
 * Draws the row of buttons for one deliverable, taken from its available_actions. Approve comes
 * first, then the entries of a fixed table, and last a details button that is there whatever the
 * list holds. A press is handed up through onAction or onOpenAdvanced, and nothing is sent or
 * stored here. The shared note and the pending fields come from the caller and decide which
 * buttons are disabled.
 */
import { CircleCheck, RotateCcw, Sparkles } from 'lucide-react'
import type { ReactNode } from 'react'
import { onFirstPress } from '@/frontend/components/ui/on-first-press'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import {
  actionTaskOf,
  type ProductionReviewItem,
  type ReviewAction,
} from '@/frontend/lib/production/review-item'
import {
  approveButtonLabel,
  isReviewItemPending,
  type PendingReview,
} from '@/frontend/lib/production/review-texts'
import { passFocusOn } from '../pass-focus-on'

/** How a person judges deliverables. */
export interface ReviewControls extends PendingReview {
  /** One note for all places that ask for it. */
  note: string
  onAction: (deliverable: ProductionReviewItem, action: ReviewAction) => void
  onOpenAdvanced: (taskId: string) => void
}

/**
 * The order here is the order on screen: available_actions of ['retry', 'rework'] still gives
 * Rework before Retry. With needsNote a button stays disabled while the trimmed note is empty, so
 * a note of two spaces blocks Rework but not Retry. The labels go through copy when drawn, because
 * its hook can't be called out here.
 */
const further: readonly { action: ReviewAction; label: string; needsNote: boolean; icon?: ReactNode }[] = [
  { action: 'request_changes', label: text('Request changes'), needsNote: true },
  { action: 'rework', label: text('Rework'), needsNote: true, icon: <Sparkles aria-hidden /> },
  { action: 'retry', label: text('Retry'), needsNote: false, icon: <RotateCcw aria-hidden /> },
]

/**
 * Made once outside the component, so the ref keeps its identity between renders. React would
 * detach and attach a ref that is new each time.
 */
const passFocusToCard = passFocusOn('li')

/** What the service lets a person decide about a deliverable. */
export function ReviewActions({
  deliverable,
  note,
  onAction,
  onOpenAdvanced,
  hasIcons = false,
  ...pending
}: ReviewControls & { deliverable: ProductionReviewItem; hasIcons?: boolean }) {
  const copy = useStudioCopy()
  // pending is whatever the props hold besides the named ones, so a field added to PendingReview
  // reaches this check without a change here.
  const isPending = isReviewItemPending(deliverable, pending)
  const { available_actions: available } = deliverable
  return (
    <div className="flex flex-wrap gap-1.5">
      {available.includes('approve') && (
        <StudioButton
          variant="primary"
          size="sm"
          disabled={isPending}
          onClick={onFirstPress(() => onAction(deliverable, 'approve'))}
        >
          {hasIcons && <CircleCheck aria-hidden />}
          {approveButtonLabel(deliverable)}
        </StudioButton>
      )}
      {further
        .filter(({ action }) => available.includes(action))
        .map(({ action, label, needsNote, icon }) => (
          <StudioButton
            key={action}
            ref={passFocusToCard}
            size="sm"
            disabled={isPending || (needsNote && note.trim() === '')}
            onClick={onFirstPress(() => onAction(deliverable, action))}
          >
            {hasIcons && icon}
            {copy(label)}
          </StudioButton>
        ))}
      <StudioButton variant="ghost" size="sm" onClick={() => onOpenAdvanced(actionTaskOf(deliverable))}>
        {copy('Advanced details')}
      </StudioButton>
    </div>
  )
}
