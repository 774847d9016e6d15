/*
 * Draws a rounded box with a border and a shadow around the children it is given, and changes the
 * border while something inside has the focus.
 */
import type { ReactNode } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

interface ComposerBacklightProps {
  /** Ravo works or listens. */
  active: boolean
  /**
   * In pixels, as React reads a bare number in an inline style.
   */
  borderRadius: number
  className?: string
  children: ReactNode
}

/** The frame of the composer. */
export function ComposerBacklight({ borderRadius, className, children }: ComposerBacklightProps) {
  return (
    <div
      style={{ borderRadius }}
      className={cn(
        'border border-hairline bg-surface-1 shadow-raised focus-within:border-ink/25 dark:bg-surface-2',
        className,
      )}
    >
      {children}
    </div>
  )
}
