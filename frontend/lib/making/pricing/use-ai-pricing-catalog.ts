import { queryOptions, useQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { defaultQueryOptions } from '@/frontend/lib/cache/default-query-options'
import { buildPricingCatalogMap, type PricingCatalogMap } from './catalog-prices'
import type { PricingCatalog } from './pricing-catalog'

const minute = 60_000

export const usePricingCatalog = () => useQuery(pricingCatalogQuery)

export const pricingCatalogQuery = queryOptions({
  ...defaultQueryOptions,
  queryKey: ['ai', 'pricing-catalog'],
  queryFn: () => fetchWithTimeout<PricingCatalog>('/api/ai/pricing-catalog', {}, 10_000),
  staleTime: minute,
  // Administrators change prices at any time, and whoever has a form open is to see what it will cost.
  refetchOnMount: true,
  refetchOnWindowFocus: true,
  // Nobody should have to order without a price because the network was away for a moment.
  refetchInterval: ({ state }) => (state.data ? minute : 5000),
})

/** Ready to price with. Until the prices are there, it is empty. */
export function usePriceCatalog(): PricingCatalogMap {
  const entries = usePricingCatalog().data?.entries
  return useMemo(() => buildPricingCatalogMap(entries), [entries])
}
