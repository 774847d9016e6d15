/*
 * Reads and changes chapters in the query cache, where a chapter can stand twice: under its own
 * key and in the list of its book. Edits go to both, so that pages reading either show the same.
 * Running reads have to be stopped before an edit that should stay visible, and the lists can be
 * refreshed once the change is settled.
 */
import type { QueryClient } from '@tanstack/react-query'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import { breadcrumbTreeKey } from '@/frontend/lib/studio-frame/breadcrumbs/breadcrumb-tree'
import { type Chapter, sortChapters } from './chapter'
import { type ChapterAddress, chapterEndpoint } from './chapter-requests'

export type BookAddress = Omit<ChapterAddress, 'chapterId'>

export const chapterListKey = ({ universeId, projectId }: BookAddress) =>
  queryKeys.chapters(universeId, projectId)
export const chapterKey = ({ universeId, projectId, chapterId }: ChapterAddress) =>
  queryKeys.chapter(universeId, projectId, chapterId)

export function cachedChapter(client: QueryClient, address: ChapterAddress): Chapter | undefined {
  const chapters = client.getQueryData<Chapter[]>(chapterListKey(address))
  return (
    client.getQueryData<Chapter>(chapterKey(address)) ?? chapters?.find(({ id }) => id === address.chapterId)
  )
}

/**
 * Where nothing is cached, the updater returns undefined and no entry is made. The list is sorted
 * again, as the changes may hold a new order.
 */
export function editCachedChapter(client: QueryClient, address: ChapterAddress, changes: Partial<Chapter>) {
  client.setQueryData<Chapter>(chapterKey(address), (chapter) => chapter && { ...chapter, ...changes })
  client.setQueryData<Chapter[]>(
    chapterListKey(address),
    (chapters) =>
      chapters &&
      sortChapters(
        chapters.map((chapter) => (chapter.id === address.chapterId ? { ...chapter, ...changes } : chapter)),
      ),
  )
}

/** A read that is under way would bring the old chapter back. */
export async function stopReadingChapter(client: QueryClient, address: ChapterAddress) {
  // Keys match by their beginning unless exact is set, so reads with longer keys would be
  // cancelled too.
  for (const queryKey of [chapterKey(address), chapterListKey(address)]) {
    await client.cancelQueries({ queryKey, exact: true })
  }
}

/** The chapters beside this one, as the breadcrumbs offer them. */
export const siblingChaptersKey = ({ universeId, projectId }: BookAddress) =>
  breadcrumbTreeKey('chapters', { universes: universeId, books: projectId })

/** For a title that was read anew: the breadcrumbs hold the one with which the page was opened, or none. */
export function showTitleInBreadcrumbs(client: QueryClient, address: ChapterAddress, title: string) {
  const { universeId, projectId, chapterId } = address
  const path = chapterEndpoint(universeId, projectId, chapterId)
  // The path is part of the key, so it has to be built just as the breadcrumbs build theirs.
  client.setQueryData(['breadcrumb-entity', path], { id: chapterId, title })
}

/**
 * Nobody waits for these: the lists are marked as stale, and those on show are read again in the
 * background.
 */
export function refreshChapterLists(client: QueryClient, book: BookAddress) {
  void client.invalidateQueries({ queryKey: chapterListKey(book) })
  void client.invalidateQueries({ queryKey: siblingChaptersKey(book) })
}
