/*
 * Loads one chapter through React Query: the shelf gives the segment of the address, and the
 * answer passes through `normalizeChapter` before a screen sees it. The query doesn't start by
 * itself until someone is signed in and all three ids are filled, so the empty defaults serve for
 * ids that aren't known yet.
 */
import { useQuery } from '@tanstack/react-query'
import { fetchWithTimeout } from '../api/fetch-with-timeout'
import { defaultQueryOptions } from '../cache/default-query-options'
import { queryKeys } from '../cache/query-keys'
import type { Shelf } from '../projects/shelves'
import { useSessionGate } from '../session/session-gate'
import { type Chapter, normalizeChapter } from './chapter'
import { chapterEndpoint } from './chapter-requests'
import { useChapterSegment } from './use-chapter-segment'

/** One chapter of a book, read anew by every screen that opens it. */
export function useChapter(universeId = '', projectId = '', chapterId = '', enabled = true, shelf?: Shelf) {
  const { isSignedIn } = useSessionGate()
  const segment = useChapterSegment(shelf)
  return useQuery({
    ...defaultQueryOptions,
    queryKey: queryKeys.chapter(universeId, projectId, chapterId),
    // The cache holds the normalized chapter, not the raw answer. A request or a normalization
    // that throws becomes the query's error.
    async queryFn() {
      const path = chapterEndpoint(universeId, projectId, chapterId, segment)
      return normalizeChapter(await fetchWithTimeout<Chapter>(path, {}, 10_000))
    },
    refetchOnMount: 'always',
    enabled: enabled && isSignedIn && universeId !== '' && projectId !== '' && chapterId !== '',
  })
}
