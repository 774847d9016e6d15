/*
 * Opens the AI generator for one scene or chapter and feeds it what is known about the text. The
 * generator is rendered without its trigger and already open, so mounting this component is what
 * opens the dialog, and `onClose` lets the parent unmount it. The context joins the work itself
 * with the relationships in its universe.
 */
import {
  AiGenerateButton,
  type AiGenerateButtonProps,
} from '@/frontend/components/making/ai-generate/ai-generate-button'
import { text } from '@/frontend/lib/language/text'
import { normalizeGenre } from '@/frontend/lib/worlds/genres/genres'
import { useRelationshipContext } from '@/frontend/lib/worlds/relationships/use-relationship-context'
import { useUniverse } from '@/frontend/lib/worlds/universes/use-universe'
import { type WrittenWork, writingContext } from '@/frontend/lib/writing/texts/writing-context'

/**
 * `universeName` is left out because it is read from the universe that `universeId` names.
 */
interface RavoWritingDialogProps
  extends
    Omit<WrittenWork, 'universeName'>,
    Pick<AiGenerateButtonProps, 'entityType' | 'entityId' | 'projectId'> {
  /** Of the scene or chapter. */
  id: string
  universeId: string
  onWritten: AiGenerateButtonProps['onGenerated']
  onClose: () => void
}

/** Lets the assistant write a scene or a chapter. Mounted while it is open. */
export function RavoWritingDialog({ id, universeId, onWritten, onClose, ...work }: RavoWritingDialogProps) {
  // `text` is renamed since the imported `text` function is needed below. What remains in `entity`
  // goes to the button as it is.
  const { kind, title, references, text: written, ...entity } = work
  // May still be undefined; the name and genre are then simply not given.
  const { data: universe } = useUniverse(universeId)
  const { formatRelationshipContext, appendRelationshipContext } = useRelationshipContext(universeId)
  return (
    <AiGenerateButton
      {...entity}
      type="description"
      entityName={title}
      // Not the description of the book that holds it.
      textTitle={kind === 'chapter' ? text('Write chapter') : undefined}
      universeId={universeId}
      selectedGenre={normalizeGenre(universe?.genre) || undefined}
      modalScope={`project-script-${kind}-${id}`}
      context={appendRelationshipContext(
        writingContext({ kind, universeName: universe?.name, title, references, text: written }),
        formatRelationshipContext({
          sceneContext: references,
          heading: `${kind.toUpperCase()} RELATIONSHIPS`,
        }),
      )}
      autoOpen
      hideTrigger
      skipPersistedRestore
      onGenerated={onWritten}
      onModalClosed={onClose}
    />
  )
}
