/*
 * Prices a text by its token counts: with the catalogue's rates per thousand tokens, or with the
 * built-in calculation when they give no price.
 */
import { findPricingEntry, type PricingCatalogMap, priceOfUnits } from './catalog-prices'
import { calculateTextGenerationCost } from './price-fallbacks'

export interface TextPriceInputs {
  model: string
  inputTokens: number
  outputTokens: number
}

/** In dollars, markup included. Where the catalogue has no rates, the built-in ones hold. */
export function estimateTextPrice(
  catalog: PricingCatalogMap,
  { model, inputTokens, outputTokens }: TextPriceInputs,
): number {
  const entry = findPricingEntry(catalog, model)
  const { input, output } = entry?.meter_rates ?? {}
  // Both rates are needed, so that one price never mixes the catalogue with the built-in rates. A
  // rate of 0 counts as present.
  const dollars =
    input === undefined || output === undefined
      ? undefined
      : priceOfUnits(entry, (inputTokens / 1000) * input + (outputTokens / 1000) * output)
  // A catalogue price of 0 stands, for `??` passes over only null and undefined.
  return dollars ?? calculateTextGenerationCost(model, inputTokens, outputTokens)
}
