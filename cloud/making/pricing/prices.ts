import type { Database } from '@/cloud/records/database'
import { Refusal } from '@/cloud/records/refusal'
import { text } from '@/frontend/lib/language/text'
import { buildPricingCatalogMap, type PricingCatalogMap } from '@/frontend/lib/making/pricing/catalog-prices'
import type { PricingCatalogEntry } from '@/frontend/lib/making/pricing/pricing-catalog'
import { priceRules } from './price-rules'

/** What every model costs now: the rules with which the service came, and what administrators have changed of them. */
export function currentPrices(database: Database): PricingCatalogEntry[] {
  const changes = new Map(
    database
      .sql('SELECT * FROM model_prices')
      .all()
      .map((row) => [row.catalog_key, row]),
  )
  return priceRules.flatMap((rule) => {
    const changed = changes.get(rule.catalog_key)
    if (!changed) return rule
    const fields = JSON.parse(changed.change as string) as Partial<PricingCatalogEntry> | null
    return fields ? { ...rule, ...fields, updated_at: changed.updated_at as string } : []
  })
}

/** The prices that the Studio shows come from the same list. */
export const priceCatalog = (database: Database): PricingCatalogMap =>
  buildPricingCatalogMap(currentPrices(database))

/** What can't be priced can't be charged, so it isn't made either. Absurd settings must never give money away. */
export function knownPrice(price: number | undefined): number {
  if (price !== undefined && Number.isFinite(price) && price >= 0) return price
  throw new Refusal(422, text('There is no price for these settings. Choose another model.'))
}
