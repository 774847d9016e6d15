import {
  KLING_V3_MODEL,
  KLING_V4_MODEL,
  KLING_VIDEO_EDIT_MODEL,
  KLING_VIDEO_REFERENCE_MODEL,
  kling3,
  kling4,
  klingO3,
} from './kling'
import { minimaxH3, minimaxH3Max, minimaxH3MaxTurbo } from './minimax-h3'
import { seedance } from './seedance'
import { veo } from './veo'
import type { ClipModel, VideoFamily } from './video-family'
import {
  LIP_SYNC_MODEL,
  lipSync,
  MMAUDIO_MODEL,
  mmaudio,
  SFX_VIDEO_TO_VIDEO_MODEL,
  soundEffects,
  SUBTITLES_MODEL,
  subtitles,
  videoUpscaler,
} from './video-tools'

/** Clip models are offered in this order. */
const families: readonly VideoFamily[] = [
  kling4,
  kling3,
  klingO3,
  minimaxH3,
  minimaxH3Max,
  minimaxH3MaxTurbo,
  seedance,
  veo,
  lipSync,
  subtitles,
  mmaudio,
  soundEffects,
  videoUpscaler,
]

/** Decides for price, checks and request alike, because an identifier may pass several tests. */
export function findVideoFamily(model: string): VideoFamily | undefined {
  return families.find((family) => family.includes(model))
}

export const clipModels: ReadonlyMap<string, ClipModel> = new Map(
  families.flatMap((family) => Object.entries(family.clipModels ?? {})),
)

export const VIDEO_GENERATION_MODELS: ReadonlySet<string> = new Set(clipModels.keys())

/** They work on a source video. The upscaler has its own place and isn't one of them. */
export const VIDEO_POST_PROCESSING_MODELS: ReadonlySet<string> = new Set([
  KLING_VIDEO_EDIT_MODEL,
  KLING_VIDEO_REFERENCE_MODEL,
  LIP_SYNC_MODEL,
  MMAUDIO_MODEL,
  SUBTITLES_MODEL,
  SFX_VIDEO_TO_VIDEO_MODEL,
])

export function isVideoGenerationModel(model: string): boolean {
  return VIDEO_GENERATION_MODELS.has(model)
}

export function isVideoPostProcessingModel(model: string): boolean {
  return VIDEO_POST_PROCESSING_MODELS.has(model)
}

/** Whether a clip can be stopped while its provider makes it. */
export function isCancellableVideoModel(model: string): boolean {
  return (
    /hailuo|fal|veo3|seedance/.test(model) ||
    [KLING_V4_MODEL, KLING_V3_MODEL, KLING_VIDEO_REFERENCE_MODEL, SUBTITLES_MODEL].includes(model)
  )
}

export function sendsVideo(model: string): boolean {
  return findVideoFamily(model)?.sendsVideo?.(model) ?? false
}
