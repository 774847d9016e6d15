/*
 * Draws the bar above a script: the way back, the title with its save state, the caller's buttons
 * and a button for focus mode. The header keeps no state of its own. `status` goes on to
 * `SaveStatusLine`, which turns it into an icon, a colour and a label. Fixed words pass through
 * `copy`, while `title` and `backLabel` appear as given, so the caller has to word them.
 */
import { Check, ChevronLeft, CircleDashed, Maximize2, ScrollText } from 'lucide-react'
import type { ReactNode } from 'react'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { saveStatusLabels, type WriterSaveStatus } from '@/frontend/lib/scripts/script-status'
import { cn } from '@/frontend/lib/styling/cn'

interface WriterHeaderProps {
  title: string
  status: WriterSaveStatus
  backHref: string
  /** Where the way back leads, for those who don't see the page. */
  backLabel: string
  /**
   * Without it, the button for focus mode isn't drawn. The header calls it on a click only.
   */
  onFocus?: () => void
  /** Buttons between the title and the one for focus mode. */
  children?: ReactNode
}

/** The bar over a script: what is being written, whether it is safe, and what can be done with it. */
export function WriterHeader({ title, status, backHref, backLabel, onFocus, children }: WriterHeaderProps) {
  const copy = useStudioCopy()
  return (
    <header className="flex flex-wrap items-center gap-x-3 gap-y-2 border-b border-hairline pb-3">
      <div className="flex min-w-0 flex-1 basis-56 items-center gap-2">
        <Link
          href={backHref}
          aria-label={backLabel}
          title={copy('Back to Script')}
          className={studioButtonVariants({ variant: 'ghost', size: 'sm', iconOnly: true })}
        >
          <ChevronLeft aria-hidden />
        </Link>
        <ScrollText aria-hidden className="size-4 shrink-0 text-ink-2" />
        <div className="min-w-0">
          <h1 className="truncate text-ui-15 font-semibold">{title}</h1>
          <SaveStatusLine status={status} />
        </div>
      </div>
      <div className="flex items-center gap-2">
        {children}
        {onFocus && (
          <StudioButton
            variant="ghost"
            iconOnly
            aria-label={copy('Focus on the script')}
            title={copy('Focus on the script (F)')}
            onClick={onFocus}
          >
            <Maximize2 aria-hidden />
          </StudioButton>
        )}
      </div>
    </header>
  )
}

/**
 * The `status` role makes this a live region, so a changed label is announced. The icon is hidden
 * from screen readers, which leaves the label to carry the state in words.
 */
function SaveStatusLine({ status }: { status: WriterSaveStatus }) {
  const copy = useStudioCopy()
  const isWorking = status === 'saving' || status === 'loading'
  // An error shares the dashed circle with the unfinished states. It differs by standing still, by
  // its colour and by its label.
  const Icon = status === 'saved' ? Check : CircleDashed
  return (
    <p
      role="status"
      className={cn('flex items-center gap-1 text-ui-12', status === 'error' ? 'text-fault' : 'text-ink-2')}
    >
      <Icon aria-hidden className={cn('size-3', isWorking && 'animate-spin motion-reduce:animate-none')} />
      {copy(saveStatusLabels[status])}
    </p>
  )
}
