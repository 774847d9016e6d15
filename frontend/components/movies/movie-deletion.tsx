/*
 * Asks for confirmation and then deletes a movie through the project mutation. The promise of the
 * deletion goes through `orSay` with a failure message, and `onDeleted` runs only when that chain
 * succeeds.
 */
import type { EntityGalleries } from '@/frontend/components/entity-media/use-entity-galleries'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import type { Project } from '@/frontend/lib/entities/entity-records'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useDeleteProject } from '@/frontend/lib/projects/use-project-mutations'

interface MovieDeletionProps {
  movie: Project
  universeId: string
  isOpen: boolean
  onClose: () => void
  /** Says on the page what failed. */
  orSay: EntityGalleries['orSay']
  onDeleted: () => void
}

/** Asks before a movie is deleted. */
export function MovieDeletion({ movie, universeId, isOpen, onClose, orSay, onDeleted }: MovieDeletionProps) {
  const copy = useStudioCopy()
  // The async form is needed because `orSay` takes the promise itself. The second handler of
  // `then` turns a rejection into `undefined`, so the dialog receives a promise that fulfils after
  // a failed deletion too, while `onDeleted` is skipped.
  const { mutateAsync: deleteMovie } = useDeleteProject('movie')
  return (
    <ConfirmationModal
      isOpen={isOpen}
      onClose={onClose}
      // The page says why it failed, so the dialog closes either way.
      onConfirm={() =>
        orSay(text('Failed to delete project'), deleteMovie({ projectId: movie.id, universeId })).then(
          onDeleted,
          () => undefined,
        )
      }
      title={copy('Delete Movie')}
      description={copy('Are you sure you want to delete this movie? This action cannot be undone.')}
      itemName={movie.name}
      confirmText={copy('Delete Movie')}
      confirmingText={copy('Deleting...')}
    />
  )
}
