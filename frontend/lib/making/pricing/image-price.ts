import { resolveFluxVariant } from '../models/flux'
import type { ImagePriceInputs } from '../models/image-family'
import { CRYSTAL_UPSCALER_MODEL, getImageCount, findImageFamily } from '../models/image-models'
import { countMegapixels, type PixelSize } from '../models/image-sizes'
import { estimateModel3dPrice, is3dModel, type Model3dPriceInputs } from '../models/models-3d'
import { NANO_BANANA_MODEL } from '../models/nano-banana'
import {
  applyEntryMarkup,
  baseFirstRate,
  findPricingEntry,
  type PricingCatalogMap,
  unitFirstRate,
} from './catalog-prices'

/** These models bill by use: their price is only the most that the person allows. */
export function isBilledByUse(model: string): boolean {
  return [NANO_BANANA_MODEL, 'openai/gpt-image-2.6'].some((name) => model.startsWith(name))
}

export interface ImageEstimateInputs extends ImagePriceInputs, Model3dPriceInputs {
  model: string
  flux2Quality?: string
  numImages?: number
}

/** The price of pictures or of a 3D model in dollars, markup included, or none while it can't be told. */
export function estimateImagePrice(
  catalog: PricingCatalogMap,
  inputs: ImageEstimateInputs,
): number | undefined {
  const model = resolveFluxVariant(inputs.model, inputs.flux2Quality)
  const entry = findPricingEntry(catalog, model)
  if (!entry) return undefined
  if (is3dModel(model)) return estimateModel3dPrice(model, entry, inputs)

  const images = getImageCount(model, inputs.numImages)
  const family = findImageFamily(model)
  if (family) return family.estimatePrice(entry, inputs, images, model)

  const base = baseFirstRate(entry)
  const unit = unitFirstRate(entry)
  if (base === undefined || unit === undefined) return undefined
  const megapixels = countMegapixels(inputs.imageSize ?? 'landscape_4_3')
  // The first megapixel has its own rate, and each further one counts whole as soon as it is begun.
  const further = Math.max(1, Math.ceil(megapixels)) - 1
  const amount = model.includes('flux-2-pro') ? base + further * unit : base * megapixels
  return applyEntryMarkup(entry, amount * images)
}

/** Sizes of the result, in pixels. Each step doubles the price of an upscale. */
export const CRYSTAL_UPSCALE_PIXEL_TIERS = [
  4_400_000, 8_800_000, 17_600_000, 27_500_000, 55_000_000, 110_000_000,
]

export function estimateUpscalePrice(
  catalog: PricingCatalogMap,
  factor: number,
  source: PixelSize | null | undefined,
): number | undefined {
  const entry = findPricingEntry(catalog, CRYSTAL_UPSCALER_MODEL)
  const base = baseFirstRate(entry) ?? 0
  const isKnown = source && [base, source.width, source.height].every((value) => value > 0)
  if (!isKnown || !(factor >= 1 && factor <= 100)) return undefined
  const { width, height } = upscaledSize(source, factor)
  const tier = CRYSTAL_UPSCALE_PIXEL_TIERS.findIndex((limit) => width * height <= limit)
  return applyEntryMarkup(entry, base * 2 ** (tier < 0 ? CRYSTAL_UPSCALE_PIXEL_TIERS.length : tier))
}

export function upscaledSize({ width, height }: PixelSize, factor: number): PixelSize {
  return { width: Math.ceil(width * factor), height: Math.ceil(height * factor) }
}
