/*
 * Holds the one confirmation through which a chapter of a book is deleted. The parent owns the
 * chosen chapter: passing one opens the dialog, and the parent has to clear it when asked to
 * close.
 */
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import type { EntityGalleries } from '@/frontend/components/worlds/entity-media/use-entity-galleries'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { chapterTitle } from '@/frontend/lib/books/chapters/chapter-outline'
import { useDeleteChapter } from '@/frontend/lib/books/chapters/use-chapter-mutations'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { Project } from '@/frontend/lib/records/entity-records'

interface ChapterDeletionProps {
  book: Project
  /** The chapter about which the person is asked. */
  chapter: Chapter | undefined
  onClose: () => void
  /** Says on the page what failed. */
  orSay: EntityGalleries['orSay']
}

/** Asks before a chapter of a book is deleted. It stays open when that fails. */
export function ChapterDeletion({ book, chapter, onClose, orSay }: ChapterDeletionProps) {
  const copy = useStudioCopy()
  // The awaitable form of the mutation is used, because its promise is what gets handed on to
  // report a failure.
  const { mutateAsync: deleteChapter } = useDeleteChapter('book')
  const { universe_id: universeId, id: projectId } = book
  // Wraps the deletion so that a failure is told on the page under this message. The result is
  // returned to the dialog, which needs it to know how the deletion went.
  const confirm = ({ id: chapterId }: Chapter) =>
    orSay(text('Failed to delete chapter'), deleteChapter({ universeId, projectId, chapterId }))
  // The chapter is tested again on confirming, since it may be undefined while the dialog is
  // closed.
  return (
    <ConfirmationModal
      isOpen={chapter !== undefined}
      onClose={onClose}
      onConfirm={() => chapter && confirm(chapter)}
      title={copy('Delete chapter')}
      itemName={chapter && chapterTitle(chapter, copy)}
      confirmText={copy('Delete chapter')}
      confirmingText={copy('Deleting…')}
    />
  )
}
