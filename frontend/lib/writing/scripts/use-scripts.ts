import { useQueries, type UseQueryResult } from '@tanstack/react-query'
import { useCallback } from 'react'
import type { ScriptBundle } from '@/frontend/lib/records/script-records'
import { useSessionGate } from '@/frontend/lib/session/session-gate'

interface ScriptReading {
  /** Of the chapter or scene. */
  ownerId: string
  queryKey: string[]
  queryFn: () => Promise<ScriptBundle>
}

/** Many scripts of one project. Null stands for one that is still being read, or can't be. */
export function useScripts(scripts: readonly ScriptReading[], { enabled = true, fresh = false } = {}) {
  const { isSignedIn } = useSessionGate()
  const ids = scripts.map(({ ownerId }) => ownerId).join()
  return useQueries({
    queries: scripts.map(({ queryKey, queryFn }) => ({
      queryKey,
      queryFn,
      staleTime: fresh ? 0 : 10_000,
      enabled: enabled && isSignedIn,
    })),
    // The same function for the same scripts, so that the map changes only with one of them.
    combine: useCallback(
      (readings: UseQueryResult<ScriptBundle>[]) => {
        const names = ids.split(',')
        const unread = readings.filter(({ isLoadingError }) => isLoadingError)
        return {
          scripts: new Map(readings.map(({ data }, index) => [names[index] ?? '', data ?? null])),
          loading: readings.some(({ isLoading }) => isLoading),
          /** Why one of them couldn't be read. */
          error: unread[0]?.error ?? null,
          /** Asks again for those that couldn't be read. */
          refetch: () => Promise.all(unread.map(({ refetch }) => refetch())),
        }
      },
      [ids],
    ),
  })
}
