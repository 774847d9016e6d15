/*
 * Asks for confirmation before a chapter is deleted, naming it and what goes with it. The deletion
 * itself is left to the caller.
 */
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface DeleteChapterDialogProps {
  title: string
  /**
   * Passed on as it is, so that the modal receives the promise and can tell when the work ends or
   * fails.
   */
  onDelete: () => Promise<void>
  onClose: () => void
}

export function DeleteChapterDialog({ title, onDelete, onClose }: DeleteChapterDialogProps) {
  const copy = useStudioCopy()
  return (
    <ConfirmationModal
      isOpen
      onClose={onClose}
      onConfirm={onDelete}
      title={copy('Delete chapter')}
      description={
        <>
          <strong className="font-semibold text-ink">{title}</strong>
          <br />
          {copy(
            'This removes the chapter, its writing, and its pages from the book. To remove only a page, open Page layout.',
          )}
        </>
      }
      confirmText={copy('Delete chapter')}
      confirmingText={copy('Deleting…')}
    />
  )
}
