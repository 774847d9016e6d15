/*
 * Provides a labelled toolbar row and the buttons to put in it. The row scrolls sideways when
 * narrow and wraps on large screens.
 */
import type { ReactNode } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'

export function StudioToolbar({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div
      role="toolbar"
      aria-label={label}
      className="flex shrink-0 gap-1 overflow-x-auto [scrollbar-width:none] lg:flex-wrap"
    >
      {children}
    </div>
  )
}

export function StudioToolbarButton({
  icon,
  label,
  disabled = false,
  title,
  onClick,
}: {
  icon: ReactNode
  label: string
  disabled?: boolean
  /**
   * Text for the tooltip. When it is missing or empty the tooltip is switched off and the button
   * works as usual.
   */
  title?: string
  onClick: () => void
}) {
  return (
    <Tooltip label={title} disabled={!title}>
      <StudioButton variant="ghost" size="sm" disabled={disabled} onClick={onClick}>
        {icon}
        {label}
      </StudioButton>
    </Tooltip>
  )
}
