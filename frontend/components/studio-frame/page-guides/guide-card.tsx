/*
 * Draws one step of a page guide as a fixed card with its text, an optional link and the buttons
 * to skip, go back or go on. It doesn't keep track of the step: onMove asks the parent for the
 * next or previous one, and onDismiss ends the guide. With a target the card takes the position
 * and width it is given. Without one it stands in the middle of the window and adds a hint on how
 * to bring the control into view.
 */
import { ArrowUpRight, X } from 'lucide-react'
import type { ComponentProps } from 'react'
import { Button, buttonVariants } from '@/frontend/components/ui/button'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { PageGuideStep } from '@/frontend/lib/studio-frame/guides/page-guide'
import { cn } from '@/frontend/lib/styling/cn'
import type { GuideCardPlace } from './guide-placement'

/**
 * Exported so that the props passed as dialog can refer to the heading; the card itself sets no
 * label.
 */
export const guideTitleId = 'studio-tour-title'
/**
 * Covers the step's body and the note on its target, but not the hint for a missing target, which
 * stands outside this element.
 */
const bodyId = 'studio-tour-body'

export function GuideCard({
  step: { title, body, primaryHref, primaryLabel },
  number,
  count,
  target,
  dialog,
  onMove,
  onDismiss,
}: {
  /**
   * Its texts go through copy() only here, so they must arrive untranslated. The link needs both
   * primaryHref and primaryLabel, while the wording of the hint goes by primaryHref alone.
   */
  step: PageGuideStep
  /**
   * Counts from 1, not 0: Back is disabled at 1, and the guide is at its end when this equals
   * count.
   */
  number: number
  count: number
  /** What the step explains; nothing while it can't be seen. */
  target: { card: GuideCardPlace; note?: string } | undefined
  /** What makes the card modal. */
  dialog: ComponentProps<'div'>
  /**
   * As Back is disabled on the first step and the last one dismisses, a move can't leave the guide
   * while number is between 1 and count.
   */
  onMove: (steps: 1 | -1) => void
  /**
   * Called by the close button, Skip and Done, and also by the link, so following it ends the
   * guide.
   */
  onDismiss: () => void
}) {
  const copy = useStudioCopy()
  // With a count of 5, step 4 shows Next and calls onMove(1); step 5 shows Done and calls
  // onDismiss.
  const isLast = number === count

  // dialog is spread first, so what follows wins: a className or style in it would be replaced,
  // the style even when there is no target.
  return (
    <div
      {...dialog}
      aria-describedby={bodyId}
      data-ws-root=""
      data-studio-tour="card"
      style={target && { left: target.card.left, top: target.card.top, width: target.card.width }}
      className={cn(
        'fixed z-730 flex max-h-[calc(100dvh-2rem)] flex-col rounded-sheet border border-hairline bg-popover p-5 text-ui-13 text-ink shadow-floating outline-none animate-ws-arrive motion-reduce:animate-none',
        !target && 'inset-0 m-auto size-fit w-[min(24rem,100%-2rem)]',
      )}
    >
      <div className="flex items-center justify-between text-ui-12 text-ink-2">
        {copy('Guide {0} of {1}', number, count)}
        <StudioButton
          variant="ghost"
          size="sm"
          iconOnly
          aria-label={copy('Close guide')}
          onClick={onDismiss}
          className="-my-1.5 -mr-2"
        >
          <X />
        </StudioButton>
      </div>
      {/* In a low window only the text scrolls. */}
      <div className="-mx-5 min-h-0 overflow-y-auto overscroll-contain px-5 pb-1">
        <h2 id={guideTitleId} className="mt-2 text-ui-18">
          {copy(title)}
        </h2>
        <div id={bodyId} className="mt-2 space-y-2 text-ui-15 text-pretty text-ink-2">
          <p>{copy(body)}</p>
          {target?.note && <p>{copy(target.note)}</p>}
        </div>
        {!target && (
          <p className="mt-3 text-pretty text-ink-2">
            {copy(
              primaryHref
                ? 'Open the relevant panel or close another dialog to see this control. You can also follow the illustrated guide below.'
                : 'Open the relevant panel or close another dialog to see this control.',
            )}
          </p>
        )}
        {primaryHref && primaryLabel && (
          <Link
            href={primaryHref}
            onClick={onDismiss}
            className={buttonVariants({ variant: 'outline', size: 'sm', className: 'mt-4 self-start' })}
          >
            {copy(primaryLabel)}
            <ArrowUpRight aria-hidden />
          </Link>
        )}
      </div>
      <div className="mt-4 flex items-center gap-2">
        <Button variant="ghost" size="sm" onClick={onDismiss} className="mr-auto -ml-3.5">
          {copy('Skip')}
        </Button>
        <Button variant="outline" size="sm" disabled={number === 1} onClick={() => onMove(-1)}>
          {copy('Back')}
        </Button>
        <Button size="sm" onClick={isLast ? onDismiss : () => onMove(1)}>
          {copy(isLast ? 'Done' : 'Next')}
        </Button>
      </div>
    </div>
  )
}
