/*
 * Asks, in a dialog, whether to save a workflow's changes, discard them or go on editing. Saving
 * waits for the workflow and leaves only on success; a failure is shown in the dialog, so a person
 * can try again or choose otherwise. The parent does the actual closing through the two callbacks.
 */
import { useState } from 'react'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { errorText } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { OpenWorkflow } from '@/frontend/lib/workflows/open-workflow'

interface LeaveWorkflowProps {
  workflow: OpenWorkflow
  onStay: () => void
  onLeave: () => void
}

/** Asks what becomes of the changes of whoever closes the canvas. */
export function LeaveWorkflow({ workflow, onStay, onLeave }: LeaveWorkflowProps) {
  const copy = useStudioCopy()
  const [isSaving, setSaving] = useState(false)
  const [failure, setFailure] = useState<string>()

  const save = async () => {
    setSaving(true)
    setFailure(undefined)
    try {
      // Must be awaited before leaving: a rejected save skips onLeave and ends in the catch, with
      // the canvas still open.
      await workflow.save()
      onLeave()
    } catch (problem) {
      setFailure(errorText(problem))
    }
    // Reached after success and failure alike, since the catch doesn't throw again. After a
    // failure it frees the buttons.
    setSaving(false)
  }
  // While a save runs, closing the dialog does nothing, just as the three buttons are disabled.
  return (
    <WorkspaceDialog open nested onClose={() => !isSaving && onStay()} title={copy('Save your changes?')}>
      <p className="text-ui-13 text-pretty text-ink-2">
        {copy('This workflow has changes that aren’t saved yet.')}
      </p>
      {failure && (
        <p role="alert" className="text-ui-13 text-fault">
          {copy(failure)}
        </p>
      )}
      <div className="flex flex-wrap justify-end gap-2">
        <StudioButton variant="ghost" disabled={isSaving} onClick={onStay}>
          {copy('Keep editing')}
        </StudioButton>
        <StudioButton
          variant="danger"
          disabled={isSaving}
          onClick={() => {
            // Discards before the parent is told to leave.
            workflow.discard()
            onLeave()
          }}
        >
          {copy('Discard changes')}
        </StudioButton>
        <StudioButton variant="primary" data-initial-focus disabled={isSaving} onClick={() => void save()}>
          {isSaving && <Spinner size="xs" />}
          {copy('Save')}
        </StudioButton>
      </div>
    </WorkspaceDialog>
  )
}
