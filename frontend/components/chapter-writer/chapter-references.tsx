/*
 * Lets the references of a chapter be chosen in the panel that scenes use. `useChapterReferences`
 * supplies the current ones, and each change the panel reports goes straight into an update of the
 * chapter.
 */
import { SceneContextPanel } from '@/frontend/components/entity-references/scene-context-panel'
import { toast } from '@/frontend/components/ui/toast'
import type { Chapter } from '@/frontend/lib/chapters/chapter'
import { useUpdateChapter } from '@/frontend/lib/chapters/use-chapter-mutations'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { toReference } from '@/frontend/lib/scenes/context-references'
import type { SceneContext } from '@/frontend/lib/scenes/scene'
import { useChapterReferences } from './use-chapter-references'

interface ChapterReferencesProps {
  universeId: string
  projectId: string
  chapter: Chapter
}

/** The characters, places and items of a chapter, to be chosen. */
export function ChapterReferences({ universeId, projectId, chapter }: ChapterReferencesProps) {
  const copy = useStudioCopy()
  const context = useChapterReferences(universeId, chapter)
  const { mutate: update } = useUpdateChapter()
  // Sends all three lists together, whichever of them changed, with each entry put through
  // `toReference` first. Nobody awaits the update, so a failure is reported by the toast in
  // `onError`.
  const save = ({ characters, places, items }: SceneContext) =>
    update(
      {
        universeId,
        projectId,
        chapterId: chapter.id,
        updatedData: {
          context: {
            characters: characters.map(toReference),
            places: places.map(toReference),
            items: items.map(toReference),
          },
        },
      },
      { onError: () => toast.error(copy('Could not update the chapter’s references.')) },
    )
  // The panel gets only the parts of a universe and a scene that are at hand: an id and a context.
  return <SceneContextPanel universe={{ id: universeId }} scene={{ context }} onUpdateContext={save} />
}
