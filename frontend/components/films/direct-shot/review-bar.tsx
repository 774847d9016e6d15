/*
 * Draws the strip over the stage that names what is on show and offers the decisions about it.
 * ReviewBar works out a long and a short text from the subject and hands the callbacks it was
 * given on to TakeButtons, but only for a Take that has media. TakeButtons then picks its buttons
 * from the callbacks that are present and from canApproveTake. Nothing here keeps state: each
 * click goes straight to a callback, and a changed Take comes back through the props.
 */
import { Check, Columns2, Info } from 'lucide-react'
import type { ComponentProps } from 'react'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { ShotTake } from '@/frontend/lib/films/shots/shot-takes'
import type { StageContent } from '@/frontend/lib/films/shots/stage-content'
import { canApproveTake } from '@/frontend/lib/films/takes/take-approval'
import { shotMediaRoleLabel } from '@/frontend/lib/films/takes/take-kinds'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'

export interface TakeActions {
  /**
   * Gets the Take itself, so the handler needn't know which one is on the stage.
   */
  onApprove: (take: ShotTake) => void
  onReview?: () => void
  onViewDetails: () => void
  /** Missing while there is no other Take of this kind. */
  onCompare?: () => void
}

interface ReviewBarProps extends TakeActions {
  /**
   * Only these two kinds fit: a Take brings its own record and number, while an input is described
   * by the label alone.
   */
  subject: Extract<StageContent, { kind: 'take' | 'input' }>
  label: string
  /** The clip on the stage plays. */
  isPlaying: boolean
}

/** What the stage shows, and what is to be decided about it, on the picture itself. */
export function ReviewBar({ subject, label, isPlaying, ...actions }: ReviewBarProps) {
  const copy = useStudioCopy()
  // Undefined for an input, so the optional chains below yield undefined as well: no verdict, no
  // approval and no buttons.
  const take = subject.kind === 'take' ? subject.take : undefined
  const needsChanges = take?.media?.quality_review?.decision === 'needs_changes'
  // The full text, also used as the tooltip. The label "Close-up" becomes "Close-up · Needs
  // changes" when the quality review decided so.
  const said = needsChanges ? `${label} · ${copy('Needs changes')}` : label
  const isApproved = take?.media?.status === 'approved'
  // Stands in for the full text on narrow screens. An approved Take with number 3 gives "Take 3 ·
  // Approved"; otherwise isApproved is false, filter(Boolean) drops it, and "Take 3" remains
  // without a stray separator.
  const short =
    subject.kind === 'take'
      ? [copy('Take {0}', subject.number), isApproved && copy('Approved')].filter(Boolean).join(' · ')
      : label
  return (
    <div
      data-direct-review
      className="pointer-events-none absolute inset-x-2 top-2 z-10 flex items-center gap-1.5 *:pointer-events-auto"
    >
      <p
        role="status"
        title={said}
        className="flex h-7.5 min-w-0 items-center gap-2 rounded-full bg-glass px-3 text-ui-12 text-white backdrop-blur-md"
      >
        {isPlaying && <StatusDot tone="busy" className="bg-white" />}
        <span className="truncate sm:hidden">{short}</span>
        <span className="hidden truncate sm:inline">{isPlaying ? copy('Playing · {0}', said) : said}</span>
      </p>
      {take?.media && (
        <TakeButtons take={take} role={copy(shotMediaRoleLabel(take.media.role))} {...actions} />
      )}
    </div>
  )
}

/**
 * The first three buttons are only transparent until the stage is hovered or focused, so the
 * keyboard can still reach them, and focus makes them visible. Approve doesn't get the quiet
 * classes and stays in sight. The classes need an ancestor marked group/stage.
 */
function TakeButtons({
  take,
  role,
  onApprove,
  onReview,
  onViewDetails,
  onCompare,
}: TakeActions & { take: ShotTake; role: string }) {
  const copy = useStudioCopy()
  // What isn’t needed at every Take waits for the pointer.
  const quiet =
    'opacity-0 group-focus-within/stage:opacity-100 group-hover/stage:opacity-100 pointer-coarse:opacity-100'
  return (
    <div className="ml-auto flex gap-1.5">
      {onReview && (
        <GlassButton aria-label={copy('Review Take')} onClick={onReview} className={quiet}>
          {copy('Review')}
        </GlassButton>
      )}
      {onViewDetails && (
        <GlassButton
          iconOnly
          aria-label={copy('Take details')}
          title={copy('Take details')}
          onClick={onViewDetails}
          className={quiet}
        >
          <Info aria-hidden />
        </GlassButton>
      )}
      {onCompare && (
        <GlassButton
          aria-label={copy('Compare takes')}
          title={`${copy('Compare takes')} (C)`}
          onClick={onCompare}
          className={quiet}
        >
          <Columns2 aria-hidden /> <span className="max-sm:hidden">{copy('Compare')}</span>
        </GlassButton>
      )}
      {canApproveTake(take) && (
        <GlassButton
          aria-label={copy('Approve {0}', role)}
          title={`${copy('Approve {0}', role)} (A)`}
          onClick={() => onApprove(take)}
        >
          <Check aria-hidden /> <span className="sm:hidden">{copy('Approve')}</span>
          <span className="max-sm:hidden">{copy('Approve {0}', role)}</span>
        </GlassButton>
      )}
    </div>
  )
}

/**
 * Takes className out of the attributes so that cn can join it with the gap. The remaining
 * attributes come last, so a caller can still override variant or size.
 */
const GlassButton = ({ className, ...attributes }: ComponentProps<typeof StudioButton>) => (
  <StudioButton variant="glass" size="sm" className={cn('gap-1.5', className)} {...attributes} />
)
