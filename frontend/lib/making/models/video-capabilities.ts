/*
 * Turns what is known about video models into the choices a form can show. A model is first mapped
 * to the clip model that stands for it; the service's entry for that key is used if there is one,
 * and the built-in entry otherwise. Lengths, resolutions and their labels are all derived from the
 * result.
 */
import { KLING_V3_MODEL } from './kling'
import { isMinimaxH3MaxTurboModel } from './minimax-h3'
import type { VideoCapability } from './video-family'
import { clipModels, findVideoFamily } from './video-models'

/** What the service says of a model that makes clips. */
export interface VideoModelCapability {
  model: string
  label: string
  latest: boolean
  min_duration_sec: number
  max_duration_sec: number
  duration_options_sec?: number[]
  supports_auto_duration?: boolean
  resolutions?: string[]
}

export interface VideoModelCapabilities {
  models?: VideoModelCapability[]
}

/** They stand in while the service's own list is missing or lacks a model. */
export const VIDEO_MODEL_FALLBACK_CAPABILITIES: ReadonlyMap<string, VideoCapability> = clipModels

/**
 * A model without a label is dropped here, though its capabilities can still be looked up.
 */
export const VIDEO_MODEL_FALLBACK_OPTIONS = [...clipModels].flatMap(([value, { label, latest = false }]) =>
  label ? [{ value, label, latest }] : [],
)

const unknownModel: VideoCapability = { minDurationSec: 3, maxDurationSec: 15, resolutions: [] }

/** The clip model whose lengths and resolutions hold for a video model. */
export function getVideoCapabilityKey(model: string): string {
  // Models of no known family, and families that name no clip model, are treated as Kling 3.
  return findVideoFamily(model)?.clipModelOf?.(model) ?? KLING_V3_MODEL
}

export function getVideoModelCapability(model: string, response?: VideoModelCapabilities): VideoCapability {
  const key = getVideoCapabilityKey(model)
  const builtIn = clipModels.get(key) ?? unknownModel
  // Compares with the key and not with the model itself, so a reference model finds the entry of
  // its clip model.
  const stated = response?.models?.find((candidate) => candidate.model === key)
  if (!stated) return builtIn
  // The service's entry replaces the built-in one as a whole. Only missing or empty resolutions
  // are filled in, so without a list of lengths the stated range applies.
  return {
    minDurationSec: stated.min_duration_sec,
    maxDurationSec: stated.max_duration_sec,
    durationOptionsSec: stated.duration_options_sec,
    supportsAutoDuration: stated.supports_auto_duration,
    resolutions: stated.resolutions?.length ? stated.resolutions : builtIn.resolutions,
  }
}

/** In whole seconds. */
export function listDurations(capability: VideoCapability): readonly number[] {
  const { minDurationSec, maxDurationSec, durationOptionsSec } = capability
  // Both ends count: 4 to 8 gives five lengths. A range that ends before it starts gives none. An
  // explicit list of lengths takes precedence over the range.
  const count = Math.max(0, maxDurationSec - minDurationSec + 1)
  return durationOptionsSec ?? Array.from({ length: count }, (_, index) => minDurationSec + index)
}

export function getVideoDurationOptions(model: string, response?: VideoModelCapabilities) {
  const capability = getVideoModelCapability(model, response)
  const { minDurationSec, maxDurationSec, supportsAutoDuration } = capability
  // Five seconds is marked as the default, unless only one length exists. With automatic length no
  // number is marked, as "Auto" comes first.
  const usual = minDurationSec === maxDurationSec ? minDurationSec : 5
  const lengths = listDurations(capability).map((seconds) => ({
    value: String(seconds),
    label: !supportsAutoDuration && seconds === usual ? `${seconds} seconds (default)` : `${seconds} seconds`,
  }))
  return supportsAutoDuration ? [{ value: 'auto', label: 'Auto' }, ...lengths] : lengths
}

export function getVideoDurationValues(model: string, response?: VideoModelCapabilities): string[] {
  // "auto" is never among these values, even where the options above offer it.
  return listDurations(getVideoModelCapability(model, response)).map(String)
}

export function getVideoResolutionOptions(model: string, response?: VideoModelCapabilities) {
  const { resolutions } = getVideoModelCapability(model, response)
  return resolutions.map((value) => ({ value, label: value === '4k' ? '4K' : value }))
}

export function getVideoModelOptions(response?: VideoModelCapabilities) {
  if (!response?.models?.length) return VIDEO_MODEL_FALLBACK_OPTIONS
  return response.models.map(({ model, label, latest }) => ({ value: model, label, latest }))
}

export function formatVideoResolutionLabel(model: string, resolution: string): string {
  // Upper and lower case are treated alike, and other models get their resolution back unchanged.
  const isRefined = isMinimaxH3MaxTurboModel(model) && resolution.toUpperCase() === '1080P'
  return isRefined ? '1080P · Refined from 768P' : resolution
}
