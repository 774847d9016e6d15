/*
 * Asks for a title and stores the workflow's graph as a template. The title is a draft within the
 * dialog until the form is submitted; graph and id are read from the open workflow only at that
 * moment. Success closes the dialog and shows a toast. After a failure it stays open with the
 * draft and the error, so the user can try again.
 */
import { useId, useState } from 'react'
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { Input } from '@/frontend/components/ui/input'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { OpenWorkflow } from '@/frontend/lib/workflows/open-workflow'
import { useCreateWorkflowTemplate } from '@/frontend/lib/workflows/use-workflow-templates'

interface SaveTemplateDialogProps {
  workflow: OpenWorkflow
  /** As the workflow is called. */
  title: string
  onClose: () => void
}

/** Keeps the workflow as it is now, to begin others with it. */
export function SaveTemplateDialog({ workflow, title, onClose }: SaveTemplateDialogProps) {
  const copy = useStudioCopy()
  const fieldId = useId()
  // The title is taken as a start only; if it changes while the dialog is open, the draft stays.
  const [draft, setDraft] = useState(title)
  const { mutate, isPending, error } = useCreateWorkflowTemplate()

  const save = () => {
    // Read when saving and not when drawing, so the template gets the latest edits without the
    // dialog having to follow them.
    const { graph, id } = workflow.getState()
    // A missing scope counts as 'entity'. For the type 'place' the tags are then 'workflow',
    // 'place' and 'entity'.
    const { entityType, scope = 'entity' } = workflow.scope
    // A draft of nothing but spaces trims to '' and falls back to the workflow's title.
    mutate(
      {
        title: draft.trim() || title,
        sourceWorkflowId: id,
        tags: ['workflow', entityType, scope],
        graph,
      },
      {
        onSuccess() {
          onClose()
          toast.success(copy('Workflow saved as a template'))
        },
      },
    )
  }
  // The field selects its text on focus, so typing replaces the suggested title at once.
  return (
    <WorkspaceDialog open nested onClose={onClose} title={copy('Save Workflow Template')}>
      <form
        className="flex flex-col gap-5"
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and load a page.
          event.preventDefault()
          // A submit while the first is still under way is dropped, as it would ask for a second
          // template.
          if (!isPending) save()
        }}
      >
        <p className="text-ui-13 text-pretty text-ink-2">
          {copy('Save this workflow as a reusable template in your personal library.')}
        </p>
        <div className="flex flex-col gap-1.5">
          <label htmlFor={fieldId} className="text-ui-13 font-medium">
            {copy('Template title')}
          </label>
          <Input
            id={fieldId}
            data-initial-focus
            value={draft}
            placeholder={copy('Workflow template')}
            onFocus={({ target }) => target.select()}
            onChange={(event) => setDraft(event.target.value)}
          />
        </div>
        {error && (
          <p role="alert" className="text-ui-13 text-fault">
            {copy(humanizeError(error))}
          </p>
        )}
        <DialogFooter onCancel={onClose}>
          <StudioButton type="submit" variant="primary" disabled={isPending}>
            {isPending ? copy('Saving...') : copy('Save template')}
          </StudioButton>
        </DialogFooter>
      </form>
    </WorkspaceDialog>
  )
}
