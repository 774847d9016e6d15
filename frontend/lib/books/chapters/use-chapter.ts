/*
 * Reads one chapter through the query cache, under a key built from its three ids. The shelf only
 * shapes the path of the request, by way of `useChapterSegment`, and isn't part of the key, so one
 * chapter opened from two shelves shares a cache entry. Without a session, or while an id is
 * empty, the query stays disabled.
 */
import { useQuery } from '@tanstack/react-query'
import { defaultQueryOptions } from '@/frontend/lib/cache/default-query-options'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import type { Shelf } from '@/frontend/lib/records/shelves'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { fetchChapter } from './chapter-requests'
import { useChapterSegment } from './use-chapter-segment'

/** One chapter of a book, read anew by every screen that opens it. */
export function useChapter(universeId = '', projectId = '', chapterId = '', enabled = true, shelf?: Shelf) {
  const { isSignedIn } = useSessionGate()
  const segment = useChapterSegment(shelf)
  return useQuery({
    ...defaultQueryOptions,
    queryKey: queryKeys.chapter(universeId, projectId, chapterId),
    queryFn: () => fetchChapter({ universeId, projectId, chapterId }, segment),
    refetchOnMount: 'always',
    enabled: enabled && isSignedIn && universeId !== '' && projectId !== '' && chapterId !== '',
  })
}
