/*
 * Prices pictures, 3D models and upscales against one small catalogue whose entries each bring out
 * a rule of the lookup or of the sums. Expected amounts are written as rate times quantity times
 * markup, so a failing row shows which factor changed.
 */
import { expect, test } from 'vitest'
import { buildPricingCatalogMap } from './catalog-prices'
import { estimateImagePrice, estimateUpscalePrice, type ImageEstimateInputs } from './image-price'
import type { PricingCatalogEntry } from './pricing-catalog'

const entry = (catalog_key: string, amounts: Partial<PricingCatalogEntry>) =>
  ({ catalog_key, ...amounts }) as PricingCatalogEntry

/**
 * Keys are normalised before they are stored, so ` Flux-2 ` lands on the same key as the entry
 * above it and replaces it: the base amount of 9 with no meter rates must never show up in a
 * price. A markup of 0 counts as none, which leaves the usual 1.2.
 */
const catalog = buildPricingCatalogMap([
  entry('blackforestlabs/flux-3.1/fast/text-to-image', { base_amount_usd: 9 }),
  entry(' Flux-2 ', { base_amount_usd: 9, meter_rates: { resolution_1k: 0.02 } }),
  entry('flux-2-pro', { markup_multiplier: 1.5, meter_rates: { resolution_2k: 0.1 } }),
  entry('google/nano-banana-3', {}),
  entry('fal-ai/nano-banana-3', { base_amount_usd: 0.1 }),
  entry('fal-ai/pixal3d', { markup_multiplier: 0 }),
  entry('hunyuan3d', { base_amount_usd: 0.375, unit_price_usd: 1 }),
  entry('marble-1.1', { unit_price_usd: 1, unit_price_override_usd: 2 }),
  entry('owed/picture', { base_amount_usd: -1 }),
  entry('old/picture', { base_amount_usd: 0, unit_price_usd: 5 }),
  entry('old/flux-2-pro', { base_amount_usd: 0.03, unit_price_usd: 0.015 }),
  entry('tembrel/crystal-upscaler', { base_amount_usd: 0.05 }),
])

// Ten pictures are charged as four. A base amount of 0 is a real price and wins over the unit
// price of 5, whereas -1 is no price at all. In the last row the size is begun in its third
// megapixel, so two further ones are added to the base, for each of two pictures.
test.each<[ImageEstimateInputs, number | undefined]>([
  [{ model: '' }, undefined],
  [{ model: 'blackforestlabs/flux-3.1/fast/text-to-image', numImages: 10 }, 0.02 * 4 * 1.2],
  [{ model: 'blackforestlabs/flux-3.1/fast/text-to-image', imageResolution: '4K' }, undefined],
  [
    { model: 'blackforestlabs/flux-3.1/fast/text-to-image', flux2Quality: 'pro', imageResolution: '2K' },
    0.1 * 1.5,
  ],
  [{ model: 'google/nano-banana-3', numImages: 3 }, 1],
  [{ model: 'google/nano-banana-3', imageMaxCostUSD: 150 }, undefined],
  [{ model: 'fal-ai/nano-banana-3', imageSize: 'landscape_16_9_hd' }, 0.1 * 1.5 * 1.2],
  [{ model: 'fal-ai/pixal3d' }, 0.3 * 1.2],
  [{ model: 'fal-ai/pixal3d', resolution: 1536 }, 0.42 * 1.2],
  [{ model: 'fal-ai/hunyuan-3d/v3.1/pro/image-to-3d', hunyuanFaceCount: 500_000 }, 0.375 * 1.2],
  [
    {
      model: 'fal-ai/hunyuan-3d/v3.1/pro/image-to-3d',
      hunyuanEnablePbr: true,
      hunyuanFaceCount: 300_000,
      hunyuanBackImageUrl: '/back.png',
      hunyuanTopImageUrl: '/top.png',
    },
    (0.375 + 0.45) * 1.2,
  ],
  [{ model: 'marble-1.1' }, 2 * 1.2],
  [{ model: 'old/picture' }, 0],
  [{ model: 'owed/picture' }, undefined],
  [{ model: 'old/flux-2-pro', imageSize: 'landscape_16_9_hd', numImages: 2 }, (0.03 + 2 * 0.015) * 2 * 1.2],
])('%j costs %d dollars', (inputs, dollars) => {
  const price = estimateImagePrice(catalog, inputs)
  if (dollars === undefined) expect(price).toBeUndefined()
  else expect(price).toBeCloseTo(dollars, 10)
})

// Doubling the sides gives 4,000,000 pixels, within the first tier; 2.1 times gives 4,410,000,
// just past its limit of 4,400,000. The last row makes 192,000,000, beyond every tier, so the
// price is 2 to the power of 6 times the base.
test.each([
  [1000, 1000, 2, 1],
  [1000, 1000, 2.1, 2],
  [4000, 3000, 4, 64],
])('a picture of %i × %i enlarged %d times costs the base %i times', (width, height, factor, times) => {
  expect(estimateUpscalePrice(catalog, factor, { width, height })).toBeCloseTo(0.05 * times * 1.2, 10)
})

test('an upscale without a known size, factor or rate has no price', () => {
  const size = { width: 1000, height: 1000 }
  expect(estimateUpscalePrice(catalog, 2, null)).toBeUndefined()
  expect(estimateUpscalePrice(catalog, 2, { width: 0, height: 1000 })).toBeUndefined()
  expect(estimateUpscalePrice(catalog, 0.5, size)).toBeUndefined()
  expect(estimateUpscalePrice(buildPricingCatalogMap([]), 2, size)).toBeUndefined()
})
