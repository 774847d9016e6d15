/*
 * Keeps the settings for speech and music in one store and saves the lasting fields on the device.
 * Loading lays the saved record over the defaults and then repairs it; after that, every change
 * goes through the store, which saves when a lasting field differs.
 */
import { SPEECH_MODEL } from '@/frontend/lib/making/models/audio-models'
import {
  type AudioGenerationSettings,
  DEFAULT_AUDIO_GENERATION_SETTINGS,
  lastingAudioFields,
} from './audio-settings'
import { loadRecord } from './saved-record'
import {
  createSettings,
  type FieldSetters,
  type GenerationSettingsStore,
  type SharedActions,
  useSettingsStore,
} from './settings-store'

export type AudioSettingsActions = FieldSetters<AudioGenerationSettings> & SharedActions

export type AudioSettingsStore = GenerationSettingsStore<AudioGenerationSettings, AudioSettingsActions>

const storageKey = 'tembrel_audio_generation_settings'

export function useAudioGenerationSettings(): AudioSettingsStore {
  return useSettingsStore(createAudioSettings)
}

export function createAudioSettings() {
  const store = createSettings({
    // Cloned, so that no store shares nested values with the constant.
    defaults: () => structuredClone(DEFAULT_AUDIO_GENERATION_SETTINGS),
    load: loadAudioGenerationSettings,
    storageKey,
    kept: lastingAudioFields,
  })
  const actions: AudioSettingsActions = {
    ...store.actions,
    // Choosing the speech model puts the bitrate back to the default; any other model keeps the
    // present one.
    updateModel: (model) =>
      store.change((settings) => ({
        ...settings,
        model,
        bitrate: model === SPEECH_MODEL ? DEFAULT_AUDIO_GENERATION_SETTINGS.bitrate : settings.bitrate,
      })),
  }
  return { ...store, actions }
}

export function loadAudioGenerationSettings(): AudioGenerationSettings {
  const loaded = loadRecord(storageKey, structuredClone(DEFAULT_AUDIO_GENERATION_SETTINGS))
  // The video address is emptied on every load, whatever the record holds.
  return normalizeSpeechBitrate({ ...loaded, videoUrl: '' })
}

/** Older versions saved the bitrate of speech in kilobits. */
export function normalizeSpeechBitrate(settings: AudioGenerationSettings): AudioGenerationSettings {
  if (settings.model !== SPEECH_MODEL) return settings
  const bitrate = settings.bitrate || DEFAULT_AUDIO_GENERATION_SETTINGS.bitrate
  // A saved 128 becomes 128000, while 128000 stays as it is, so running this twice does no harm. A
  // bitrate of 0 has already been replaced by the default.
  return { ...settings, bitrate: bitrate < 1000 ? bitrate * 1000 : bitrate }
}
