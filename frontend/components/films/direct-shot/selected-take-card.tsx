/*
 * Shows the selected Take as a card that folds. The header button reports the wish to open or
 * close through onOpenChange, and the parent's open prop decides what is drawn. While closed, the
 * header carries a short verdict; while open, TakeDetails and the buttons for review, approval and
 * comparison take its place.
 */
import { ChevronDown } from 'lucide-react'
import { useId } from 'react'
import { Card } from '@/frontend/components/ui/card'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { ShotMedia } from '@/frontend/lib/films/shots/shot'
import type { ShotTake } from '@/frontend/lib/films/shots/shot-takes'
import type { MediaAssetView } from '@/frontend/lib/films/takes/media-asset-view'
import { canApproveTake } from '@/frontend/lib/films/takes/take-approval'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { TakeDetails } from './take-details'

interface SelectedTakeCardProps {
  /**
   * The media must be there: the card reads its status without checking, so a caller has to rule
   * out a Take without media first.
   */
  take: ShotTake & { media: ShotMedia }
  view: MediaAssetView | undefined
  open: boolean
  onOpenChange: (isOpen: boolean) => void
  onReview?: () => void
  /**
   * Called without the Take, so the parent must know which one the card shows.
   */
  onApprove: () => void
  /** Missing while there is nothing to compare with. */
  onCompare?: () => void
}

/** The Take on the stage, as a card of the Direct sheet. */
export function SelectedTakeCard({
  take,
  view,
  open,
  onOpenChange,
  onReview,
  onApprove,
  onCompare,
}: SelectedTakeCardProps) {
  const copy = useStudioCopy()
  // Ties the header button to the body through aria-controls. The attribute is set only while
  // open, because the body with this id isn't in the document otherwise.
  const id = useId()
  const { status, quality_review } = take.media
  const isApproved = status === 'approved'
  // The verdict in the closed header, unless the quality review asks for changes: that decision
  // goes first there. The Approve button looks at isApproved alone, and stays visible but disabled
  // when canApproveTake refuses.
  const state = isApproved ? copy('Approved') : copy('In review')
  return (
    <Card data-inspector-card="take">
      <button
        type="button"
        aria-expanded={open}
        aria-controls={open ? id : undefined}
        onClick={() => onOpenChange(!open)}
        className="flex w-full items-center gap-2.5 rounded-surface px-4 py-3 text-left"
      >
        <span className="flex-1 text-ui-13 font-semibold">{copy('Selected Take')}</span>
        {!open && (
          <span className="text-ui-12 text-ink-2">
            {quality_review?.decision === 'needs_changes' ? copy('Needs changes') : state}
          </span>
        )}
        <ChevronDown
          aria-hidden
          className={cn(
            'size-4 text-ink-2 transition-transform duration-150 motion-reduce:transition-none',
            open && 'rotate-180',
          )}
        />
      </button>
      {open && (
        <div id={id} className="flex flex-col gap-4 px-4 pt-1 pb-4">
          <TakeDetails take={take} resolved={view} />
          <div className="flex flex-wrap gap-2">
            {onReview && <StudioButton onClick={onReview}>{copy('Review Take')}</StudioButton>}
            <StudioButton disabled={!canApproveTake(take)} onClick={onApprove}>
              {isApproved ? copy('Approved') : copy('Approve Take')}
            </StudioButton>
            <StudioButton disabled={!onCompare} onClick={onCompare}>
              {copy('Compare Takes')}
            </StudioButton>
          </div>
        </div>
      )}
    </Card>
  )
}
