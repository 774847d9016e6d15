import { ChapterEditorWorkspace } from '@/frontend/components/books/page-editor/chapter-editor-workspace'
import { isBookCoverSide } from '@/frontend/lib/books/pages/book-pages'
import { useParams } from '@/frontend/lib/navigation/navigation'

/** The front or the back cover of a book. */
export function BookCoverEditorPage() {
  const { side } = useParams()
  return isBookCoverSide(side) && <ChapterEditorWorkspace bookPageSide={side} />
}
