import { AI_COST_MARKUP_MULTIPLIER } from './price-fallbacks'
import type { PricingCatalogEntry } from './pricing-catalog'

/** Price rules by normalised model identifier. */
export type PricingCatalogMap = ReadonlyMap<string, PricingCatalogEntry>

type Entry = PricingCatalogEntry | undefined
type Rate = number | undefined

const hunyuan = 'fal-ai/hunyuan-3d/v3.1/pro/image-to-3d'

/** Names under which the service's catalogue or old records may still know a model. */
const olderKeys = new Map([
  ['flux-2', 'blackforestlabs/flux-3.1/fast/text-to-image'],
  ['flux-2-edit', 'blackforestlabs/flux-3.1/fast/edit-image'],
  ['flux-2-pro', 'blackforestlabs/flux-3.1/text-to-image'],
  ['flux-2-pro-edit', 'blackforestlabs/flux-3.1/edit-image'],
  ['nano-banana-2', 'google/nano-banana-3'],
  ['nano-banana-2-edit', 'google/nano-banana-3/edit'],
  ['gpt-image-2', 'openai/gpt-image-2.6/flare/text-to-image'],
  ['gpt-image-2-edit', 'openai/gpt-image-2.6/flare/edit'],
  ['veo3.1-fast', 'fal-ai/veo3.1/fast/image-to-video'],
  ['veo3-fast', 'fal-ai/veo3.1/fast/image-to-video'],
  ['veo3.1', 'fal-ai/veo3.1/image-to-video'],
  ['veo3', 'fal-ai/veo3.1/image-to-video'],
  ['pixal3d', 'fal-ai/pixal3d'],
  ['hunyuan3d', hunyuan],
  ['hunyuan3d-v2', hunyuan],
  ['hunyuan3d/v2', hunyuan],
  ['fal-ai/hunyuan3d/v2', hunyuan],
  ['hunyuan3d-pro', hunyuan],
  ['hunyuan-3d-pro', hunyuan],
  ['marble-1.0-draft', 'marble-1.0'],
  ['marble 0.1-mini', 'marble-1.0'],
  ['marble 0.1-plus', 'marble-1.1'],
  ['marble 1.1-plus', 'marble-1.1-plus'],
])

export function normalizePricingKey(model: string): string {
  const key = model.trim().toLowerCase()
  return olderKeys.get(key) ?? key
}

export function buildPricingCatalogMap(entries: readonly PricingCatalogEntry[] = []): PricingCatalogMap {
  return new Map(entries.map((entry) => [normalizePricingKey(entry.catalog_key), entry]))
}

export function findPricingEntry(catalog: PricingCatalogMap, model: string): Entry {
  return catalog.get(normalizePricingKey(model))
}

/** A negative amount is no price. */
const rateOf = (amount: number | null | undefined): Rate =>
  typeof amount === 'number' && amount >= 0 ? amount : undefined

const unitRate = (entry: Entry): Rate =>
  rateOf(entry?.unit_price_override_usd) ?? rateOf(entry?.unit_price_usd)

/** What a run costs before anything is added, or else what one unit costs. */
export const baseFirstRate = (entry: Entry): Rate => rateOf(entry?.base_amount_usd) ?? unitRate(entry)
export const unitFirstRate = (entry: Entry): Rate => unitRate(entry) ?? rateOf(entry?.base_amount_usd)

export function applyEntryMarkup(entry: Entry, amount: number): number | undefined {
  if (!Number.isFinite(amount) || amount < 0) return undefined
  const markup = entry?.markup_multiplier ?? 0
  return amount * (Number.isFinite(markup) && markup > 0 ? markup : AI_COST_MARKUP_MULTIPLIER)
}

/** The price of a number of units, or none where the catalogue has no rate. */
export function priceOfUnits(entry: Entry, rate: Rate, units = 1): number | undefined {
  return rate === undefined ? undefined : applyEntryMarkup(entry, rate * units)
}

/** Where sound has its price, a clip's base amount is that of a silent second and its unit price that with sound. */
export function priceOfSeconds(entry: Entry, seconds: number, withSound: boolean): number | undefined {
  return priceOfUnits(entry, withSound ? unitFirstRate(entry) : baseFirstRate(entry), seconds)
}
