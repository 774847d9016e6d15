/*
 * Wraps the changes of one Shot in a side panel with a sticky header and a button that leads back
 * to the list. When it mounts inside a dialog it moves the keyboard focus to its heading, and when
 * it unmounts it tries to give the focus back. The contents come from ProposedShotChanges, which
 * gets all props except onClose.
 */
import { ChevronLeft } from 'lucide-react'
import { useEffect, useRef } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { formatShotNumber } from '@/frontend/lib/films/shots/shot-labels'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ProposedShotChanges, type ProposedShotProps } from './proposed-shot-changes'

/** One shot of a plan: what it is, what it would be, and why. */
export function ProposedShotDetail({ onClose, ...props }: ProposedShotProps & { onClose: () => void }) {
  const copy = useStudioCopy()
  const { item } = props
  const heading = useRef<HTMLHeadingElement>(null)
  // The empty dependency list ties this to mounting and unmounting. If another item arrives while
  // the panel stays mounted, the focus isn't moved again.
  useEffect(() => {
    // Has to be read before the heading takes the focus, or the element to return to would be
    // lost.
    const card = document.activeElement as HTMLElement | null
    // When the whole sheet comes back, the focus goes to where it was left.
    if (!heading.current?.closest('[role="dialog"]')?.contains(card)) return undefined
    // The heading can take this focus because of its tabIndex of -1, which also keeps it out of
    // the Tab order. preventScroll stops the browser from scrolling it into view.
    heading.current.focus({ preventScroll: true })
    return () => {
      // The browser drops the focus to the body when the focused element is removed. If the focus
      // is on some other element by then, it is left there.
      if (document.activeElement === document.body) card?.focus()
    }
  }, [])
  const number = formatShotNumber(item.position - 1)
  return (
    <aside
      aria-label={copy('Shot {0} changes', number)}
      className="overflow-y-auto overscroll-contain lg:border-l lg:border-hairline lg:pb-6 lg:pl-6"
    >
      <header className="sticky top-0 z-10 -ml-2 flex items-center gap-1 bg-surface-1 pb-3">
        <StudioButton
          size="sm"
          variant="ghost"
          iconOnly
          aria-label={copy('Back to proposed shots')}
          title={copy('Back to proposed shots')}
          onClick={onClose}
        >
          <ChevronLeft aria-hidden />
        </StudioButton>
        <h3 ref={heading} tabIndex={-1} className="text-ui-15 font-semibold outline-none">
          {copy('Shot {0}', number)}
        </h3>
      </header>
      <ProposedShotChanges {...props} />
    </aside>
  )
}
