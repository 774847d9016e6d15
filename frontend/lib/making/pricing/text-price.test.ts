/*
 * Checks that a text's price charges read and written tokens at separate rates, once by a
 * catalogue entry and once by the built-in rates.
 */
import { expect, test } from 'vitest'
import { buildPricingCatalogMap } from './catalog-prices'
import type { PricingCatalogEntry } from './pricing-catalog'
import { estimateTextPrice } from './text-price'

const listed = { catalog_key: 'listed', markup_multiplier: 2, meter_rates: { input: 0.01, output: 0.05 } }
const catalog = buildPricingCatalogMap([listed as unknown as PricingCatalogEntry])

// With 3000 tokens read and 1000 written, the listed model costs 2 * (0.03 + 0.05) = 0.16 dollars.
// The second model has no entry, so its row covers the fallback.
test.each([
  ['listed', 2 * (3 * 0.01 + 0.05)],
  ['gpt-5.6-terra', 1.2 * (3 * 0.002 + 0.012)],
])('of %s, words that are read have another price than words that are written', (model, dollars) => {
  expect(estimateTextPrice(catalog, { model, inputTokens: 3000, outputTokens: 1000 })).toBeCloseTo(
    dollars,
    10,
  )
})
