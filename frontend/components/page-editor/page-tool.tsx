import type { ComponentProps, ReactNode } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'

interface PageToolProps extends Omit<ComponentProps<typeof StudioButton>, 'children'> {
  label: string
  /** Where it says more than the name. */
  tooltip?: string
  icon: ReactNode
}

/** One button of the tools bar. */
export function PageTool({ label, tooltip = label, icon, ...attributes }: PageToolProps) {
  return (
    <Tooltip label={tooltip} side="right" delay={250}>
      <StudioButton variant="ghost" size="sm" iconOnly aria-label={label} {...attributes}>
        {icon}
      </StudioButton>
    </Tooltip>
  )
}

/** Tools that belong together, with a thin line above all but the first of them. */
export function PageToolGroup({ label, children }: { label: string; children: ReactNode }) {
  return (
    <div
      role="group"
      aria-label={label}
      className="flex flex-col gap-0.5 not-first:mt-1 not-first:border-t not-first:border-hairline not-first:pt-1"
    >
      {children}
    </div>
  )
}
