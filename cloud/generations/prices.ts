import { text } from '@/frontend/lib/language/text'
import { buildPricingCatalogMap } from '@/frontend/lib/pricing/catalog-prices'
import { priceRules } from '../families/price-rules'
import { Refusal } from '../refusal'

/** The prices that the Studio shows come from the same list. */
export const priceCatalog = buildPricingCatalogMap(priceRules)

/** What can't be priced can't be charged, so it isn't made either. Absurd settings must never give money away. */
export function knownPrice(price: number | undefined): number {
  if (price !== undefined && Number.isFinite(price) && price >= 0) return price
  throw new Refusal(422, text('There is no price for these settings. Choose another model.'))
}
