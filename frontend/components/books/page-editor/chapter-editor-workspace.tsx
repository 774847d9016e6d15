import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import type { BookCoverSide } from '@/frontend/lib/books/pages/book-pages'
import { useParams } from '@/frontend/lib/navigation/navigation'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'
import { PagesEditor } from './pages-editor'

/** Where the pages of a chapter are laid out, or the cover of a book that `bookPageSide` names. */
export function ChapterEditorWorkspace({ bookPageSide: side }: { bookPageSide?: BookCoverSide }) {
  const { id, projectId, chapterId } = useParams()
  const book = { universeId: getIdFromSlug(id), projectId: getIdFromSlug(projectId) }
  const address: PagesAddress = side ? { ...book, side } : { ...book, chapterId: getIdFromSlug(chapterId) }
  // What was selected and undone in one chapter means nothing in the next.
  return <PagesEditor key={`${book.projectId}/${side ?? chapterId}`} address={address} />
}
