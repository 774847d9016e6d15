/*
 * Draws a layout choice as a toggle button around its picture. It keeps no state: the parent says
 * whether it is selected, and the label names it for the tooltip and for screen readers.
 */
import type { ReactNode } from 'react'
import { cn } from '@/frontend/lib/styling/cn'

interface LayoutTileProps {
  label: string
  isSelected: boolean
  onSelect: () => void
  /** Its picture. */
  children: ReactNode
}

export function LayoutTile({ label, isSelected, onSelect, children }: LayoutTileProps) {
  return (
    <button
      type="button"
      title={label}
      aria-label={label}
      aria-pressed={isSelected}
      onClick={onSelect}
      className={cn(
        'w-full rounded-control border border-hairline p-1.5 hover:bg-ink/5',
        isSelected && 'chosen',
      )}
    >
      {children}
    </button>
  )
}
