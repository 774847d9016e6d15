/*
 * Reads the chapters of a project through React Query and reduces the query to a small result
 * whose list is never undefined. The query waits for a session and for both ids.
 */
import { useQuery } from '@tanstack/react-query'
import { defaultQueryOptions } from '../cache/default-query-options'
import { queryKeys } from '../cache/query-keys'
import type { Shelf } from '../projects/shelves'
import { useSessionGate } from '../session/session-gate'
import type { Chapter } from './chapter'
import { fetchChapters } from './chapter-requests'
import { useChapterSegment } from './use-chapter-segment'

/**
 * One array for all renders without data: a new `[]` each time would look like a changed list to
 * effects and memos that depend on it.
 */
const none: Chapter[] = []

/** The chapters of a book, in their order. */
export function useProjectChapters(universeId = '', projectId = '', enabled = true, shelf?: Shelf) {
  const { isSignedIn } = useSessionGate()
  const segment = useChapterSegment(shelf)
  const query = useQuery({
    ...defaultQueryOptions,
    queryKey: queryKeys.chapters(universeId, projectId),
    queryFn: () => fetchChapters(universeId, projectId, segment),
    enabled: enabled && isSignedIn && universeId !== '' && projectId !== '',
  })
  return {
    chapters: query.data ?? none,
    isLoading: query.isLoading,
    error: query.error,
    refetch: query.refetch,
  }
}
