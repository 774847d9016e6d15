/*
 * Compares the estimates for clips and sounds with sums worked out by hand, on a small catalogue
 * made for the purpose. The expected amounts are written before markup, and the tests multiply
 * them by 1.2. The rows cover which entry a model and its references lead to, how a length is
 * bounded before it is charged, and what holds where the catalogue has no entry.
 */
import { expect, test } from 'vitest'
import type { VideoPriceInputs } from '../models/video-family'
import { estimateAudioPrice } from './audio-price'
import { buildPricingCatalogMap } from './catalog-prices'
import type { PricingCatalogEntry } from './pricing-catalog'
import { estimateVideoPrice } from './video-price'

/**
 * Where an entry has several amounts, they differ, so that a price taken from the wrong one shows.
 * A plain kling-v4 clip is expected to cost 0.1 * 5, which proves that the 720p rate goes before
 * the base amount of 9.
 */
const entries: Record<string, Partial<PricingCatalogEntry>> = {
  'kling/v4/image-to-video': { base_amount_usd: 9, meter_rates: { output_720p: 0.1 } },
  'kling/v4/reference-to-video': { meter_rates: { output_720p: 0.2, input_1080p: 0.3 } },
  'fal-ai/kling-video/v3/pro/image-to-video': { base_amount_usd: 0.1, unit_price_usd: 0.15 },
  'fal-ai/veo3.1/image-to-video': { base_amount_usd: 0.2, unit_price_usd: 0.4 },
  'bytedance/seedance-2.0/image-to-video': { unit_price_usd: 0.01 },
  'bytedance/seedance-2.5/image-to-video': { base_amount_usd: 0.1 },
  'bytedance/seedance-2.5/reference-to-video': { meter_rates: { input_480p: 0.01 } },
  'minimax/h3/text-to-video': { unit_price_usd: 0.3 },
  'minimax/h3/reference-to-video': { base_amount_usd: 0.25 },
  'veed/subtitles': { base_amount_usd: 0.1 },
  'fal-ai/video-upscaler': { base_amount_usd: 0.1 },
  'mirelo-ai/sfx2.0/video-to-video': { base_amount_usd: 0.01 },
  'minimax/speech-2.8-hd': { base_amount_usd: 0.1 },
  'minimax/music-2.6': { base_amount_usd: 0.15 },
}
/**
 * Each key becomes the entry's catalog_key, by which prices are found. The cast lets an entry name
 * just the amounts that matter to its rows.
 */
const catalog = buildPricingCatalogMap(
  Object.entries(entries).map(
    ([catalog_key, amounts]) => ({ catalog_key, ...amounts }) as PricingCatalogEntry,
  ),
)

const seedance20 = 'bytedance/seedance-2.0/image-to-video'
const seedance25 = 'bytedance/seedance-2.5/image-to-video'
/**
 * Thousands of tokens for one second of a square clip: 720 * 720 * 24 / 1024 is 12,150, so 12.15.
 * The row that uses it sets no duration and expects 15 seconds: 12.15 * 15 * 0.01 = 1.8225 dollars
 * before markup.
 */
const squareTokens = (720 * 720 * 24) / 1024 / 1000

/** Prices before markup. */
test.each<[VideoPriceInputs, number | undefined]>([
  [{ model: '' }, undefined],
  [{ model: 'kling-v4' }, 0.1 * 5],
  [{ model: 'kling-v4', klingO3Tier: 'pro' }, undefined],
  [{ model: 'kling-v4', klingElementCount: 1, duration: 10 }, 0.2 * 10],
  [
    { model: 'kling/v4/reference-to-video', klingO3Tier: 'pro', videoUrl: '/a.mp4', duration: 10 },
    0.3 * 40.05,
  ],
  [{ model: 'kling/v4/reference-to-video', klingO3Tier: 'pro', videoUrl: '/a.mp4', duration: 40 }, 0.3 * 80],
  [{ model: 'kling-v3', klingV3Tier: 'pro', textToVideo: true }, 0.15 * 5],
  [{ model: 'fal-ai/veo3.1/image-to-video', textToVideo: true, veo3Duration: '5s' }, 0.2 * 8],
  [{ model: 'fal-ai/veo3.1/image-to-video', veo3GenerateAudio: true, veo3Duration: '4s' }, 0.4 * 4],
  [{ model: seedance20, seedanceAspectRatio: '1:1' }, squareTokens * 15 * 0.01],
  [{ model: seedance25, seedanceDuration: '45' }, 0.1 * 30],
  [{ model: seedance25, seedanceDuration: '3' }, 0.1 * 4],
  [
    { model: seedance25, seedanceReferenceVideoCount: 1, seedanceDuration: '10', seedanceResolution: '480p' },
    ((854 * 480 * 24) / 1024 / 1000) * 40.05 * 0.01,
  ],
  [{ model: 'minimax-h3', duration: 20 }, 0.3 * 15],
  [{ model: 'minimax-h3', textToVideo: false, h3ReferenceImageCount: 7 }, 0.25 * 5 + 2 * 0.08],
  [{ model: 'minimax-h3', h3ReferenceImageCount: 1, h3LoraUrl: '/look', duration: 3 }, 0.1625 * 5],
  [{ model: 'minimax-h3-max', h3ReferenceVideoCount: 2, h3ReferenceImageCount: 5 }, 0.08 * 7 + 0.02],
  [{ model: 'minimax-h3-max-turbo', h3Resolution: '480p' }, 0.04 * 5 * 0.625],
  [{ model: 'kwaivgi/kling-lip-sync' }, 0.014 * 5],
  [{ model: 'veed/subtitles', veedPreset: 'glass', veedSourceDurationSeconds: 30 }, 0.1 * 2],
  [{ model: 'fal-ai/video-upscaler', videoUrl: '/rain-1080p.mp4' }, 0.828],
  [{ model: 'fal-ai/video-upscaler', videoUrl: '/rain-1080p.mp4', sourceMegapixels: 0.5 }, 0.2],
  [{ model: 'mirelo-ai/sfx2.0/video-to-video', numSamples: 9 }, 0.01 * 10 * 4],
  [{ model: 'another' }, 0.475],
])('%j costs %d dollars before markup', (inputs, dollars) => {
  // Lengths are bounded first: 45 seconds of seedance25 are charged as 30, and 3 as 4. A given
  // film adds to the seconds: with one, the kling reference model charges 40.05 for a clip of 10
  // and 80 for a clip of 40.
  const price = estimateVideoPrice(catalog, inputs)
  // No price is a result of its own, not 0: an empty model has none, nor has the pro tier of
  // kling-v4, whose entry lists only a 720p rate.
  if (dollars === undefined) expect(price).toBeUndefined()
  else expect(price).toBeCloseTo(dollars * 1.2, 10)
})

// Each of the three emoji takes two UTF-16 units, so `length` would say 6. The speech row expects
// 3 characters, 0.0003 dollars before markup, while music costs the same whatever the text's
// length.
test.each([
  ['minimax/speech-2.8-hd', (3 / 1000) * 0.1],
  ['minimax/music-2.6', 0.15],
])('a sound of %s costs %d dollars before markup, by what people count as characters', (model, dollars) => {
  expect(estimateAudioPrice(catalog, { model, text: '🎬🎬🎬' })).toBeCloseTo(dollars * 1.2, 10)
})
