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
  pressed,
  onClick,
}: {
  icon: ReactNode
  label: string
  disabled?: boolean
  /** A tip; for a disabled button, why it is. */
  title?: string
  /** For what is on or off. */
  pressed?: boolean
  onClick: () => void
}) {
  // A button that can't be reached at all couldn't say why.
  const explains = disabled && Boolean(title)
  return (
    <Tooltip label={title} disabled={!title}>
      <StudioButton
        variant="ghost"
        size="sm"
        pressed={pressed}
        disabled={disabled && !explains}
        aria-disabled={explains || undefined}
        onClick={explains ? undefined : onClick}
        className="disabled:pointer-events-auto disabled:cursor-default disabled:hover:bg-transparent"
      >
        {icon}
        {label}
      </StudioButton>
    </Tooltip>
  )
}
