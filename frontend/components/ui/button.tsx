/*
 * Offers form buttons by translating their variant names into the looks of the studio button. The
 * class function stands on its own, so that a link can wear the same look as the component.
 */
import type { ComponentProps } from 'react'
import { cn } from '@/frontend/lib/styling/cn'
import { SteadyButton } from './steady-button'
import { studioButtonVariants, type StudioButtonLook } from './studio-button'

/** The looks of `StudioButton` under the names that forms use. */
const variants = {
  default: 'primary',
  destructive: 'danger',
  outline: 'secondary',
  secondary: 'secondary',
  ghost: 'ghost',
  link: 'ghost',
} satisfies Record<string, StudioButtonLook['variant']>

const sizes = {
  default: 'h-10',
  sm: 'h-9 px-3.5',
  lg: 'h-11 px-6',
  icon: 'size-10 p-0',
}

export interface ButtonLook {
  variant?: keyof typeof variants
  size?: keyof typeof sizes
  className?: string
}

/**
 * The empty default allows a call without arguments. A link starts as a ghost, then gets an
 * underline and loses the ghost's backgrounds.
 */
export function buttonVariants({ variant = 'default', size = 'default', className }: ButtonLook = {}) {
  return studioButtonVariants({
    variant: variants[variant],
    className: cn(
      'font-medium',
      sizes[size],
      variant === 'link' &&
        'text-ink underline underline-offset-4 hover:bg-transparent active:bg-transparent',
      className,
    ),
  })
}

export function Button({ variant, size, className, ...attributes }: ButtonLook & ComponentProps<'button'>) {
  // Variant, size and className are used up here; the rest goes to the button untouched.
  return <SteadyButton className={buttonVariants({ variant, size, className })} {...attributes} />
}
Button.displayName = 'Button'
