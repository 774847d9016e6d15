/*
 * Shows the changes to one proposed shot beside or below the others, under a heading that stays in
 * sight while the rest scrolls. On mounting it may take the focus to that heading, so that a
 * keyboard or screen reader goes on from there. The shot's content is left to
 * `ProposedShotChanges`, which gets all props but `onClose`.
 */
import { X } from 'lucide-react'
import { useEffect, useRef } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { formatShotNumber } from '@/frontend/lib/storyboards/shot-labels'
import { ProposedShotChanges, type ProposedShotProps } from './proposed-shot-changes'

/** One shot of a plan: what it is, what it would be, and why. */
export function ProposedShotDetail({ onClose, ...props }: ProposedShotProps & { onClose: () => void }) {
  const copy = useStudioCopy()
  const { item } = props
  const heading = useRef<HTMLHeadingElement>(null)
  // Runs once, on mounting. The focus moves only if it already lies in the same dialog, and
  // `preventScroll` keeps the sheet from jumping. The heading can take it because of its
  // `tabIndex` of -1.
  useEffect(() => {
    // When the whole sheet comes back, the focus goes to where it was left.
    const isChosenHere = heading.current?.closest('[role="dialog"]')?.contains(document.activeElement)
    if (isChosenHere) heading.current?.focus({ preventScroll: true })
  }, [])
  // The formatter gets one less than the position: position 3 goes in as 2.
  const number = formatShotNumber(item.position - 1)
  return (
    <aside
      aria-label={copy('Shot {0} changes', number)}
      className="overflow-y-auto overscroll-contain lg:border-l lg:border-hairline lg:pb-6 lg:pl-6"
    >
      <header className="sticky top-0 z-10 flex items-center justify-between gap-3 bg-surface-1 pb-3">
        <h3 ref={heading} tabIndex={-1} className="text-ui-15 font-semibold outline-none">
          {copy('Shot {0}', number)}
        </h3>
        <StudioButton
          size="sm"
          variant="ghost"
          iconOnly
          aria-label={copy('Back to proposed shots')}
          title={copy('Back to proposed shots')}
          onClick={onClose}
        >
          <X aria-hidden />
        </StudioButton>
      </header>
      <ProposedShotChanges {...props} />
    </aside>
  )
}
