import type { PricingCatalogMap } from '../pricing/catalog-prices'

/** What a clip's price depends on. */
export interface VideoPriceInputs {
  model: string
  /** In seconds. */
  duration?: number
  /** Made from words alone. */
  textToVideo?: boolean
  videoUrl?: string
  /** How long the given videos are together. Until somebody has measured them, each counts as the longest. */
  sourceSeconds?: number
  /** How large the pictures of the given video are, once somebody has measured them. */
  sourceMegapixels?: number
  videoScale?: number
  numSamples?: number
  veo3Duration?: string
  veo3GenerateAudio?: boolean
  veo3Mode?: string
  klingO3Tier?: string
  klingV3Tier?: string
  klingNativeGenerateAudio?: boolean
  klingReferenceImageCount?: number
  klingElementCount?: number
  seedanceResolution?: string
  seedanceAspectRatio?: string
  seedanceDuration?: string
  seedanceReferenceImageCount?: number
  seedanceReferenceVideoCount?: number
  seedanceReferenceAudioCount?: number
  h3ReferenceImageCount?: number
  h3ReferenceVideoCount?: number
  h3LoraUrl?: string
  h3Resolution?: string
  veedPreset?: string
  veedResolutionTier?: string
  veedSourceDurationSeconds?: number
}

export interface VideoCapability {
  minDurationSec: number
  maxDurationSec: number
  /** The only lengths there are. */
  durationOptionsSec?: readonly number[]
  /** The model can choose the length itself. */
  supportsAutoDuration?: boolean
  resolutions: readonly string[]
}

/** A model that makes clips. Those with a label are offered until the service has sent its own list. */
export interface ClipModel extends VideoCapability {
  label?: string
  latest?: boolean
}

/** Models of one maker that are used and paid for alike, whether they make clips or work on a finished one. */
export interface VideoFamily {
  includes(model: string): boolean
  clipModels?: Record<string, ClipModel>
  /** Which of `clipModels` an identifier stands for. */
  clipModelOf?(model: string): string
  /** Where settings keep the clip's length, unless it is `duration`. */
  lengthField?: 'veo3Duration' | 'seedanceDuration'
  /** Whether a request of the model carries the person's video. */
  sendsVideo?(model: string): boolean
  /** In dollars, markup included. */
  estimatePrice(catalog: PricingCatalogMap, inputs: VideoPriceInputs): number | undefined
}

/** A source video is paid for too. */
export const longestSourceSeconds = 30.05
