/*
 * Fits the general question about unsaved changes to one workflow: saving and discarding go to the
 * workflow itself, while onStay and onLeave are passed on untouched, so the caller decides what
 * closing means.
 */
import { UnsavedQuestion } from '@/frontend/components/ui/unsaved-question'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { OpenWorkflow } from '@/frontend/lib/workflows/open-workflow'

interface LeaveWorkflowProps {
  workflow: OpenWorkflow
  onStay: () => void
  onLeave: () => void
}

/** Asks what becomes of the changes of whoever closes the canvas. */
export function LeaveWorkflow({ workflow, ...answers }: LeaveWorkflowProps) {
  const copy = useStudioCopy()
  return (
    <UnsavedQuestion
      description={copy('This workflow has changes that aren’t saved yet.')}
      onSave={workflow.save}
      onDiscard={() => workflow.discard()}
      {...answers}
    />
  )
}
