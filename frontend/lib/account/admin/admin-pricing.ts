import { keepPreviousData, type QueryClient, useMutation, useQuery } from '@tanstack/react-query'
import { apiPath, withQuery } from '@/frontend/lib/api/api-client'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import type { PricingCatalogEntry } from '@/frontend/lib/making/pricing/pricing-catalog'
import { useAdminRead } from './admin-session'

export interface AdminPricingFilters {
  query?: string
  provider?: string
  syncMode?: string
  page?: number
  pageSize?: number
}

export interface AdminPricingCatalog {
  entries: PricingCatalogEntry[]
  /** Of all that match, not only of this page. */
  total_count: number
}

/** A field that is left out stays as it is. */
export interface PricingEntryChange {
  catalog_key: string
  markup_multiplier: number
  unit_price_override_usd?: number
  clear_unit_price_override_usd?: boolean
  notes?: string
  manual_override_lock?: boolean
  unit_price_usd?: number
  base_amount_usd?: number
  clear_base_amount_usd?: boolean
  unit?: PricingCatalogEntry['unit']
  price_mode?: PricingCatalogEntry['price_mode']
  meter_rates?: Record<string, number>
}

interface PriceUpdate {
  entry: PricingCatalogEntry
  change: (now: PricingCatalogEntry) => PricingEntryChange
}

type BulkPricingTarget = { catalog_keys: string[] } | { apply_to_filtered: true; query?: string }

export type BulkPricingValue =
  | { markup_multiplier: number }
  | { unit_price_override_usd: number }
  /** The override becomes the provider's price times this. */
  | { unit_price_override_factor: number }
  | { clear_unit_price_override_usd: true }

export type BulkPricingChange = BulkPricingTarget & BulkPricingValue

const path = '/api/admin/pricing-catalog'

export function useAdminPricingCatalog(filters: AdminPricingFilters) {
  const { query, provider, syncMode, page, pageSize } = filters
  const address = withQuery(path, { query, provider, syncMode, page, pageSize })
  const read = useAdminRead<AdminPricingCatalog>(['admin', 'pricing-catalog', filters], address)
  // A price that is being changed stays while a filter is typed, as long as that finds it.
  return useQuery({ ...read, placeholderData: keepPreviousData })
}

/** The price as it is now: the list may have been open for long. */
async function readPriceNow(entry: PricingCatalogEntry): Promise<PricingCatalogEntry> {
  const address = withQuery(path, { query: entry.catalog_key, pageSize: 100 })
  const { entries } = await fetchWithTimeout<AdminPricingCatalog>(address, {}, 10_000)
  return entries.find(({ catalog_key }) => catalog_key === entry.catalog_key) ?? entry
}

/** A save sends more than was typed, so it builds on what the price has become meanwhile. */
export function useUpdatePricingCatalogEntry() {
  return useMutation({
    async mutationFn({ entry, change }: PriceUpdate) {
      const body = change(await readPriceNow(entry))
      await fetchWithTimeout(path, { method: 'PATCH', body }, 10_000)
    },
    onSuccess: (_answer, _change, _shown, { client }) => readPricesAgain(client),
  })
}

export function useBulkUpdatePricingCatalog() {
  return useMutation({
    mutationFn: (change: BulkPricingChange) =>
      fetchWithTimeout<{ updated: number; skipped: number }>(
        `${path}/bulk`,
        { method: 'POST', body: change },
        30_000,
      ),
    onSuccess: (_answer, _change, _shown, { client }) => readPricesAgain(client),
  })
}

export function useDeletePricingCatalogEntry() {
  return useMutation({
    mutationFn: (catalogKey: string) =>
      fetchWithTimeout(path + apiPath`/${catalogKey}`, { method: 'DELETE' }, 10_000),
    onSuccess: (_answer, _key, _shown, { client }) => readPricesAgain(client),
  })
}

export function useSyncFalPricing() {
  return useMutation({
    mutationFn: () => fetchWithTimeout<{ upserted: number }>(`${path}/sync/fal`, { method: 'POST' }, 60_000),
    onSuccess: (_answer, _nothing, _shown, { client }) => readPricesAgain(client),
  })
}

/**
 * Ends when administrators see the prices as they are now. The Studio prices every generation by the public catalogue,
 * so that follows at once.
 */
function readPricesAgain(client: QueryClient) {
  void client.invalidateQueries({ queryKey: ['admin', 'stats'] })
  void client.invalidateQueries({ queryKey: ['ai', 'pricing-catalog'] })
  return client.invalidateQueries({ queryKey: ['admin', 'pricing-catalog'] })
}
