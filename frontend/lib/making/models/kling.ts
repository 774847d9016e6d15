/*
 * Describes three generations of Kling as video families, with the tests that sort their
 * identifiers and the estimates of their prices. An estimate turns the inputs into a catalogue
 * identifier, looks up its entry and multiplies a rate by seconds. The v4 identifiers for editing
 * and video reference are included by both kling4 and klingO3, so the order in which families are
 * asked decides which one answers.
 */
import {
  baseFirstRate,
  findPricingEntry,
  type PricingCatalogMap,
  priceOfSeconds,
  priceOfUnits,
} from '../pricing/catalog-prices'
import { longestSourceSeconds, type VideoFamily, type VideoPriceInputs } from './video-family'

export const KLING_V4_MODEL = 'kling-v4'
export const KLING_V3_MODEL = 'kling-v3'
export const KLING_VIDEO_EDIT_MODEL = 'kling/v4/video-to-video/edit'
/** Makes a new clip from pictures of style and characters, or follows an existing video. */
export const KLING_VIDEO_REFERENCE_MODEL = 'kling/v4/reference-to-video'

const resolutions = ['720p', '1080p', '4k']

export const kling4: VideoFamily = {
  includes: (model) => model === KLING_V4_MODEL || model.startsWith('kling/v4/'),
  clipModels: {
    [KLING_V4_MODEL]: {
      label: 'Kling 4',
      latest: true,
      minDurationSec: 3,
      maxDurationSec: 30,
      resolutions,
    },
  },
  clipModelOf: () => KLING_V4_MODEL,
  sendsVideo: isKlingVideoToVideoModel,
  estimatePrice(catalog, inputs) {
    // A source of unknown length counts as the longest one.
    const { duration = 5, klingO3Tier, videoUrl, sourceSeconds = longestSourceSeconds } = inputs
    const entry = findPricingEntry(catalog, `kling/v4/${modeOf(inputs)}`)
    // Any tier but `pro` and `4k`, or none, is priced as 720p.
    const resolution = { pro: '1080p', '4k': '4k' }[klingO3Tier ?? ''] ?? '720p'
    // A source video selects the input rates, such as `input_1080p`.
    const rate = entry?.meter_rates?.[`${videoUrl ? 'input' : 'output'}_${resolution}`]
    // With a source, its seconds are paid beside those of the result, but never less than twice
    // the result: 5 seconds from a source of 3 cost 10, from a source of 8 they cost 13.
    const seconds = videoUrl ? Math.max(duration + sourceSeconds, 2 * duration) : duration
    return priceOfUnits(entry, rate, seconds)
  },
}

function modeOf(inputs: VideoPriceInputs): string {
  const { model, videoUrl, klingReferenceImageCount, klingElementCount, textToVideo } = inputs
  // Editing is asked first, since an edit has a source video too and would otherwise be taken for
  // a reference.
  if (model.includes('/edit')) return 'video-to-video/edit'
  if (videoUrl || klingReferenceImageCount || klingElementCount || model.includes('reference-to-video')) {
    return 'reference-to-video'
  }
  return textToVideo ? 'text-to-video' : 'image-to-video'
}

export const kling3: VideoFamily = {
  includes: (model) => model === KLING_V3_MODEL,
  clipModels: { [KLING_V3_MODEL]: { minDurationSec: 3, maxDurationSec: 15, resolutions } },
  clipModelOf: () => KLING_V3_MODEL,
  estimatePrice(catalog, inputs) {
    const priceOf = (mode: string) =>
      priceWithSound(catalog, `fal-ai/kling-video/v3/${tierOf(inputs.klingV3Tier)}/${mode}`, inputs)
    // Where words have no price in the catalogue, the price from an image stands in.
    return (inputs.textToVideo ? priceOf('text-to-video') : undefined) ?? priceOf('image-to-video')
  },
}

/** The generation before Kling 4, which named every mode apart. */
export const klingO3: VideoFamily = {
  includes: (model) => isKlingVideoToVideoModel(model) || isKlingReferenceToVideoModel(model),
  clipModelOf: () => KLING_V4_MODEL,
  sendsVideo: isKlingVideoToVideoModel,
  estimatePrice(catalog, inputs) {
    if (isKlingReferenceToVideoModel(inputs.model)) {
      const tier = tierOf(inputs.klingO3Tier)
      return priceWithSound(catalog, `fal-ai/kling-video/o3/${tier}/reference-to-video`, inputs)
    }
    // Reference-to-video has returned above, so only edits and O3 video references get here. They
    // are priced by the entry of their v4 successor.
    const successor = isKlingVideoEditModel(inputs.model)
      ? KLING_VIDEO_EDIT_MODEL
      : KLING_VIDEO_REFERENCE_MODEL
    const entry = findPricingEntry(catalog, successor)
    return priceOfUnits(entry, baseFirstRate(entry), inputs.duration || 5)
  },
}

const tierOf = (tier: string | undefined) => (tier === 'pro' || tier === '4k' ? tier : 'standard')

function priceWithSound(catalog: PricingCatalogMap, model: string, inputs: VideoPriceInputs) {
  const { duration, klingNativeGenerateAudio = true } = inputs
  // No duration, or 0, counts as 5 seconds, and sound is priced in unless it is switched off.
  return priceOfSeconds(findPricingEntry(catalog, model), duration || 5, klingNativeGenerateAudio)
}

const isO3Model = (model: string, mode: string) => model.includes('kling-video/o3/') && model.includes(mode)

export function isKlingV4Model(model: string): boolean {
  return model === KLING_V4_MODEL
}

export function isKlingVideoEditModel(model: string): boolean {
  return model === KLING_VIDEO_EDIT_MODEL || isO3Model(model, 'video-to-video/edit')
}

export function isKlingVideoReferenceModel(model: string): boolean {
  return model === KLING_VIDEO_REFERENCE_MODEL || isO3Model(model, 'video-to-video/reference')
}

export function isKlingVideoToVideoModel(model: string): boolean {
  return isKlingVideoEditModel(model) || isKlingVideoReferenceModel(model)
}

/**
 * The v4 reference identifier passes this test and isKlingVideoReferenceModel as well, so the two
 * don't exclude each other. For O3 they do, because `video-to-video` is ruled out here.
 */
export function isKlingReferenceToVideoModel(model: string): boolean {
  return (
    model === KLING_VIDEO_REFERENCE_MODEL ||
    (isO3Model(model, 'reference-to-video') && !model.includes('video-to-video'))
  )
}
