import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { defaultQueryOptions } from '@/frontend/lib/cache/default-query-options'
import { useSessionGate } from '@/frontend/lib/session/session-gate'

/** Refuses a change while nobody is signed in. */
export function useAdminSession() {
  const { isSignedIn } = useSessionGate()
  return () => {
    if (!isSignedIn) throw new Error('Please sign in')
  }
}

/** How every list of the console is read: soon old, since others change it too. */
export function useAdminRead<Answer>(queryKey: readonly unknown[], address: string) {
  return {
    ...defaultQueryOptions,
    queryKey,
    queryFn: () => fetchWithTimeout<Answer>(address, {}, 10_000),
    enabled: useSessionGate().isSignedIn,
    staleTime: 15_000,
  }
}
