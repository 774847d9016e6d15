/*
 * Renders the way back from a run in one of two forms: a button where the caller can swap the view
 * itself, otherwise a link to the page of runs. Both hand the actual leaving to onLeave as a
 * callback, so a caller can hold it back until a question is answered.
 */
import { ChevronLeft } from 'lucide-react'
import { besideTitleClass } from '@/frontend/components/ui/page-header'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link, staysInWindow, useRouter } from '@/frontend/lib/navigation/navigation'

interface BackToRunsProps {
  /** The page of all runs. */
  runsHref: string
  /** Shows all runs in place of their page. */
  onBack?: () => void
  /** Asked before the run is left; the answer may come later. */
  onLeave?: (leave: () => void) => void
}

/**
 * Without an onLeave, the default calls leave at once.
 */
export function BackToRuns({ runsHref, onBack, onLeave = (leave) => leave() }: BackToRunsProps) {
  const copy = useStudioCopy()
  const router = useRouter()
  const label = onBack ? copy('All runs') : copy('Production workspace')
  return (
    <Tooltip label={label}>
      {onBack ? (
        <StudioButton
          variant="ghost"
          size="sm"
          iconOnly
          aria-label={label}
          className={besideTitleClass}
          onClick={() => onLeave(onBack)}
        >
          <ChevronLeft aria-hidden />
        </StudioButton>
      ) : (
        <Link
          href={runsHref}
          aria-label={label}
          className={studioButtonVariants({
            variant: 'ghost',
            size: 'sm',
            iconOnly: true,
            className: besideTitleClass,
          })}
          onClick={(event) => {
            // Here the browser follows the link by itself, and onLeave isn't asked.
            if (!staysInWindow(event)) return
            // Otherwise the link would navigate before onLeave has answered.
            event.preventDefault()
            onLeave(() => router.push(runsHref))
          }}
        >
          <ChevronLeft aria-hidden />
        </Link>
      )}
    </Tooltip>
  )
}
