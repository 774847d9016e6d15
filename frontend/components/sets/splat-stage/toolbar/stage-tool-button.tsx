import type { ComponentProps } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { cn } from '@/frontend/lib/styling/cn'

interface StageToolButtonProps extends Omit<ComponentProps<typeof StudioButton>, 'variant' | 'size'> {
  active?: boolean
  title: string
  /** Beside an open menu, a tooltip would be in the way. */
  tooltipDisabled?: boolean
}

/** A button that lies on the set: anything can be behind it. */
export function StageToolButton({
  active = false,
  title,
  tooltipDisabled = false,
  iconOnly = true,
  className,
  ...button
}: StageToolButtonProps) {
  const tool = (
    <StudioButton
      variant="ghost"
      size="sm"
      iconOnly={iconOnly}
      aria-label={title}
      title={tooltipDisabled ? title : undefined}
      className={cn(
        'text-white hover:bg-white/15 hover:text-white data-popup-open:bg-white/15',
        active && 'bg-white/20',
        className,
      )}
      {...button}
    />
  )
  if (tooltipDisabled) return tool
  return (
    <Tooltip label={title} disabled={button.disabled}>
      {tool}
    </Tooltip>
  )
}
