/*
 * Turns catalogue entries into the price texts of the cut-out tools. The hook reads the catalogue
 * once, looks up three models and hands the entries to cutoutPriceText, which multiplies a base
 * amount by a markup and formats the product.
 */
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { baseFirstRate, findPricingEntry } from '@/frontend/lib/making/pricing/catalog-prices'
import { formatPrice } from '@/frontend/lib/making/pricing/format-price'
import { AI_COST_MARKUP_MULTIPLIER } from '@/frontend/lib/making/pricing/price-fallbacks'
import type { PricingCatalogEntry } from '@/frontend/lib/making/pricing/pricing-catalog'
import { usePriceCatalog } from '@/frontend/lib/making/pricing/use-ai-pricing-catalog'

type Entry = PricingCatalogEntry | undefined

/** What one run costs, by the catalogue where it tells. */
export function cutoutPriceText(entry: Entry, fallbackUsd: number, copy: StudioCopy): string {
  const amount = runAmount(entry)
  const markup = entry?.markup_multiplier ?? 0
  // Each factor falls back on its own when the catalogue gives nothing above zero. An amount of
  // 0.02 with a markup of 1.5 gives 0.03; without an entry, 0.018 is multiplied by the default
  // markup.
  const price = (amount > 0 ? amount : fallbackUsd) * (markup > 0 ? markup : AI_COST_MARKUP_MULTIPLIER)
  return formatPrice(price, copy)
}

const runAmount = (entry: Entry) => baseFirstRate(entry) ?? 0

/** Finding subjects has no price unless the catalogue names one. */
export function useCutoutPrices() {
  const copy = useStudioCopy()
  const catalog = usePriceCatalog()
  // Its amount is checked before formatting, so the fallback of 0 below is never used for a price.
  const detection = findPricingEntry(catalog, 'fal-ai/florence-2-large/object-detection')
  return {
    backgroundRemoval: cutoutPriceText(findPricingEntry(catalog, 'bria/rmbg-3'), 0.018, copy),
    selection: cutoutPriceText(findPricingEntry(catalog, 'fal-ai/sam-3/image'), 0.005, copy),
    detection: runAmount(detection) > 0 ? cutoutPriceText(detection, 0, copy) : undefined,
  }
}
