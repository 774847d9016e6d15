import type { Query } from '@tanstack/react-query'
import { isNotFound } from '../api/request-error'

/** For data that changes through the Studio itself: kept longer, and refetched on the Studio's own word. */
export const defaultQueryOptions = {
  staleTime: 10 * 60_000,
  gcTime: 60 * 60_000,
  // Whoever follows an old link needn't wait to hear that its record is gone.
  retry: (failures: number, failure: Error) => failures < 2 && !isNotFound(failure),
  retryDelay: (failures: number) => Math.min(1000 * 2 ** failures, 20_000),
  refetchOnWindowFocus: false,
  refetchOnReconnect: true,
  // A screen trusts what is cached, except what a change has marked meanwhile.
  refetchOnMount: ({ state }: Pick<Query, 'state'>) => state.isInvalidated,
}
