/*
 * Estimates what a run of the tools for a finished clip costs, and tells which identifiers each
 * tool answers to. The settings become an amount of seconds, minutes or megapixels, which is
 * priced at the base rate of the model's catalog entry. Each estimate looks up its own constant,
 * so an identifier that merely contains a tool's name is priced from the same entry. The result
 * can be undefined, and lip sync alone falls back to a fixed rate.
 */
import {
  baseFirstRate,
  findPricingEntry,
  type PricingCatalogMap,
  priceOfUnits,
} from '../pricing/catalog-prices'
import { AI_PRICING, applyCostMarkup } from '../pricing/price-fallbacks'
import type { VideoFamily } from './video-family'

export const LIP_SYNC_MODEL = 'kwaivgi/kling-lip-sync'
export const MMAUDIO_MODEL = 'fal-ai/mmaudio-v2'
export const SFX_VIDEO_TO_VIDEO_MODEL = 'mirelo-ai/sfx2.0/video-to-video'
export const SUBTITLES_MODEL = 'veed/subtitles'
export const VIDEO_UPSCALER_MODEL = 'fal-ai/video-upscaler'

/** They take some run longer than others: the price is that of so many units of the model's base rate. */
function priceOf(catalog: PricingCatalogMap, model: string, units: number): number | undefined {
  const entry = findPricingEntry(catalog, model)
  return priceOfUnits(entry, baseFirstRate(entry), units)
}

export const lipSync: VideoFamily = {
  includes: (model) => model === LIP_SYNC_MODEL,
  // A length of 0 counts as missing too: the catalog price and the fallback then both assume 5
  // seconds.
  estimatePrice: (catalog, { duration }) =>
    priceOf(catalog, LIP_SYNC_MODEL, duration || 5) ??
    applyCostMarkup((duration || 5) * AI_PRICING.replicate[LIP_SYNC_MODEL]),
}

/** Subtitle styles that move. They cost twice as much. */
export const VEED_DYNAMIC_PRESETS = [
  'glass',
  'whisper',
  'glide2',
  'fusion',
  'glide',
  'terminal',
  'handwritten',
]

export const subtitles: VideoFamily = {
  includes: (model) => model === SUBTITLES_MODEL,
  sendsVideo: () => true,
  estimatePrice(catalog, { veedPreset = '', veedResolutionTier, ...source }) {
    const seconds = source.sourceSeconds ?? source.veedSourceDurationSeconds ?? 0
    // Less than a minute counts as a full one, and so does an unknown length. Beyond that, parts
    // of a minute count: 90 seconds in the style 'glass' above 1080 give 1.5 × 2 × 2 = 6 units.
    const minutes = Math.max(60, seconds) / 60
    const sizeFactor = veedResolutionTier === 'above_1080' ? 2 : 1
    const styleFactor = VEED_DYNAMIC_PRESETS.includes(veedPreset.trim()) ? 2 : 1
    return priceOf(catalog, SUBTITLES_MODEL, minutes * sizeFactor * styleFactor)
  },
}

export const mmaudio: VideoFamily = {
  includes: (model) => model.includes('mmaudio'),
  sendsVideo: () => true,
  estimatePrice: (catalog, { duration }) => priceOf(catalog, MMAUDIO_MODEL, duration || 8),
}

export const soundEffects: VideoFamily = {
  includes: (model) => model === SFX_VIDEO_TO_VIDEO_MODEL,
  sendsVideo: () => true,
  estimatePrice(catalog, { duration, numSamples }) {
    // Nothing or 0 becomes 1, and more than 4 becomes 4: 10 seconds with 6 samples are priced as
    // 40.
    const samples = Math.min(Math.max(1, numSamples || 1), 4)
    return priceOf(catalog, SFX_VIDEO_TO_VIDEO_MODEL, (duration || 10) * samples)
  },
}

export const videoUpscaler: VideoFamily = {
  includes: (model) => model.includes('video-upscaler'),
  sendsVideo: () => true,
  estimatePrice(catalog, { videoScale, videoUrl = '', sourceMegapixels = guessMegapixels(videoUrl) }) {
    const entry = findPricingEntry(catalog, VIDEO_UPSCALER_MODEL)
    const rate = baseFirstRate(entry)
    // Without this, a missing rate would turn the amount into NaN, which isn't recognised as a
    // missing price.
    if (rate === undefined) return undefined
    // The scale applies to both sides of the picture, hence the square: 2.07 megapixels at scale 2
    // count as 8.28.
    const amount = (videoScale || 2) ** 2 * sourceMegapixels * rate
    return priceOfUnits(entry, Math.round(amount * 10_000) / 10_000)
  },
}

const megapixelsByHint: [hints: string[], megapixels: number][] = [
  [['4k', '2160p', '3840x2160'], 8.29],
  [['1440p', '2560x1440'], 3.69],
  [['1080p', '1920x1080', 'fullhd'], 2.07],
  [['720p', '1280x720', 'hd'], 0.92],
  [['480p', '640x480', 'sd'], 0.31],
  [['360p', '640x360'], 0.23],
  [['240p', '426x240'], 0.1],
]

/** Nobody has measured the video yet: its address may tell the size. */
function guessMegapixels(videoUrl: string): number {
  const address = videoUrl.toLowerCase()
  // The first row that matches wins, so the order matters: 'fullhd' also contains 'hd' and must be
  // met first to give 2.07, not 0.92. An address without a hint counts as 720p.
  return megapixelsByHint.find(([hints]) => hints.some((hint) => address.includes(hint)))?.[1] ?? 0.92
}
