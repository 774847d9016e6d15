/*
 * Describes the Seedance video family and estimates the price of a clip. The inputs choose a
 * version and a mode, which together form the catalog key, and the price of image-to-video stands
 * in when that mode has none. The estimate multiplies pixels by paid seconds, using a token rate
 * if there is one and otherwise a rate per second.
 */
import {
  applyEntryMarkup,
  baseFirstRate,
  findPricingEntry,
  type PricingCatalogMap,
  unitFirstRate,
} from '../pricing/catalog-prices'
import { longestSourceSeconds, type VideoFamily, type VideoPriceInputs } from './video-family'

export const SEEDANCE_20_MODEL = 'bytedance/seedance-2.0/image-to-video'
export const SEEDANCE_25_MODEL = 'bytedance/seedance-2.5/image-to-video'

export const seedance: VideoFamily = {
  includes: (model) => model.includes('seedance-2.'),
  clipModels: {
    [SEEDANCE_20_MODEL]: {
      minDurationSec: 4,
      maxDurationSec: 15,
      supportsAutoDuration: true,
      resolutions: ['480p', '720p', '1080p'],
    },
    [SEEDANCE_25_MODEL]: {
      label: 'Seedance 2.5',
      latest: true,
      minDurationSec: 4,
      maxDurationSec: 30,
      supportsAutoDuration: true,
      resolutions: ['480p', '720p'],
    },
  },
  // Whatever isn't recognised as 2.5 gets the lengths and resolutions of 2.0.
  clipModelOf: (model) => (isSeedance25Model(model) ? SEEDANCE_25_MODEL : SEEDANCE_20_MODEL),
  lengthField: 'seedanceDuration',
  estimatePrice(catalog, inputs) {
    const version = isSeedance25Model(inputs.model) ? '2.5' : '2.0'
    const priceOf = (mode: string) => estimateMode(catalog, `bytedance/seedance-${version}/${mode}`, inputs)
    return priceOf(modeOf(inputs)) ?? priceOf('image-to-video')
  },
}

export function isSeedanceModel(model: string): boolean {
  return model.startsWith('bytedance/seedance-2.')
}

export function isSeedance25Model(model: string): boolean {
  // The closing slash is part of the test, so a bare "bytedance/seedance-2.5" doesn't count.
  return model.startsWith('bytedance/seedance-2.5/')
}

/** In seconds. */
export function getSeedanceMaxDuration(model: string): number {
  return isSeedance25Model(model) ? 30 : 15
}

function modeOf(inputs: VideoPriceInputs): string {
  if (inputs.textToVideo) return 'text-to-video'
  const { seedanceReferenceImageCount = 0, seedanceReferenceVideoCount, seedanceReferenceAudioCount } = inputs
  // A single reference image is still image-to-video. It takes a second one, or a reference video
  // or sound, to change the mode.
  return seedanceReferenceImageCount > 1 || seedanceReferenceVideoCount || seedanceReferenceAudioCount
    ? 'reference-to-video'
    : 'image-to-video'
}

function estimateMode(catalog: PricingCatalogMap, key: string, inputs: VideoPriceInputs) {
  const entry = findPricingEntry(catalog, key)
  const { seedanceResolution = '720p', seedanceAspectRatio, seedanceReferenceVideoCount = 0 } = inputs
  const isNewest = isSeedance25Model(inputs.model)
  // With a reference video at 720p this is "input_720p", without one "output_720p". Only 2.5 looks
  // its rate up by this name.
  const meter = `${seedanceReferenceVideoCount > 0 ? 'input' : 'output'}_${seedanceResolution.toLowerCase()}`
  const tokenRate = isNewest ? entry?.meter_rates?.[meter] : unitFirstRate(entry)
  const secondRate = baseFirstRate(entry)

  // When the real length of the reference videos isn't given, each counts as the longest allowed.
  // Only 2.5 adds these seconds to the paid ones.
  const { sourceSeconds = seedanceReferenceVideoCount * longestSourceSeconds } = inputs
  const seconds = paidSeconds(inputs) + (isNewest ? sourceSeconds : 0)
  const pixels = countPixels(seedanceResolution, seedanceAspectRatio)
  if (tokenRate !== undefined) {
    // Five seconds at 1280 × 720 come to 921,600 × 5 × 24 / 1024 = 108,000 tokens, so the rate is
    // multiplied by 108.
    const tokens = (pixels * seconds * 24) / 1024
    return applyEntryMarkup(entry, (tokens / 1000) * tokenRate)
  }
  // The rate of a second holds for 1280 × 720.
  return secondRate === undefined
    ? undefined
    : applyEntryMarkup(entry, secondRate * (pixels / 921_600) * seconds)
}

/** Where the model chooses the length, the longest one counts. */
function paidSeconds({ model, seedanceDuration = 'auto' }: VideoPriceInputs): number {
  const longest = getSeedanceMaxDuration(model)
  // "auto" parses to NaN and falls through to the longest length. The next line keeps numbers in
  // range: "2" becomes 4, and "20" becomes 15 on 2.0.
  const seconds = Number.parseInt(seedanceDuration, 10) || longest
  return Math.min(Math.max(4, seconds), longest)
}

function countPixels(resolution: string, aspectRatio: string | undefined): number {
  const [width, height] = sizeOf(resolution)
  // A square clip uses the shorter side twice, so 1080p gives 1080 × 1080. Other ratios count as
  // the full frame.
  return aspectRatio === '1:1' ? height * height : width * height
}

function sizeOf(resolution: string): [width: number, height: number] {
  if (resolution === '480p') return [854, 480]
  if (resolution.toLowerCase() === '4k') return [3840, 2160]
  return resolution === '1080p' ? [1920, 1080] : [1280, 720]
}
