import { useQueries, type UseQueryResult } from '@tanstack/react-query'
import { useCallback } from 'react'
import { useSessionGate } from '../session/session-gate'
import type { ScriptBundle } from './script-records'
import { chapterScriptKey, fetchChapterScript } from './use-chapter-script'

/** The scripts of a book's chapters. Null stands for one that is still being read, or can't be. */
export function useChapterScripts(
  universeId: string,
  projectId: string,
  chapterIds: readonly string[],
  /** Reads all of them anew. */
  fresh = false,
) {
  const { isSignedIn } = useSessionGate()
  const ids = chapterIds.join()
  return useQueries({
    queries: chapterIds.map((chapterId) => ({
      queryKey: chapterScriptKey(universeId, projectId, chapterId),
      queryFn: () => fetchChapterScript(universeId, projectId, chapterId),
      staleTime: fresh ? 0 : 10_000,
      enabled: isSignedIn && universeId !== '' && projectId !== '',
    })),
    // The same function for the same chapters, so that the map changes only with a script.
    combine: useCallback(
      (readings: UseQueryResult<ScriptBundle>[]) => {
        const names = ids.split(',')
        return {
          scripts: new Map(readings.map(({ data }, index) => [names[index] ?? '', data ?? null])),
          loading: readings.some(({ isLoading }) => isLoading),
        }
      },
      [ids],
    ),
  })
}
