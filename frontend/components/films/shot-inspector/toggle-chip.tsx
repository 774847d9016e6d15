/*
 * Draws a button whose colours and aria-pressed follow the pressed value from its parent; it
 * doesn't switch itself. The caller's classes are merged after its own, while other attributes are
 * spread last and so replace the defaults, type included.
 */
import type { ComponentProps } from 'react'
import { SteadyButton } from '@/frontend/components/ui/steady-button'
import { cn } from '@/frontend/lib/styling/cn'

/** One of a few words to choose from, in the Direct panels. */
export function ToggleChip({
  pressed,
  className,
  ...attributes
}: ComponentProps<'button'> & { pressed: boolean }) {
  return (
    <SteadyButton
      type="button"
      aria-pressed={pressed}
      className={cn(
        'h-7.5 shrink-0 rounded-full px-3 text-ui-12 whitespace-nowrap transition-colors duration-150 motion-reduce:transition-none',
        'disabled:opacity-45',
        pressed
          ? 'bg-action font-semibold text-action-foreground'
          : 'bg-ink/8 font-medium text-ink-2 hover:bg-ink/14 hover:text-ink',
        className,
      )}
      {...attributes}
    />
  )
}
