import type { ReactNode } from 'react'
import { FloatingPanel, floatingPanelBodyClass } from '@/frontend/components/ui/floating-panel'
import { useLayoutEditor } from './layout-editor'

interface LayoutPanelFrameProps {
  name: string
  /** What it is called on the button that closes it. */
  closeLabel: string
  title: ReactNode
  /** Stands small beside the title. */
  detail?: ReactNode
  children: ReactNode
}

/** Lies over the layout, at one side. */
export function LayoutPanelFrame({ children, ...panel }: LayoutPanelFrameProps) {
  const { showPanel } = useLayoutEditor()
  return (
    <FloatingPanel {...panel} onClose={() => showPanel()} className="max-h-full w-72 shrink-0">
      <div className={floatingPanelBodyClass}>{children}</div>
    </FloatingPanel>
  )
}
