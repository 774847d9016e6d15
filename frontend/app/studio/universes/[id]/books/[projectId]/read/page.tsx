import { BookReaderPage } from '@/frontend/components/books/reader/book-reader-page'
import { useParams, useSearchParams } from '@/frontend/lib/navigation/navigation'

/** The finished pages of a book, or of one of its saved versions. */
export function BookReadPage() {
  const { id = '', projectId = '' } = useParams()
  return <BookReaderPage params={{ id, projectId }} versionId={useSearchParams().get('version') ?? ''} />
}
