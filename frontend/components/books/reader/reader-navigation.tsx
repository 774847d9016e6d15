/*
 * Draws the bar that turns pages and changes the zoom in the reader. It keeps no state: the
 * numbers and flags come in as props, and a press only calls back, after which the caller passes
 * new values. The position is a polite live region, so that a screen reader reads out the new page
 * after a turn.
 */
import { ChevronLeft, ChevronRight, ZoomIn, ZoomOut } from 'lucide-react'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface ReaderNavigationProps {
  /** The unit that is shown, from 1. */
  number: number
  count: number
  /**
   * Taken as given and not compared with number and count, so the caller has to keep the four in
   * agreement. They disable the buttons at either end.
   */
  isFirst: boolean
  isLast: boolean
  previous: () => void
  next: () => void
  /**
   * A factor, not a percentage: 0.756 is shown as 76%. While it is undefined, the button reads
   * Fit.
   */
  zoom?: number
  /**
   * Only the direction is passed on; how far a step goes and where zooming ends is up to the
   * caller.
   */
  onZoomStep: (direction: 'in' | 'out') => void
  onFit: () => void
}

export function ReaderNavigation({
  number,
  count,
  isFirst,
  isLast,
  previous,
  next,
  zoom,
  onZoomStep,
  onFit,
}: ReaderNavigationProps) {
  const copy = useStudioCopy()
  return (
    <nav
      aria-label={copy('Reader navigation')}
      className="flex h-14 shrink-0 items-center justify-center gap-1 text-ui-13 tabular-nums"
    >
      <ActionClusterButton title={copy('Previous page')} disabled={isFirst} onClick={previous}>
        <ChevronLeft aria-hidden />
      </ActionClusterButton>
      <output aria-live="polite" className="min-w-16 text-center text-ink-2">
        {number} / {count}
      </output>
      <ActionClusterButton title={copy('Next page')} disabled={isLast} onClick={next}>
        <ChevronRight aria-hidden />
      </ActionClusterButton>
      <span aria-hidden className="mx-2 h-4 w-px bg-hairline" />
      <ActionClusterButton title={copy('Zoom out')} onClick={() => onZoomStep('out')}>
        <ZoomOut aria-hidden />
      </ActionClusterButton>
      <StudioButton
        size="sm"
        variant="ghost"
        aria-label={copy('Fit page to view')}
        onClick={onFit}
        className="min-w-16"
      >
        {zoom === undefined ? copy('Fit') : `${Math.round(zoom * 100)}%`}
      </StudioButton>
      <ActionClusterButton title={copy('Zoom in')} onClick={() => onZoomStep('in')}>
        <ZoomIn aria-hidden />
      </ActionClusterButton>
    </nav>
  )
}
