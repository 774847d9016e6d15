import type { ReactNode } from 'react'
import { FloatingPanel, floatingPanelBodyClass } from '@/frontend/components/ui/floating-panel'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useSplatStage } from './splat-stage'

interface StagePanelProps {
  name: string
  /** What the button that closes it is called. None: it has a way back instead. */
  closeLabel?: string
  hint?: string
  children: ReactNode
}

/** Lies over the set, at its side. */
export function StagePanelFrame({ name, closeLabel, hint, children }: StagePanelProps) {
  const copy = useStudioCopy()
  const { showPanel } = useSplatStage()
  return (
    <FloatingPanel
      name={name}
      title={closeLabel && copy(name)}
      closeLabel={closeLabel}
      onClose={() => showPanel()}
      className="min-h-0 w-80 max-w-full"
    >
      {hint && <p className="-mt-1 px-4 pb-3 text-ui-12 text-ink-2">{hint}</p>}
      <div className={floatingPanelBodyClass}>{children}</div>
    </FloatingPanel>
  )
}
