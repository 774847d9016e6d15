import type { PictureSize } from '@/cloud/artists/picture-size'
import {
  applyEntryMarkup,
  findPricingEntry,
  type PricingCatalogMap,
} from '@/frontend/lib/making/pricing/catalog-prices'

interface CountedWork extends PictureSize {
  prompt: string
  references: number
  count: number
  quality: string
}

const tokensOfReference = 560
const qualities: Record<string, number> = { low: 0.5, high: 2, xhigh: 3, max: 4 }

/** Larger and better pictures take more tokens: about a thousand for a plain one of 1024 × 1024. */
export function imageTokens({ prompt, references, count, quality, width, height }: CountedWork) {
  const perPicture = Math.sqrt(width * height) * (qualities[quality] ?? 1)
  return {
    input: Math.ceil(prompt.length / 4) + references * tokensOfReference,
    output: Math.ceil(perPicture * count),
  }
}

/** In dollars; nothing for models that are billed by the picture. */
export function costOfImageTokens(
  catalog: PricingCatalogMap,
  model: string,
  { input, output }: { input: number; output: number },
) {
  const entry = findPricingEntry(catalog, model)
  const rates = entry?.meter_rates
  if (!rates?.output_image) return undefined
  return applyEntryMarkup(entry, (input * (rates.input_text ?? 0) + output * rates.output_image) / 1_000_000)
}
