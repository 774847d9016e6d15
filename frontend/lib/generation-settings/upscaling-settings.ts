/*
 * Defines the settings of an upscale and the hook that gives a form their store. The defaults also
 * supply the model.
 */
import { CRYSTAL_UPSCALER_MODEL } from '@/frontend/lib/models/image-models'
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

/**
 * Builds a new object at each call, so that callers don't share one.
 */
export const getDefaultUpscalingSettings = (): UpscalingSettings => ({
  model: CRYSTAL_UPSCALER_MODEL,
  inputImageUrl: '',
  upscaleFactor: 2,
})

export function useUpscalingSettings(): UpscalingSettingsStore {
  // Both the store and its defaults are handed over as functions, not as finished values.
  return useSettingsStore(() => createSettings({ defaults: getDefaultUpscalingSettings }))
}
