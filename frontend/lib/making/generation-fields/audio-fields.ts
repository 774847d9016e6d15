import type { AudioSettingsStore } from '@/frontend/lib/making/generation-settings/use-audio-settings'
import { VOICE_DESIGN_MODEL } from '@/frontend/lib/making/models/audio-models'
import type { FieldBlock } from './generation-field'
import { musicQuality, musicReference } from './music-fields'
import {
  englishNormalization,
  languageBoost,
  speechDelivery,
  speechFormat,
  speechQuality,
  speechSubtitles,
} from './speech-fields'
import { cloneAccuracy, cloneProcessing, voiceName } from './voice-maker-fields'

/** All fields of sounds, in the order in which a form shows them. */
export const audioFields: readonly FieldBlock<AudioSettingsStore>[] = [
  speechDelivery,
  languageBoost,
  speechSubtitles,
  englishNormalization,
  speechQuality,
  speechFormat,
  cloneAccuracy,
  cloneProcessing,
  // A voice that is made of a sample is named beside that.
  { ...voiceName, shows: ({ model }) => model === VOICE_DESIGN_MODEL },
  musicReference,
  musicQuality,
]
