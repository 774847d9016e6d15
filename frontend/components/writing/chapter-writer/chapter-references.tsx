/*
 * Connects a chapter to the panel in which its characters, places and items are chosen. The stored
 * context passes through `useFreshReferences` on its way to the panel, and a change there is sent
 * to the chapter through `toReferences`.
 */
import { toast } from '@/frontend/components/ui/toast'
import { SceneContextPanel } from '@/frontend/components/writing/entity-references/scene-context-panel'
import { useFreshReferences } from '@/frontend/components/writing/entity-references/use-fresh-references'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { useUpdateChapter } from '@/frontend/lib/books/chapters/use-chapter-mutations'
import { toReferences } from '@/frontend/lib/films/scenes/context-references'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { SceneContext } from '@/frontend/lib/records/scene'

interface ChapterReferencesProps {
  universeId: string
  projectId: string
  chapter: Chapter
}

/** The characters, places and items of a chapter, to be chosen. */
export function ChapterReferences({ universeId, projectId, chapter }: ChapterReferencesProps) {
  const copy = useStudioCopy()
  const context = useFreshReferences(universeId, chapter.context)
  const { mutate: update } = useUpdateChapter('book')
  // Sends `context` alone, so the chapter's other fields aren't part of the update. No copy is
  // kept here; a failure is told in a toast.
  const save = (next: SceneContext) =>
    update(
      { universeId, projectId, chapterId: chapter.id, updatedData: { context: toReferences(next) } },
      { onError: () => toast.error(copy('Could not update the chapter’s references.')) },
    )
  // The panel expects a scene, and the chapter serves as one by giving just its context.
  return <SceneContextPanel universe={{ id: universeId }} scene={{ context }} onUpdateContext={save} />
}
