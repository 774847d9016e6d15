/*
 * Draws a glass button with an arrow, halfway up the left or right edge of the nearest positioned
 * ancestor. It only reports the press: which medium comes next, and what happens at either end, is
 * up to the caller.
 */
import { ChevronLeft, ChevronRight } from 'lucide-react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { cn } from '@/frontend/lib/styling/cn'

/** Leads from a viewer's edge to the medium before or after the shown one. */
export function TurnButton({
  label,
  direction,
  onClick,
}: {
  /**
   * Both the tooltip and the name for screen readers, as the button shows only an icon.
   */
  label: string
  direction: 'previous' | 'next'
  onClick: () => void
}) {
  const isNext = direction === 'next'
  const Icon = isNext ? ChevronRight : ChevronLeft
  return (
    <Tooltip label={label}>
      <StudioButton
        variant="glass"
        size="lg"
        iconOnly
        aria-label={label}
        onClick={onClick}
        className={cn(
          'absolute top-1/2 -translate-y-1/2 border border-white/15',
          isNext ? 'right-4' : 'left-4',
        )}
      >
        <Icon aria-hidden className="size-5" />
      </StudioButton>
    </Tooltip>
  )
}
