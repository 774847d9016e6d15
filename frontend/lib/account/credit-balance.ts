/*
 * Reads the credit balance of an authenticated session and hands out the bare number, which counts
 * as fresh for ten seconds. A failed checkout marks it as stale through the same query key.
 */
import { useQuery } from '@tanstack/react-query'
import { fetchWithTimeout } from '../api/fetch-with-timeout'
import { useDesktopSession } from '../session/desktop-session'

/** The signed-in user's credits, in US dollars. */
export function useCreditBalance() {
  const { status } = useDesktopSession()
  return useQuery({
    queryKey: ['credit-balance'],
    queryFn: async () => {
      const { balance } = await fetchWithTimeout<{ balance: number }>('/credits/balance', {}, 10_000)
      return balance
    },
    enabled: status === 'authenticated',
    staleTime: 10_000,
    gcTime: 300_000,
    retry: 2,
    retryDelay: 1000,
  })
}
