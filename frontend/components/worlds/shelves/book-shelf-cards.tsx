import { useQuery } from '@tanstack/react-query'
import type { ReactElement } from 'react'
import { fetchChapters } from '@/frontend/lib/books/chapters/chapter-requests'
import { defaultQueryOptions } from '@/frontend/lib/cache/default-query-options'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import type { Project } from '@/frontend/lib/records/entity-records'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { BookShelfCard, type BookShelfCardProps } from './book-shelf-card'

/** Further books show neither their number of chapters nor a way to go on. */
const BOOK_SHELF_CHAPTER_QUERY_LIMIT = 48

/**
 * The cards of a shelf. It uses no hooks, so a page may call it for the cards themselves: a long grid draws only
 * those near the window.
 */
export function BookShelfCards({
  books,
  universeName,
  showWorld,
  backTo = '/studio/books',
}: {
  books: readonly Project[]
  universeName: (universeId: string) => string | undefined
  showWorld: boolean
  backTo?: string
}): ReactElement[] {
  return books.map((book, index) => (
    <BookWithChapters
      key={book.id}
      book={book}
      loadsChapters={index < BOOK_SHELF_CHAPTER_QUERY_LIMIT}
      world={showWorld ? universeName(book.universe_id) : undefined}
      priority={index < 6}
      backTo={backTo}
    />
  ))
}

function BookWithChapters({
  loadsChapters,
  ...card
}: Omit<BookShelfCardProps, 'chapters' | 'isLoading'> & { loadsChapters: boolean }) {
  const isSignedIn = useDesktopSession().status === 'authenticated'
  const { universe_id: universeId, id } = card.book
  const { data: chapters, isLoading } = useQuery({
    ...defaultQueryOptions,
    queryKey: queryKeys.chapters(universeId, id),
    queryFn: () => fetchChapters(universeId, id),
    staleTime: 60_000,
    refetchOnMount: true,
    enabled: loadsChapters && isSignedIn,
  })
  return <BookShelfCard {...card} chapters={loadsChapters ? chapters : undefined} isLoading={isLoading} />
}
