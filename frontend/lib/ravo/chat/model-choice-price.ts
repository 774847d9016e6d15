/*
 * Writes the price label beside a model. An estimate for a typical generation is tried first; only
 * where there is none does the catalogue's own entry give a price per unit. Estimates, and
 * catalogue prices per image or run, can show a total for several generations, while those per
 * second or megapixel can't.
 */
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import {
  applyEntryMarkup,
  findPricingEntry,
  type PricingCatalogMap,
  unitFirstRate,
} from '@/frontend/lib/making/pricing/catalog-prices'
import { formatCents, formatDollars, formatPrice } from '@/frontend/lib/making/pricing/format-price'
import { estimateImagePrice, isBilledByUse } from '@/frontend/lib/making/pricing/image-price'
import type { PricingCatalogEntry } from '@/frontend/lib/making/pricing/pricing-catalog'
import { estimateVideoPrice } from '@/frontend/lib/making/pricing/video-price'

/** What a model costs for one of `count` generations and for all, or nothing where that can't be told. */
export function modelOptionPriceLabel(
  mediaType: string,
  model: string,
  catalog: PricingCatalogMap,
  count: number,
  copy: StudioCopy,
): string | undefined {
  // While the prices load, estimates would be guesses.
  if (catalog.size === 0) return undefined
  if (isBilledByUse(model)) return copy(text('Usage based'))
  const price = estimatedModelPrice(mediaType, model, catalog)
  if (price !== undefined) return formatEachAndTotal(price, count, copy)
  // Catalogue keys may come with or without the prefix, so both forms are tried after the given
  // name, and an entry that yields no label lets the search go on.
  const name = model.replace(/^fal-ai\//, '')
  for (const key of [model, name, `fal-ai/${name}`]) {
    const label = catalogPriceLabel(findPricingEntry(catalog, key), count, copy)
    if (label) return label
  }
  return undefined
}

/** Of a usual picture, clip or model, in dollars. */
export function estimatedModelPrice(
  mediaType: string,
  model: string,
  catalog: PricingCatalogMap,
): number | undefined {
  const medium = mediaType.toLowerCase()
  if (medium === 'image') {
    return estimateImagePrice(catalog, { model, imageSize: 'landscape_4_3', flux2Quality: 'standard' })
  }
  if (medium === 'video') {
    return estimateVideoPrice(catalog, {
      model,
      duration: 5,
      textToVideo: false,
      klingO3Tier: 'standard',
      klingV3Tier: 'standard',
      klingNativeGenerateAudio: false,
      veo3Mode: model.includes('fast') ? 'fast' : 'normal',
      veo3Duration: '8s',
      veo3GenerateAudio: false,
    })
  }
  // 3D media are priced through the image estimate; other kinds, such as audio, give undefined and
  // leave the label to the catalogue.
  const is3d = ['model_3d', '3d', 'glb', 'splat'].includes(medium)
  return is3d
    ? estimateImagePrice(catalog, { model, imageSize: 'landscape_4_3', resolution: 1024 })
    : undefined
}

/** The price as the catalogue has it, for its own unit. */
export function catalogPriceLabel(
  entry: PricingCatalogEntry | undefined,
  count: number,
  copy: StudioCopy,
): string | undefined {
  if (!entry) return undefined
  const { price_mode: mode, unit } = entry
  // A price by tokens can't be told for one generation.
  if (/^(?:token_composite|per_1k_tokens)$/.test(mode)) return undefined
  // The base amount counts only for modes by the second or composite ones; when it is missing or
  // zero, the first rate of the unit is used.
  const base = /second|composite/.test(mode) ? (entry.base_amount_usd ?? 0) : 0
  const price = applyEntryMarkup(entry, base > 0 ? base : (unitFirstRate(entry) ?? 0))
  const written = formatUnitPrice(price, copy)
  if (!written || price === undefined) return undefined

  // Seconds are checked before megapixels, so a mode that names both is labelled by the second.
  if (mode.includes('second') || unit === 'second') return `${written}/sec`
  if (`${mode} ${unit}`.includes('megapixel')) return `${written}/MP`
  const isImage = unit === 'image' || mode === 'flat_scaled'
  // With an unknown unit the bare price is shown, since multiplying it by the count could mislead.
  if (!isImage && unit !== 'run' && mode !== 'flat') return written
  return count > 1 ? formatEachAndTotal(price, count, copy) : `${written}/${isImage ? 'image' : 'run'}`
}

export function formatUnitPrice(dollars: number | undefined, copy: StudioCopy): string {
  // Zero and negative prices give an empty text, which the catalogue label treats as no price.
  if (dollars === undefined || !Number.isFinite(dollars) || dollars <= 0) return ''
  // 0.004 is written in cents, 0.25 asks for three decimals and 2.5 for two.
  return dollars < 0.01 ? formatCents(dollars, copy) : formatDollars(dollars, copy, dollars < 1 ? 3 : 2)
}

export function formatEachAndTotal(dollars: number, count: number, copy: StudioCopy): string {
  const each = formatPrice(dollars, copy)
  // The total multiplies the unrounded price: 0.05 for 4 shows each at 0.05 and a total of 0.20.
  return count > 1 ? `${each}/ea · ${formatPrice(dollars * count, copy)}` : each
}
