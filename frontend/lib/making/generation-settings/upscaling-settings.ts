/*
 * Holds the settings of one upscaling form in memory, with the generic setters and no rules
 * between the fields. Nothing is saved, so a new store begins with the defaults.
 */
import { CRYSTAL_UPSCALER_MODEL } from '@/frontend/lib/making/models/image-models'
import {
  createSettings,
  type FieldSetters,
  type GenerationSettingsStore,
  type SharedActions,
  useSettingsStore,
} from './settings-store'

export interface UpscalingSettings {
  model: string
  inputImageUrl: string
  upscaleFactor: number
}

export type UpscalingSettingsActions = FieldSetters<UpscalingSettings> & SharedActions

export type UpscalingSettingsStore = GenerationSettingsStore<UpscalingSettings, UpscalingSettingsActions>

export const getDefaultUpscalingSettings = (): UpscalingSettings => ({
  model: CRYSTAL_UPSCALER_MODEL,
  inputImageUrl: '',
  upscaleFactor: 2,
})

export const createUpscalingSettings = () => createSettings({ defaults: getDefaultUpscalingSettings })

export function useUpscalingSettings(): UpscalingSettingsStore {
  // The function is passed on uncalled: React calls it on the first render and keeps that store
  // for later ones.
  return useSettingsStore(createUpscalingSettings)
}
