/*
 * Gives buttons their look and their behaviour. studioButtonVariants turns variant, size and state
 * into classes, and can be used without the button; StudioButton puts these on a SteadyButton,
 * which handles focus and presses while it is disabled.
 */
import type { ComponentProps } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { SteadyButton } from './steady-button'

/**
 * Kept apart because a pressed secondary button looks the same.
 */
const primary = 'bg-action font-semibold text-action-foreground hover:bg-action/90 active:bg-action/80'

const variants = {
  primary,
  secondary: 'bg-ink/8 text-ink hover:bg-ink/14 active:bg-ink/18',
  ghost: 'text-ink-2 hover:bg-ink/7 hover:text-ink active:bg-ink/12',
  glass: 'bg-glass text-white backdrop-blur-md hover:bg-black/70 active:bg-black/80',
  danger: 'bg-fault/15 text-fault hover:bg-fault/25 active:bg-fault/30',
}

/**
 * A variant that is not listed here, such as danger, looks the same pressed or not; only
 * aria-pressed tells.
 */
const pressedVariants: Partial<Record<keyof typeof variants, string>> = {
  secondary: primary,
  ghost: 'bg-ink/10 text-ink',
}

const sizes = {
  sm: 'h-7.5 px-3 text-ui-13',
  md: 'h-9 px-4 text-ui-13',
  lg: 'h-11 px-6 text-ui-15',
}

/**
 * Each width equals the height of the same size, as with h-9 and w-9, so that full rounding gives
 * a circle.
 */
const iconOnlySizes = { sm: 'w-7.5', md: 'w-9', lg: 'w-11' }

export interface StudioButtonLook {
  variant?: keyof typeof variants
  size?: keyof typeof sizes
  iconOnly?: boolean
  /**
   * Left undefined, the button has no aria-pressed at all. With false it is announced as a toggle
   * that is off.
   */
  pressed?: boolean
  className?: string
}

/** The classes of a Studio button, also for links and other elements that look like one. */
export function studioButtonVariants({
  variant = 'secondary',
  size = 'md',
  iconOnly = false,
  pressed = false,
  className,
}: StudioButtonLook = {}) {
  return cn(
    'inline-flex shrink-0 items-center justify-center gap-2 rounded-full font-medium whitespace-nowrap select-none',
    'transition-colors duration-150 motion-reduce:transition-none',
    'disabled:pointer-events-none disabled:opacity-45',
    "[&_svg]:shrink-0 [&_svg:not([class*='size-'])]:size-4",
    variants[variant],
    pressed && pressedVariants[variant],
    sizes[size],
    iconOnly && iconOnlySizes[size],
    className,
    // An icon stays in the middle of its circle, whatever padding a caller adds.
    iconOnly && 'p-0!',
  )
}

export function StudioButton({
  variant,
  size,
  iconOnly,
  pressed,
  type = 'button',
  className,
  ...attributes
}: StudioButtonLook & ComponentProps<'button'>) {
  // In a form, a button without a type submits. With the default of StudioButton, a caller has to
  // ask for that with type submit.
  return (
    <SteadyButton
      type={type}
      aria-pressed={pressed}
      className={studioButtonVariants({ variant, size, iconOnly, pressed, className })}
      {...attributes}
    />
  )
}
