/*
 * Reads the chapter's address from the route and opens the writer on it.
 */
import { ChapterWriterPage } from '@/frontend/components/writing/chapter-writer/chapter-writer-page'
import { useParams } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'

/** One chapter of a book, to be written. */
export function ChapterWritePage() {
  // The route carries slugs, while the writer takes bare ids, so each is converted here.
  const { id, projectId, chapterId } = useParams()
  return (
    <ChapterWriterPage
      universeId={getIdFromSlug(id)}
      projectId={getIdFromSlug(projectId)}
      chapterId={getIdFromSlug(chapterId)}
    />
  )
}
