import type { ComponentProps, ReactNode } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { cn } from '@/frontend/lib/styling/cn'

/** Of buttons that lie on the layout: anything can be behind them. */
export const onLayout =
  'text-white hover:bg-white/15 hover:text-white aria-pressed:bg-white/20 aria-pressed:text-white'

/** Buttons that lie on the layout. */
export const LayoutBar = ({ className, ...attributes }: ComponentProps<'div'>) => (
  <div
    className={cn(
      'pointer-events-auto flex items-center gap-0.5 rounded-full border border-hairline bg-glass p-1 backdrop-blur-md',
      className,
    )}
    {...attributes}
  />
)

interface LayoutToolProps {
  icon: ReactNode
  name: string
  /** What the pointer is told, if more than the name. */
  title?: string
  side?: 'right'
  pressed?: boolean
  disabled?: boolean
  onClick: () => void
}

export const LayoutTool = ({ icon, name, title = name, side, ...attributes }: LayoutToolProps) => (
  <Tooltip label={title} side={side}>
    <StudioButton variant="ghost" size="sm" iconOnly className={onLayout} aria-label={name} {...attributes}>
      {icon}
    </StudioButton>
  </Tooltip>
)
