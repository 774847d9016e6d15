/*
 * Gathers what is known of a chapter and opens the generating dialog with it. The references serve
 * twice: their names go into the description of the chapter, and the relationships between them
 * are appended to it. There is no button to press, as mounting opens the dialog; the parent should
 * unmount it on `onClose`.
 */
import { AiGenerateButton } from '@/frontend/components/ai-generate/ai-generate-button'
import type { Chapter } from '@/frontend/lib/chapters/chapter'
import { normalizeGenre } from '@/frontend/lib/genres/genres'
import { useRelationshipContext } from '@/frontend/lib/relationships/use-relationship-context'
import { useUniverse } from '@/frontend/lib/universes/use-universe'
import { useChapterReferences } from './use-chapter-references'
import { buildChapterWriterContext } from './writer-context'

interface WriteWithRavoProps {
  universeId: string
  projectId: string
  chapter: Chapter
  /**
   * Goes into the context as the script to refine or extend.
   */
  text: string
  onWritten: (text: string) => void
  onClose: () => void
}

/** The dialog in which the assistant writes a text for the chapter. Mounted while it is open. */
export function WriteWithRavo({
  universeId,
  projectId,
  chapter,
  text,
  onWritten,
  onClose,
}: WriteWithRavoProps) {
  // Undefined until it has loaded; the context then says "Unknown" for the universe, and no genre
  // is selected.
  const { data: universe } = useUniverse(universeId)
  const references = useChapterReferences(universeId, chapter)
  const { formatRelationshipContext, appendRelationshipContext } = useRelationshipContext(universeId)
  const { title } = chapter
  // The entity is the project, which its chapters share, so the chapter's id in `modalScope` tells
  // their dialogs apart.
  return (
    <AiGenerateButton
      type="description"
      entityType="book"
      entityId={projectId}
      entityName={title.trim() || 'Untitled chapter'}
      universeId={universeId}
      selectedGenre={normalizeGenre(universe?.genre) || undefined}
      modalScope={`project-script-chapter-${chapter.id}`}
      context={appendRelationshipContext(
        buildChapterWriterContext({ universeName: universe?.name, title, references, text }),
        formatRelationshipContext({ sceneContext: references, heading: 'CHAPTER RELATIONSHIPS' }),
      )}
      autoOpen
      hideTrigger
      skipPersistedRestore
      onGenerated={onWritten}
      onModalClosed={onClose}
    />
  )
}
