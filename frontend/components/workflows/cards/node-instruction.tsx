import { useId, useState } from 'react'
import { Label } from '@/frontend/components/ui/label'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PatchNode } from '@/frontend/lib/workflows/use-node-settings'
import type { WorkflowNodeData } from '@/frontend/lib/workflows/workflow-graph'
import { NodeTextBox } from './node-text-box'

interface InstructionProps {
  data: WorkflowNodeData
  patch: PatchNode
}

/** What a node is told beside the prompts that are linked to it. Most need none, so it opens when it is wanted. */
export function OptionalInstruction({ data, patch }: InstructionProps) {
  const copy = useStudioCopy()
  const id = useId()
  const { kind, showInstruction, prompt } = data
  /** The pressed button gives way, and what takes its place has the focus. */
  const [wasPressed, setWasPressed] = useState(false)
  const show = (isShown: boolean) => {
    setWasPressed(true)
    patch({ showInstruction: isShown })
  }
  if (!showInstruction) {
    return (
      <StudioButton
        variant="ghost"
        size="sm"
        autoFocus={wasPressed}
        className="-my-1 -ml-3 self-start"
        onClick={() => show(true)}
      >
        {prompt?.trim()
          ? copy('+ Add prompt instruction (has text)')
          : copy('+ Add prompt instruction (optional)')}
      </StudioButton>
    )
  }
  return (
    <div className="flex flex-col gap-1.5">
      <div className="flex items-center justify-between">
        <Label htmlFor={id}>{copy('Instruction')}</Label>
        <StudioButton variant="ghost" size="sm" className="-my-1 -mr-1" onClick={() => show(false)}>
          {copy('Hide')}
        </StudioButton>
      </div>
      <NodeTextBox
        id={id}
        placeholder={
          kind === 'video' ? copy('Optional video instruction…') : copy('Optional image instruction…')
        }
        autoFocus={wasPressed}
        {...{ data, patch }}
      />
    </div>
  )
}

/** Tools always show theirs: it says what to do with the film or the voice. */
export function ProcessingInstruction(props: InstructionProps) {
  const copy = useStudioCopy()
  const id = useId()
  return (
    <div className="flex flex-col gap-1.5">
      <Label htmlFor={id}>{copy('Instruction')}</Label>
      <NodeTextBox id={id} placeholder={copy('Optional processing instruction…')} {...props} />
    </div>
  )
}
