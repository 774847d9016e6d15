/*
 * Gathers the video identifiers of the separate model files into two sets, one for generating
 * clips and one for work on a finished video, and answers whether a model belongs to either.
 */
import { KLING_V3_MODEL, KLING_V4_MODEL, KLING_VIDEO_EDIT_MODEL, KLING_VIDEO_REFERENCE_MODEL } from './kling'
import { MINIMAX_H3_LORA_MODEL, MINIMAX_H3_MAX_MODEL, MINIMAX_H3_MAX_TURBO_MODEL } from './minimax-h3'
import { SEEDANCE_20_MODEL, SEEDANCE_25_MODEL } from './seedance'
import { VEO_FAST_MODEL, VEO_MODEL } from './veo'
import { LIP_SYNC_MODEL, MMAUDIO_MODEL, SFX_VIDEO_TO_VIDEO_MODEL, SUBTITLES_MODEL } from './video-tools'

export const VIDEO_GENERATION_MODELS: ReadonlySet<string> = new Set([
  KLING_V4_MODEL,
  KLING_V3_MODEL,
  MINIMAX_H3_LORA_MODEL,
  MINIMAX_H3_MAX_MODEL,
  MINIMAX_H3_MAX_TURBO_MODEL,
  SEEDANCE_20_MODEL,
  SEEDANCE_25_MODEL,
  VEO_MODEL,
  VEO_FAST_MODEL,
])

/** They work on a source video. The upscaler has its own place and isn't one of them. */
export const VIDEO_POST_PROCESSING_MODELS: ReadonlySet<string> = new Set([
  KLING_VIDEO_EDIT_MODEL,
  KLING_VIDEO_REFERENCE_MODEL,
  LIP_SYNC_MODEL,
  MMAUDIO_MODEL,
  SUBTITLES_MODEL,
  SFX_VIDEO_TO_VIDEO_MODEL,
])

/**
 * Matches whole identifiers, unlike the prefix tests of the families: another address under
 * `minimax/h3-max/` passes isMinimaxH3MaxModel but not this. A new model has to be added to the
 * set.
 */
export function isVideoGenerationModel(model: string): boolean {
  return VIDEO_GENERATION_MODELS.has(model)
}

export function isVideoPostProcessingModel(model: string): boolean {
  return VIDEO_POST_PROCESSING_MODELS.has(model)
}
