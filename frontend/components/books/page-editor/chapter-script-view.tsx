/*
 * Shows the script of one chapter by looking up, from the ids in its address, the book's format,
 * the title and the chapter's number, and handing them to the script workspace.
 */
import { ChapterScriptWorkspace } from '@/frontend/components/writing/chapter-script/chapter-script-workspace'
import { useProjectChapters } from '@/frontend/lib/books/chapters/use-project-chapters'
import type { ChapterPagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'
import { usePagesTitle } from './use-pages-title'

/** What is written in the chapter, in the place of its pages. */
export function ChapterScriptView({ address }: { address: ChapterPagesAddress }) {
  const { universeId, projectId, chapterId } = address
  const title = usePagesTitle(address)
  const { project: book } = useProject(universeId, projectId, 'book')
  const { chapters } = useProjectChapters(universeId, projectId)
  // A chapter at index 2 gets number 3. One that isn't in the list gives -1 + 1 = 0, which
  // `Math.max` below raises to 1.
  const number = chapters.findIndex(({ id }) => id === chapterId) + 1
  return (
    <ChapterScriptWorkspace
      universeId={universeId}
      projectId={projectId}
      chapterId={chapterId}
      bookFormat={book?.format}
      documentTitle={title}
      chapterNumber={Math.max(1, number)}
    />
  )
}
