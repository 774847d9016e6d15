/*
 * Describes the Nano Banana 3 image family: which models belong to it, what they cost and which
 * options are sent. An image size is reduced to its longest edge, which then decides the price
 * factor for other providers and the resolution tier in the request.
 */
import { baseFirstRate, priceOfUnits } from '../pricing/catalog-prices'
import { nearestRatio } from './aspect-ratios'
import { buildCappedOptions, findCappedProblem, readMaxCharge } from './capped-charge'
import type { ImageFamily } from './image-family'
import { type ImageSize, measureLongestEdge } from './image-sizes'

export const NANO_BANANA_MODEL = 'google/nano-banana-3'
export const NANO_BANANA_EDIT_MODEL = 'google/nano-banana-3/edit'

export const nanoBanana: ImageFamily = {
  label: 'Nano Banana 3',
  textModel: NANO_BANANA_MODEL,
  editModel: NANO_BANANA_EDIT_MODEL,
  maxImages: 4,
  maxReferences: 14,
  includes: (model) => model.includes('nano-banana-3'),
  estimatePrice(entry, inputs, images, model) {
    // The prefix covers the edit model too. For both, the price comes from the inputs alone, and
    // the catalog entry and number of images play no part.
    if (model.startsWith(NANO_BANANA_MODEL)) return readMaxCharge(inputs)
    return priceOfUnits(entry, baseFirstRate(entry), priceFactor(inputs.imageSize) * images)
  },
  findProblem: findCappedProblem,
  buildOptions: (inputs) => ({
    ...buildCappedOptions(inputs),
    aspect_ratio: getNanoBananaAspectRatio(inputs),
    resolution: getNanoBananaResolutionTier(inputs.imageSize),
    thinking_level: inputs.nanoThinkingLevel,
    enable_web_search: inputs.nanoEnableWebSearch,
  }),
}

// prettier-ignore
export const EXTENDED_ASPECT_RATIOS = [
  'auto', '21:9', '16:9', '3:2', '4:3', '5:4', '1:1', '4:5', '3:4', '2:3', '9:16', '4:1', '1:4', '8:1', '1:8',
]

export const getNanoBananaAspectRatio = ({ aspectRatio }: { aspectRatio: string }) =>
  nearestRatio(EXTENDED_ASPECT_RATIOS, aspectRatio) ?? 'auto'

/** Other providers of the model charge by size. */
function priceFactor(size: ImageSize | undefined): number {
  // Without a size the factor is 1, as for an edge of 1024.
  const edge = size === undefined ? 1024 : measureLongestEdge(size)
  if (edge >= 3000) return 2
  if (edge >= 1800) return 1.5
  // An edge of 0 gets the normal factor and not the discount for small pictures.
  return edge > 0 && edge <= 600 ? 0.75 : 1
}

export type NanoBananaResolution = '1K' | '2K' | '4K' | '8K'

export function getNanoBananaResolutionTier(size: ImageSize): NanoBananaResolution {
  // An edge of 1920 gives 2K and one of 3840 gives 4K. Below 1800 everything is 1K.
  const edge = measureLongestEdge(size)
  if (edge >= 7000) return '8K'
  if (edge >= 3000) return '4K'
  return edge >= 1800 ? '2K' : '1K'
}

/**
 * The way back from a tier to a size. The edge of 8192 lies above the 7000 limit, so it reads as
 * 8K again.
 */
const sizeOfTier: Record<NanoBananaResolution, ImageSize> = {
  '1K': 'square_hd',
  '2K': 'landscape_16_9_hd',
  '4K': 'landscape_16_9_4k',
  '8K': { width: 8192, height: 8192 },
}

export function nanoBananaTierToImageSize(tier: NanoBananaResolution): ImageSize {
  return sizeOfTier[tier]
}
