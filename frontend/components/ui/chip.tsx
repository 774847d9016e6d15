/*
 * Renders pill-shaped options that are either on or off. The chip keeps no state of its own: the
 * caller passes in whether it is selected and changes that in its click handler.
 */
import type { ComponentProps, ReactNode } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { SteadyButton } from './steady-button'

/** An option that is on, whatever its shape. */
export const optionOnClass = 'bg-surface-1 text-ink shadow-raised inset-ring-ink/25 dark:bg-surface-3'

/**
 * Tells assistive technology its state through aria-pressed. When off it keeps a transparent ring,
 * so only the ring's colour changes, not its width.
 */
export function ChipButton({
  label,
  selected,
  className,
  ...attributes
}: ComponentProps<'button'> & { label: ReactNode; selected: boolean }) {
  return (
    <SteadyButton
      type="button"
      aria-pressed={selected}
      className={cn(
        'inline-flex h-7 shrink-0 items-center gap-1.5 rounded-full px-3 text-ui-12 font-medium whitespace-nowrap',
        'inset-ring transition-colors duration-150 disabled:pointer-events-none disabled:opacity-45 motion-reduce:transition-none',
        "[&_svg]:shrink-0 [&_svg:not([class*='size-'])]:size-3.5",
        selected
          ? optionOnClass
          : 'bg-ink/5 text-ink-2 inset-ring-transparent hover:bg-ink/10 hover:text-ink',
        className,
      )}
      {...attributes}
    >
      {label}
    </SteadyButton>
  )
}

/** A chip that switches a filter on and off. */
export function FilterChip({
  active,
  icon,
  label,
  onClick,
}: {
  active: boolean
  icon?: ReactNode
  label: string
  onClick: () => void
}) {
  // Icon and text go in together as the label, which lets the chip's gap and icon size apply to
  // both.
  return (
    <ChipButton
      selected={active}
      onClick={onClick}
      label={
        <>
          {icon}
          {label}
        </>
      }
    />
  )
}
