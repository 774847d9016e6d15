import { isBesidePage, isEditableTarget } from '@/frontend/components/shortcuts/should-handle-shortcut'
import { useEscapeLayer } from '@/frontend/components/ui/escape-layer'
import { useSplatStage } from './splat-stage'

/** Leads back step by step: out of a field, then out of what was begun or opened, then away from the selected model. */
export function StageEscape() {
  const { root, task, cancelTask, panel, showPanel, ai, select } = useSplatStage()
  useEscapeLayer(root, () => {
    const { activeElement } = document
    if (isBesidePage(activeElement)) return
    if (isEditableTarget(activeElement) && root.current?.contains(activeElement)) root.current.focus()
    else if (task) cancelTask()
    else if (panel) showPanel()
    else if (ai.preview) ai.dismiss()
    else select()
  })
  return null
}
