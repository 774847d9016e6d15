/*
 * Frames whatever is open beside the set: the name, hint and body go to a floating panel, whose
 * element is handed to `useStepAside` with the viewer and the subject. That hook may set
 * `data-right` on the element, and the class name here turns the mark into the other side.
 */
import { type ReactNode, useRef } from 'react'
import { FloatingPanel, floatingPanelBodyClass } from '@/frontend/components/ui/floating-panel'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useSplatStage } from '../splat-stage'
import { type PanelSubject, useStepAside } from './use-step-aside'

interface StagePanelProps {
  name: string
  /** What the button that closes it is called. None: it has a way back instead. */
  closeLabel?: string
  hint?: string
  subject?: PanelSubject
  children: ReactNode
}

/**
 * With no models to count, both sides hide equally little, so a panel without a subject stays
 * where it opened.
 */
const noSubject: PanelSubject = { models: [], moment: undefined }

/** Lies over the set, at one side. */
export function StagePanelFrame({ name, closeLabel, hint, subject = noSubject, children }: StagePanelProps) {
  const copy = useStudioCopy()
  const { view, showPanel } = useSplatStage()
  const panel = useRef<HTMLElement>(null)
  useStepAside(panel, view, subject)
  return (
    <FloatingPanel
      ref={panel}
      name={name}
      title={closeLabel && copy(name)}
      closeLabel={closeLabel}
      onClose={() => showPanel()}
      className="min-h-0 w-80 max-w-full data-right:self-end"
    >
      {hint && <p className="-mt-1 px-4 pb-3 text-ui-12 text-ink-2">{hint}</p>}
      <div className={floatingPanelBodyClass}>{children}</div>
    </FloatingPanel>
  )
}
