import {
  KLING_V3_MODEL,
  KLING_V4_MODEL,
  KLING_VIDEO_REFERENCE_MODEL,
} from '@/frontend/lib/making/models/kling'
import {
  getVideoModelCapability,
  listDurations,
  type VideoModelCapabilities,
} from '@/frontend/lib/making/models/video-capabilities'
import { findVideoFamily } from '@/frontend/lib/making/models/video-models'
import { totalKlingShotDuration } from './kling-shots'
import { withSeedanceDuration } from './video-rules'
import type { VideoGenerationSettings } from './video-settings'

type ClipLengthSettings = Pick<
  VideoGenerationSettings,
  'model' | 'duration' | 'veo3Duration' | 'seedanceDuration' | 'klingPromptMode' | 'klingMultiPrompt'
>

const modelsWithShots = [KLING_V4_MODEL, KLING_VIDEO_REFERENCE_MODEL, KLING_V3_MODEL]

/** A clip that is told shot by shot is as long as its shots, even if there is only one so far. */
export function hasKlingShots({ model, klingPromptMode, klingMultiPrompt }: ClipLengthSettings): boolean {
  const fewest = klingPromptMode === 'multi' ? 1 : 2
  return modelsWithShots.includes(model) && klingMultiPrompt.length >= fewest
}

/** A shot without words isn't sent, so nobody pays for it. */
function shotsToMake({ klingMultiPrompt }: ClipLengthSettings) {
  const described = klingMultiPrompt.filter(({ prompt }) => prompt.trim())
  return described.length > 0 ? described : klingMultiPrompt
}

/** In seconds, as the model makes it: a length chosen for another model gives the nearest one. */
export function getClipLength(
  settings: ClipLengthSettings,
  response?: VideoModelCapabilities,
): number | 'auto' {
  const family = findVideoFamily(settings.model)
  if (family && !family.clipModelOf) return settings.duration
  if (hasKlingShots(settings)) return totalKlingShotDuration(shotsToMake(settings))
  const capability = getVideoModelCapability(settings.model, response)
  const chosen = settings[family?.lengthField ?? 'duration']
  if (chosen === 'auto' && capability.supportsAutoDuration) return 'auto'
  const wanted = Number.parseInt(String(chosen), 10) || 5
  const distance = (seconds: number) => Math.abs(seconds - wanted)
  const [nearest = wanted] = [...listDurations(capability)].sort((a, b) => distance(a) - distance(b))
  return nearest
}

/** Keeps a length where the model reads it. */
export function withClipLength(
  settings: VideoGenerationSettings,
  length: number | 'auto',
): VideoGenerationSettings {
  const lengthField = findVideoFamily(settings.model)?.lengthField
  if (lengthField === 'seedanceDuration') {
    return { ...settings, ...withSeedanceDuration(settings.model, String(length)) }
  }
  if (length === 'auto') return settings
  return lengthField === 'veo3Duration'
    ? { ...settings, veo3Duration: `${length}s` }
    : { ...settings, duration: length }
}

/**
 * The settings with that length in every field that price and request read: a person pays for and gets
 * what the select shows.
 */
export function settleClipLength<Settings extends ClipLengthSettings>(
  settings: Settings,
  response?: VideoModelCapabilities,
): Settings {
  const length = getClipLength(settings, response)
  const lengthField = findVideoFamily(settings.model)?.lengthField
  return {
    ...settings,
    ...(length !== 'auto' && { duration: length }),
    ...(lengthField === 'veo3Duration' && { veo3Duration: `${length}s` }),
    ...(lengthField === 'seedanceDuration' && { seedanceDuration: String(length) }),
  }
}
