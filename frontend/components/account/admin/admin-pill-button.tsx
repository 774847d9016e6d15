/*
 * Wraps the studio's button with the console's own variant names and its look when disabled.
 * Pointer events stay on in that state, since without them neither the cursor nor a title would
 * show.
 */
import type { ComponentProps } from 'react'
import { StudioButton, type StudioButtonLook } from '@/frontend/components/ui/studio-button'
import { cn } from '@/frontend/lib/styling/cn'

/**
 * Checked against the looks the studio's button knows, while the keys stay exact enough to type
 * the variant prop.
 */
const variants = {
  default: 'primary',
  danger: 'danger',
  secondary: 'secondary',
} satisfies Record<string, StudioButtonLook['variant']>

interface AdminPillButtonProps extends ComponentProps<'button'> {
  variant?: keyof typeof variants
}

/** A button of the console. Where it is switched off, the pointer says so. */
export function AdminPillButton({ variant = 'default', className, ...attributes }: AdminPillButtonProps) {
  return (
    <StudioButton
      variant={variants[variant]}
      className={cn('disabled:pointer-events-auto disabled:cursor-not-allowed', className)}
      {...attributes}
    />
  )
}
