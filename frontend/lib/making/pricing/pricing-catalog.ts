/** How a rule can be applied. */
export const PRICE_MODES = [
  'flat',
  'flat_plus_preview',
  'flat_scaled',
  'formula',
  'composite',
  'per_1k_tokens',
  'per_1k_characters',
  'resolution_per_image',
  'image_token_components',
  'kling_v4_seconds',
  'per_megapixel',
  'per_second',
  'per_second_composite',
  'tiered_megapixels',
  'tiered_output_megapixels',
] as const

/** What a price can be for. */
export const PRICE_UNITS = [
  'run',
  'job',
  'image',
  'second',
  'tokens',
  'characters',
  'million_tokens',
  'megapixel',
  'megapixels',
] as const

/** The price rule of one model. Amounts are US dollars, before markup. */
export interface PricingCatalogEntry {
  /** The model's identifier; readers ignore letter case. */
  catalog_key: string
  /** Who runs the model, as in "fal" or "openai"; "internal" for our own. */
  provider: string
  price_mode: (typeof PRICE_MODES)[number] | ''
  unit: (typeof PRICE_UNITS)[number] | ''
  unit_price_usd: number | null
  /** An administrator's price in place of the provider's. */
  unit_price_override_usd: number | null
  base_amount_usd: number | null
  markup_multiplier: number
  /** Prices of a model's components, by names such as `resolution_1k` or `output_720p`. */
  meter_rates?: Record<string, number> | null
  /** "manual" for a rule kept by hand; any other follows the provider's price list. */
  sync_mode: string
  manual_override_lock: boolean
  notes: string
  fal_synced_at: string | null
  updated_at: string
}

export interface PricingCatalog {
  entries?: PricingCatalogEntry[]
}
