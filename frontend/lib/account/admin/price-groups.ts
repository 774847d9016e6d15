import type { PricingCatalogEntry } from '@/frontend/lib/making/pricing/pricing-catalog'
import { PRICING_PROVIDERS, pricingProviderLabel } from '@/frontend/lib/making/pricing/pricing-providers'

export interface PriceGroup {
  provider: string
  label: string
  entries: PricingCatalogEntry[]
}

/** The prices by who runs their models. Within a group they stay in order. */
export function priceGroups(entries: readonly PricingCatalogEntry[]): PriceGroup[] {
  const place = ({ provider }: PriceGroup) =>
    PRICING_PROVIDERS.includes(provider) ? PRICING_PROVIDERS.indexOf(provider) : PRICING_PROVIDERS.length
  return [...new Set(entries.map(({ provider }) => provider))]
    .map((provider) => ({
      provider,
      label: pricingProviderLabel(provider),
      entries: entries.filter((entry) => entry.provider === provider),
    }))
    .sort((a, b) => place(a) - place(b) || a.label.localeCompare(b.label))
}

/** A dash where there is no price. */
export const formatCatalogUsd = (price: number | null | undefined) =>
  price === null || price === undefined
    ? '—'
    : `$${price.toLocaleString(undefined, { maximumFractionDigits: 6 })}`

/** Modes and units are the service's own words. */
export const spacedWords = (name: string) => name.replaceAll('_', ' ')
