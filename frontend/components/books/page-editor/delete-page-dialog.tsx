/*
 * Asks before a page is removed and leaves the removal to the parent. It is drawn as open whenever
 * it is mounted, so the parent must unmount it on `onClose`.
 */
import { DialogFooter } from '@/frontend/components/ui/dialog-footer'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WorkspaceDialog } from '@/frontend/components/ui/workspace-dialog'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface DeletePageDialogProps {
  /**
   * Used in the question only. `onDelete` isn't given it, so the caller must know the page itself.
   */
  number: number
  onDelete: () => void
  onClose: () => void
}

export function DeletePageDialog({ number, onDelete, onClose }: DeletePageDialogProps) {
  const copy = useStudioCopy()
  return (
    <WorkspaceDialog open isQuestion size="sm" title={copy('Delete this page?')} onClose={onClose}>
      <p className="text-ui-13 text-ink-2">
        {copy('Page {0} and everything on it is removed. You can undo this right after.', number)}
      </p>
      <DialogFooter onCancel={onClose}>
        <StudioButton
          variant="danger"
          onClick={() => {
            // Deletes first and closes after, while cancelling calls `onClose` alone.
            onDelete()
            onClose()
          }}
        >
          {copy('Delete page')}
        </StudioButton>
      </DialogFooter>
    </WorkspaceDialog>
  )
}
