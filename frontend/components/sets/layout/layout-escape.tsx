import type { RefObject } from 'react'
import { isEditableTarget } from '@/frontend/components/shortcuts/should-handle-shortcut'
import { useEscapeLayer } from '@/frontend/components/ui/escape-layer'
import { useLayoutEditor } from './layout-editor'

/** Leads back step by step: out of a field, then out of what is open, then away from the selected object. */
export function LayoutEscape({ within }: { within: RefObject<HTMLElement | null> }) {
  const { panel, showPanel, select, stage } = useLayoutEditor()
  useEscapeLayer(within, () => {
    const { activeElement } = document
    if (isEditableTarget(activeElement) && within.current?.contains(activeElement)) stage.current?.focus()
    else if (panel) showPanel()
    else select()
  })
  return null
}
