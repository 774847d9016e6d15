import type { Query } from '@tanstack/react-query'

/** For data that changes through the Studio itself: kept longer, and refetched on the Studio's own word. */
export const defaultQueryOptions = {
  staleTime: 10 * 60_000,
  gcTime: 60 * 60_000,
  retry: 2,
  retryDelay: (failures: number) => Math.min(1000 * 2 ** failures, 20_000),
  refetchOnWindowFocus: false,
  refetchOnReconnect: true,
  // A screen trusts what is cached, except what a change has marked meanwhile.
  refetchOnMount: ({ state }: Pick<Query, 'state'>) => state.isInvalidated,
}
