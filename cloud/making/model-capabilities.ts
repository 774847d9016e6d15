/*
 * Describes the image and video models on offer and serves both lists over two GET routes. The
 * video list is derived once, when the module loads, from the shared fallback options and each
 * model's capability record, extended with what shots need to know. Both routes return these same
 * arrays on each request, so nothing should change them in place.
 */
import { FLUX_FAST_TEXT_TO_IMAGE_MODEL } from '@/frontend/lib/making/models/flux'
import { GPT_IMAGE_MODEL } from '@/frontend/lib/making/models/gpt-image'
import { KLING_V4_MODEL } from '@/frontend/lib/making/models/kling'
import { MINIMAX_H3_LORA_MODEL } from '@/frontend/lib/making/models/minimax-h3'
import { NANO_BANANA_MODEL } from '@/frontend/lib/making/models/nano-banana'
import { SEEDANCE_25_MODEL } from '@/frontend/lib/making/models/seedance'
import {
  getVideoModelCapability,
  VIDEO_MODEL_FALLBACK_OPTIONS,
  type VideoModelCapability,
} from '@/frontend/lib/making/models/video-capabilities'
import { getVideoAudioCapability } from '@/frontend/lib/making/prompts/audio-direction'
import type { RouteGroup } from '../requests/family'

/** What shots read of a clip model besides. */
interface ShotCapability extends VideoModelCapability {
  tiers: string[]
  supports_generate_audio: boolean
  supports_end_frame: boolean
  max_reference_images: number
}

/**
 * The most reference images a clip model takes. A model without an entry here is listed with 0.
 */
const referenceLimits = new Map([
  [KLING_V4_MODEL, 10],
  [MINIMAX_H3_LORA_MODEL, 9],
  [SEEDANCE_25_MODEL, 30],
])

export const imageModels = [
  { model: FLUX_FAST_TEXT_TO_IMAGE_MODEL, label: 'FLUX 3.1' },
  { model: NANO_BANANA_MODEL, label: 'Nano Banana 3' },
  { model: GPT_IMAGE_MODEL, label: 'GPT Image 2.6' },
]

export const videoModels = VIDEO_MODEL_FALLBACK_OPTIONS.map(
  ({ value: model, label, latest }): ShotCapability => {
    // The camel case fields of this record become snake case below, and its lists are copied, so
    // the answer doesn't share arrays with it.
    const capability = getVideoModelCapability(model)
    // Kling names its resolutions by tiers: shots would ask, and charge, for one thing twice.
    const hasTiers = model === KLING_V4_MODEL
    return {
      model,
      label,
      latest,
      min_duration_sec: capability.minDurationSec,
      max_duration_sec: capability.maxDurationSec,
      duration_options_sec: capability.durationOptionsSec && [...capability.durationOptionsSec],
      supports_auto_duration: capability.supportsAutoDuration ?? false,
      resolutions: hasTiers ? [] : [...capability.resolutions],
      tiers: hasTiers ? ['standard', 'pro'] : [],
      supports_generate_audio: getVideoAudioCapability(model) === 'toggle',
      supports_end_frame: true,
      max_reference_images: referenceLimits.get(model) ?? 0,
    }
  },
)

/** The models that pictures and clips can be made with. */
export const modelCapabilities: RouteGroup = {
  routes: [
    { method: 'GET', path: '/ai/image-model-capabilities', run: () => ({ models: imageModels }) },
    { method: 'GET', path: '/ai/video-model-capabilities', run: () => ({ models: videoModels }) },
  ],
}
