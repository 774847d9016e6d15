/*
 * Describes the Veo 3.1 family with its normal and fast models, and prices a clip by its seconds,
 * with or without sound.
 */
import { findPricingEntry, priceOfSeconds } from '../pricing/catalog-prices'
import type { ClipModel, VideoFamily } from './video-family'

export const VEO_MODEL = 'fal-ai/veo3.1/image-to-video'
export const VEO_FAST_MODEL = 'fal-ai/veo3.1/fast/image-to-video'

const veo31: ClipModel = {
  label: 'Veo 3.1',
  minDurationSec: 4,
  maxDurationSec: 8,
  durationOptionsSec: [4, 6, 8],
  resolutions: ['720p', '1080p'],
}

export const veo: VideoFamily = {
  includes: isVeoModel,
  clipModels: { [VEO_MODEL]: veo31, [VEO_FAST_MODEL]: { ...veo31, label: 'Veo 3.1 Fast' } },
  clipModelOf: (model) => (model.includes('fast') ? VEO_FAST_MODEL : VEO_MODEL),
  lengthField: 'veo3Duration',
  estimatePrice(catalog, { veo3Duration = '', veo3GenerateAudio = false, veo3Mode, textToVideo }) {
    // Any value other than "4s" or "6s", an empty one included, is priced as 8 seconds.
    const seconds = { '4s': 4, '6s': 6 }[veo3Duration] ?? 8
    const fromImage = veo3Mode === 'fast' ? VEO_FAST_MODEL : VEO_MODEL
    const priceOf = (model: string) =>
      priceOfSeconds(findPricingEntry(catalog, model), seconds, veo3GenerateAudio)
    // Text-to-video is listed under the shorter name, such as "fal-ai/veo3.1/fast". If that gives
    // no price, the image model's price is used.
    const fromWords = textToVideo ? priceOf(fromImage.replace('/image-to-video', '')) : undefined
    return fromWords ?? priceOf(fromImage)
  },
}

export function isVeoModel(model: string): boolean {
  return model.includes('veo3')
}
