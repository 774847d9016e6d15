/*
 * Reads the chapters of a project, hands them out sorted, and offers a way to save a new order.
 * Reading and saving share one list key and one path segment, so a saved order concerns the very
 * list that is shown.
 */
import { useQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import { defaultQueryOptions } from '@/frontend/lib/cache/default-query-options'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import type { Shelf } from '@/frontend/lib/records/shelves'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { useOrderSaving } from '@/frontend/lib/writing/story-order/use-order-saving'
import { type Chapter, sortChapters } from './chapter'
import { chapterKey } from './chapter-cache'
import { chaptersEndpoint, fetchChapters } from './chapter-requests'
import { useChapterSegment } from './use-chapter-segment'

/** The chapters of a book, in their order. */
export function useProjectChapters(universeId = '', projectId = '', enabled = true, shelf?: Shelf) {
  const { isSignedIn } = useSessionGate()
  const segment = useChapterSegment(shelf)
  const queryKey = queryKeys.chapters(universeId, projectId)
  const query = useQuery({
    ...defaultQueryOptions,
    queryKey,
    queryFn: () => fetchChapters(universeId, projectId, segment),
    enabled: enabled && isSignedIn && universeId !== '' && projectId !== '',
  })
  // Besides the list's key, the saving gets the key of each single chapter through `keyOf`, since
  // a chapter opened on its own is cached apart from the list.
  const reordering = useOrderSaving<Chapter>({
    path: chaptersEndpoint(universeId, projectId, segment),
    queryKey,
    keyOf: (chapterId) => chapterKey({ universeId, projectId, chapterId }),
    purpose: 'save chapter order',
  })
  // The fallback to an empty list stands inside the memo, so even before the first answer the
  // array stays the same between renders and can serve as a dependency.
  return {
    chapters: useMemo(() => sortChapters(query.data ?? []), [query.data]),
    isLoading: query.isLoading,
    error: query.error,
    refetch: query.refetch,
    /** Takes the whole list, each chapter with its new place in `order`. */
    saveChapterOrder: reordering.mutateAsync,
  }
}
