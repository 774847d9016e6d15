/*
 * A text area bound to one named text of a node. It keeps no copy: the value is read from the
 * node's data, and each change is patched back under the same name.
 */
import { noBackgroundShortcuts } from '@/frontend/components/ui/background-shortcuts'
import { Textarea } from '@/frontend/components/ui/textarea'
import { cn } from '@/frontend/lib/styling/cn'
import { textSetting } from '@/frontend/lib/workflows/setting-readers'
import type { PatchNode } from '@/frontend/lib/workflows/use-node-settings'
import type { WorkflowNodeData } from '@/frontend/lib/workflows/workflow-graph'

interface NodeTextBoxProps {
  /** Which of the node's texts it holds. */
  field?: string
  id?: string
  /** For one that has no label beside it. */
  label?: string
  placeholder: string
  data: WorkflowNodeData
  patch: PatchNode
  autoFocus?: boolean
  className?: string
}

/**
 * Without a field it edits prompt; with "lyrics" a change patches { lyrics: … } and leaves the
 * prompt alone.
 */
export function NodeTextBox({
  field = 'prompt',
  label,
  data,
  patch,
  className,
  ...attributes
}: NodeTextBoxProps) {
  return (
    <Textarea
      aria-label={label}
      value={textSetting(data, field)}
      onChange={(event) => patch({ [field]: event.target.value })}
      className={cn('resize-y', className)}
      {...noBackgroundShortcuts}
      {...attributes}
    />
  )
}
