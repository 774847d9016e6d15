import type { ComponentProps, ReactNode } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { usePageEditorActions } from '@/frontend/lib/books/page-editor/use-page-editor'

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

interface PageToolGroupProps {
  label: string
  /** They also serve the summary that is written in the page's place. */
  keepsSummary?: boolean
  children: ReactNode
}

/** Tools that belong together, with a thin line above all but the first of them. */
export function PageToolGroup({ label, keepsSummary = false, children }: PageToolGroupProps) {
  const { show } = usePageEditorActions()
  return (
    <div
      role="group"
      aria-label={label}
      // Whoever takes up a tool for the page wants to see it again.
      onClick={keepsSummary ? undefined : () => show({ isSummaryOpen: false })}
      className="flex flex-col gap-0.5 not-first:mt-1 not-first:border-t not-first:border-hairline not-first:pt-1"
    >
      {children}
    </div>
  )
}
