import { WrittenComic } from '@/frontend/components/writing/chapter-script/written-comic'
import { useParams } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'

/** One chapter of a comic, to be written panel by panel. */
export function ChapterScriptPage() {
  const { id, projectId, chapterId } = useParams()
  return (
    <WrittenComic
      universeId={getIdFromSlug(id)}
      projectId={getIdFromSlug(projectId)}
      chapterId={getIdFromSlug(chapterId)}
    />
  )
}
