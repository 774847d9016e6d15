/*
 * Asks for confirmation and then deletes a movie or a book. The shelf picks both the wording and
 * the mutation. The running deletion is handed to `orSay` with the message for a failure, and
 * success leads on to `onDeleted`.
 */
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import type { EntityGalleries } from '@/frontend/components/worlds/entity-media/use-entity-galleries'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { Project } from '@/frontend/lib/records/entity-records'
import type { Shelf } from '@/frontend/lib/records/shelves'
import { useDeleteProject } from '@/frontend/lib/worlds/projects/use-project-mutations'
import { projectPageKinds } from './project-page-kinds'

interface ProjectDeletionProps {
  shelf: Shelf
  project: Project
  isOpen: boolean
  onClose: () => void
  /** Says on the page what failed. */
  orSay: EntityGalleries['orSay']
  /**
   * Runs after the deletion has succeeded, not when the dialog is confirmed.
   */
  onDeleted: () => void
}

/** Asks before a movie or a book is deleted. */
export function ProjectDeletion({ shelf, project, isOpen, onClose, orSay, onDeleted }: ProjectDeletionProps) {
  const copy = useStudioCopy()
  const { title, question } = projectPageKinds[shelf].deletion
  const { mutateAsync: deleteProject } = useDeleteProject(shelf)
  const { id: projectId, universe_id: universeId, name } = project
  // The second handler of `then` turns a rejected deletion into a settled one, so the dialog isn't
  // left with an error. It doesn't cover `onDeleted`: what that throws still rejects the promise.
  return (
    <ConfirmationModal
      isOpen={isOpen}
      onClose={onClose}
      // The page says why it failed, so the dialog closes either way.
      onConfirm={() =>
        orSay(text('Failed to delete project'), deleteProject({ projectId, universeId })).then(
          onDeleted,
          () => undefined,
        )
      }
      title={copy(title)}
      description={copy(question)}
      itemName={name}
      confirmText={copy(title)}
      confirmingText={copy('Deleting...')}
    />
  )
}
