import type { ReactNode } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'

interface PanelSwitchProps {
  label: string
  /** Only for what is on or off; other buttons say what they do next. */
  pressed?: boolean
  disabled?: boolean
  onClick?: () => void
  children: ReactNode
}

/** A small button that shows only its icon. */
export function PanelSwitch({ label, ...button }: PanelSwitchProps) {
  return (
    <Tooltip label={label}>
      <StudioButton variant="ghost" size="sm" iconOnly aria-label={label} {...button} />
    </Tooltip>
  )
}
