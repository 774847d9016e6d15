import type { VideoPriceInputs } from '../models/video-family'
import { findVideoFamily } from '../models/video-models'
import type { PricingCatalogMap } from './catalog-prices'
import { applyCostMarkup } from './price-fallbacks'

/** In dollars, markup included, or none while it can't be told. */
export function estimateVideoPrice(catalog: PricingCatalogMap, inputs: VideoPriceInputs): number | undefined {
  if (!inputs.model) return undefined
  const family = findVideoFamily(inputs.model)
  return family ? family.estimatePrice(catalog, inputs) : applyCostMarkup((inputs.duration || 5) * 0.095)
}
