/*
 * Asks for confirmation and then deletes one entity. The texts come from the table of page kinds,
 * the request from a mutation hook for that kind, and the report of a failure from the page's
 * `orSay`. The caller owns whether the dialog is open and decides what follows a deletion.
 */
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import type { EntityGalleries } from '@/frontend/components/worlds/entity-media/use-entity-galleries'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useDeleteStudioEntity } from '@/frontend/lib/worlds/entities/use-studio-entity-mutations'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import { entityPageKinds } from './entity-page-kinds'

interface EntityDeletionProps {
  kind: ConnectedKind
  entity: { id: string; name: string }
  universeId: string
  isOpen: boolean
  onClose: () => void
  /** Says on the page what failed. */
  orSay: EntityGalleries['orSay']
  /**
   * Runs only after the deletion succeeded. `orSay` rejects on failure, and the second handler of
   * the same `then` turns that into a normal end, so the dialog sees no rejection from the
   * request.
   */
  onDeleted: () => void
}

/** Asks before an entity is deleted. */
export function EntityDeletion({
  kind,
  entity,
  universeId,
  isOpen,
  onClose,
  orSay,
  onDeleted,
}: EntityDeletionProps) {
  const copy = useStudioCopy()
  // The title serves as heading and as the label of the confirming button. The question may be
  // missing, and then it isn't translated.
  const { title, question, failure } = entityPageKinds[kind].deletion
  // `mutateAsync` is taken because it returns a promise, which `orSay` has to await to learn of a
  // failure.
  const { mutateAsync: deleteEntity } = useDeleteStudioEntity(kind)
  return (
    <ConfirmationModal
      isOpen={isOpen}
      onClose={onClose}
      // The page says why it failed, so the dialog closes either way.
      onConfirm={() =>
        orSay(failure, deleteEntity({ entityId: entity.id, universeId })).then(onDeleted, () => undefined)
      }
      title={copy(title)}
      description={question && copy(question)}
      itemName={entity.name}
      confirmText={copy(title)}
      confirmingText={copy('Deleting...')}
    />
  )
}
