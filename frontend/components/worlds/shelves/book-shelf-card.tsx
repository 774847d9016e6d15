import { memo } from 'react'
import { BookCard } from '@/frontend/components/worlds/entity-chrome/book-card'
import { posterCardFromEntity } from '@/frontend/components/worlds/entity-chrome/poster-cards'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { withBackTo } from '@/frontend/lib/navigation/back-links'
import type { Project } from '@/frontend/lib/records/entity-records'
import { bookHref, bookSubtitle } from '@/frontend/lib/worlds/projects/books'
import { projectFormatLabel } from '@/frontend/lib/worlds/projects/project-options'
import { continueBook } from './continue-book'

export interface BookShelfCardProps {
  book: Project
  /** Missing where nobody knows them. */
  chapters?: readonly Chapter[]
  /** Whether they are on their way. */
  isLoading?: boolean
  /** The name of the book's universe. */
  world?: string
  priority: boolean
  /** The Studio page to which the book leads back. */
  backTo: string
}

export const BookShelfCard = memo(function BookShelfCard({
  book,
  chapters,
  isLoading = false,
  world,
  priority,
  backTo,
}: BookShelfCardProps) {
  const copy = useStudioCopy()
  const href = withBackTo(bookHref(book.universe_id, book.id), backTo)
  const formatLabel = projectFormatLabel(book.format, book.custom_format)
  const subtitle = bookSubtitle({ formatLabel, chapterCount: chapters?.length }, copy)
  // An empty line keeps the place of the number of chapters.
  const descriptor = subtitle || (isLoading ? '\u00a0' : '')
  const { imageUrl, ...card } = posterCardFromEntity(book, href, descriptor)
  const next = chapters && continueBook(book, chapters)
  return (
    <BookCard
      {...card}
      title={book.name || copy('Untitled book')}
      context={world}
      coverUrl={imageUrl}
      continueHref={next && withBackTo(next.href, backTo)}
      continueLabel={next && copy(next.label)}
      priority={priority}
    />
  )
})
