/*
 * Reads and saves the pages of a chapter or of a book cover through one interface, so that a
 * caller needn't know which of the two it has. A save names the version that it builds on and
 * gives back the one that the service answers with. What was saved is then written into the query
 * cache, and reads still under way are invalidated so that they don't put older data back.
 */
import { apiPath } from '@/frontend/lib/api/api-client'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { RequestError } from '@/frontend/lib/api/request-error'
import { entityDetailQueryKey } from '@/frontend/lib/cache/entity-keys'
import { queryClient, rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import { entityQuery } from '@/frontend/lib/records/entity-queries'
import type { Project } from '@/frontend/lib/records/entity-records'
import { withFields } from '@/frontend/lib/values/document-values'
import type { Chapter } from '../chapters/chapter'
import { chapterKey, chapterListKey, editCachedChapter, siblingChaptersKey } from '../chapters/chapter-cache'
import { chapterEndpoint, fetchChapter } from '../chapters/chapter-requests'
import type { BookCoverSide } from '../pages/book-pages'
import type { PageDocument } from './page-editor-state'
import type { ChapterPagesAddress, CoverPageAddress, PagesAddress } from './pages-address'

/** What the service holds, and the version that a save of it has to name. */
export interface StoredPages {
  document: PageDocument
  version: string
}

export interface PagesOnService {
  read: () => Promise<StoredPages>
  /** Stores these fields on top of a version, and gives the new one. */
  save: (changes: Partial<PageDocument>, version: string) => Promise<string>
}

const longestSave = 30_000

/**
 * Only the address of a cover has a side, so this check also narrows the union to the right type.
 */
export const pagesOnService = (address: PagesAddress): PagesOnService =>
  address.side ? coverOnService(address) : chapterOnService(address)

/**
 * `updated_at` serves as the version; fields of the chapter that aren't picked here never reach
 * the editor.
 */
export function storedChapter(chapter: Chapter): StoredPages {
  const { title, description, context, pages, updated_at: version } = chapter
  return { document: { title, description, context, pages }, version }
}

/**
 * Gives undefined where the book has no cover on that side. The version is that of the whole book,
 * so a change elsewhere in the book can outdate it, too.
 */
export function storedCover(book: Project, side: BookCoverSide): StoredPages | undefined {
  const cover = book.book_pages?.[side]
  if (!cover) return undefined
  // There the service notes how it has made a cover. One that somebody has edited isn't made anew.
  const page = withFields(cover, { metadata: withFields(cover.metadata ?? {}, { made: undefined }) })
  // Empty fields fill up the document, as only the page of a cover is edited; `save` ignores them.
  const context = { characters: [], places: [], items: [] }
  return { document: { title: '', description: '', context, pages: [page] }, version: book.updated_at }
}

function chapterOnService(address: ChapterPagesAddress): PagesOnService {
  const { universeId, projectId, chapterId } = address
  const path = chapterEndpoint(universeId, projectId, chapterId)
  return {
    read: async () => storedChapter(await fetchChapter(address)),
    async save(changes, version) {
      const body = { ...changes, expected_updated_at: version }
      const stored = await fetchWithTimeout<Partial<Chapter>>(path, { method: 'PUT', body }, longestSave)
      // An answer without a new time leaves the version as it was sent.
      const { updated_at = version } = stored
      // Other fields of the chapter may be changing at this moment.
      editCachedChapter(queryClient, address, { ...changes, updated_at })
      showSaved(chapterKey(address), chapterListKey(address))
      // Lists of siblings and breadcrumbs are cached apart from the chapter. An empty title counts
      // as a change, too; only undefined means that none was sent.
      if (changes.title !== undefined) {
        void queryClient.invalidateQueries({ queryKey: siblingChaptersKey(address) })
        void queryClient.invalidateQueries({ queryKey: ['breadcrumb-entity', path] })
      }
      return updated_at
    },
  }
}

function coverOnService({ universeId, projectId, side }: CoverPageAddress): PagesOnService {
  const bookKey = entityDetailQueryKey('book', universeId, projectId)
  return {
    async read() {
      // Calling `queryFn` directly goes past the query cache, which may hold an older version.
      const cover = storedCover(await entityQuery('book', universeId, projectId).queryFn(), side)
      if (!cover) throw new RequestError('This book has no such cover any more.', { status: 404 })
      return cover
    },
    async save({ pages }, version) {
      const page = pages?.[0]
      // Changes without a page send nothing, and the version stays valid for the next save.
      if (!page) return version
      const path = apiPath`/api/universes/${universeId}/books/${projectId}/pages/${side}`
      const body = { page, expected_updated_at: version }
      const stored = await fetchWithTimeout<Partial<Project>>(path, { method: 'PUT', body }, longestSave)
      const { updated_at = version } = stored
      // A book that isn't cached stays so; otherwise only this side is replaced, and the other
      // cover is kept.
      queryClient.setQueryData<Project>(
        bookKey,
        (book) => book && { ...book, book_pages: { ...book.book_pages, [side]: page }, updated_at },
      )
      showSaved(bookKey)
      return updated_at
    },
  }
}

/** A read that began before the save would bring back what was there before. */
function showSaved(...keys: string[][]) {
  rereadWhenOpened()
  for (const queryKey of keys) {
    // `exact` spares longer keys that begin with this one, and `fetchStatus` spares whatever isn't
    // being read right now.
    void queryClient.invalidateQueries({ queryKey, exact: true, fetchStatus: 'fetching' })
  }
}
