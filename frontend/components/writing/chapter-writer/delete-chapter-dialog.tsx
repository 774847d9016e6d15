/*
 * Asks before a chapter is deleted, and is open exactly while the deletion hook holds a chapter in
 * asked. Cancelling clears it, which closes the dialog. Confirming resolves to false after a
 * failed request and to true otherwise, and doesn't clear asked itself.
 */
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ChapterDeletion } from './use-chapter-deletion'

export function DeleteChapterDialog({ asked, confirm, cancel }: ChapterDeletion) {
  const copy = useStudioCopy()
  return (
    <ConfirmationModal
      isOpen={asked !== undefined}
      onClose={cancel}
      onConfirm={confirm}
      title={copy('Delete chapter')}
      description={
        <>
          <strong className="font-semibold text-ink">{asked?.title}</strong>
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
