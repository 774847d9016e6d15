/*
 * Reads the studio's home data through a cached query that waits for a signed-in session. An
 * answer stays fresh for 60 seconds, so a return within that minute shows the cached copy without
 * a new request.
 */
import { useQuery } from '@tanstack/react-query'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { defaultQueryOptions } from '@/frontend/lib/cache/default-query-options'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import type { StudioHome } from './studio-home'

export function useStudioHome() {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    ...defaultQueryOptions,
    queryKey: ['studio', 'home'],
    queryFn: () => fetchWithTimeout<StudioHome>('/api/studio/home', {}, 20_000),
    staleTime: 60_000,
    // Work done on other pages belongs on this one at the next visit.
    refetchOnMount: true,
    retry: 1,
    enabled: isSignedIn,
  })
}
