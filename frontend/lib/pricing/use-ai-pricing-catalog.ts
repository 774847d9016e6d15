/*
 * Lets components share one cached pricing catalog, which counts as fresh for 60 seconds;
 * `staleTime` comes after the spread so that it wins over a shared default.
 */
import { useQuery } from '@tanstack/react-query'
import { fetchWithTimeout } from '../api/fetch-with-timeout'
import { defaultQueryOptions } from '../cache/default-query-options'
import type { PricingCatalog } from './pricing-catalog'

export function usePricingCatalog() {
  return useQuery({
    ...defaultQueryOptions,
    queryKey: ['ai', 'pricing-catalog'],
    queryFn: () => fetchWithTimeout<PricingCatalog>('/api/ai/pricing-catalog', {}, 10_000),
    staleTime: 60_000,
  })
}
