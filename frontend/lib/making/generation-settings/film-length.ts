import { SFX_VIDEO_TO_AUDIO_MODEL } from '@/frontend/lib/making/models/audio-models'
import { isKlingVideoEditModel } from '@/frontend/lib/making/models/kling'
import {
  LIP_SYNC_MODEL,
  MMAUDIO_MODEL,
  SFX_VIDEO_TO_VIDEO_MODEL,
  SUBTITLES_MODEL,
} from '@/frontend/lib/making/models/video-tools'
import type { AudioGenerationSettings } from './audio-settings'
import { DEFAULT_VIDEO_GENERATION_SETTINGS, type VideoGenerationSettings } from './video-settings'

/** These change a whole film, so nobody chooses how long the result is. */
const keepsLength = (model: string) => model === LIP_SYNC_MODEL || isKlingVideoEditModel(model)

/** Their sound can end before the film does, but not after it. */
const addsSound = (model: string) => [MMAUDIO_MODEL, SFX_VIDEO_TO_VIDEO_MODEL].includes(model)

/**
 * The settings with the length that the changed film has, for price and request: what was chosen in another form
 * counts for nothing. Until the film is measured, the usual length stands in.
 */
export function settleFilmLength(
  settings: VideoGenerationSettings,
  filmSeconds?: number,
): VideoGenerationSettings {
  const { model, duration } = settings
  if (keepsLength(model)) {
    return { ...settings, duration: filmSeconds ?? DEFAULT_VIDEO_GENERATION_SETTINGS.duration }
  }
  if (filmSeconds === undefined) return settings
  if (model === SUBTITLES_MODEL) {
    const { veedSourceDurationSeconds: typed } = settings
    return { ...settings, veedSourceDurationSeconds: typed || Math.ceil(filmSeconds) }
  }
  const isTooLong = addsSound(model) && duration > filmSeconds
  return isTooLong ? { ...settings, duration: filmSeconds } : settings
}

/** The same for the noises of a silent film. */
export function settleNoiseLength(
  settings: AudioGenerationSettings,
  filmSeconds = Infinity,
): AudioGenerationSettings {
  const { model, soundDuration = 10 } = settings
  const isTooLong = model === SFX_VIDEO_TO_AUDIO_MODEL && soundDuration > filmSeconds
  return isTooLong ? { ...settings, soundDuration: filmSeconds } : settings
}
