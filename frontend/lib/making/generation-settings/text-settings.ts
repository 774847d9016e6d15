/*
 * Holds the settings of one text form in memory. The generic store supplies a setter per field,
 * and only the one for the model is replaced, since the token limit has to follow the model. No
 * storage key is given, so nothing is saved and each new store begins with the defaults.
 */
import {
  createSettings,
  type FieldSetters,
  type GenerationSettingsStore,
  type SharedActions,
  useSettingsStore,
} from './settings-store'

export interface TextGenerationSettings {
  model: string
  temperature: number
  maxTokens: number
  systemPrompt: string
  /** A picture that the model may look at. */
  imageUrl: string
  verbosity: string
  reasoningEffort: string
  topP: number
  presencePenalty: number
  frequencyPenalty: number
  /** Earlier turns of the conversation. */
  messages: unknown[]
  imageInput: unknown[]
  selectedTemplateIds: string[]
}

export type TextSettingsActions = FieldSetters<TextGenerationSettings> & SharedActions

export type TextSettingsStore = GenerationSettingsStore<TextGenerationSettings, TextSettingsActions>

/** Every model may answer at the same length. */
export const getTextMaxTokens = (_model: string) => 2048

/**
 * A function, so that every store and every reset gets arrays of its own.
 */
export const getDefaultTextGenerationSettings = (): TextGenerationSettings => ({
  model: 'gpt-6-luna',
  temperature: 0.7,
  maxTokens: 2048,
  systemPrompt: '',
  imageUrl: '',
  verbosity: 'medium',
  reasoningEffort: 'low',
  topP: 1,
  presencePenalty: 0,
  frequencyPenalty: 0,
  messages: [],
  imageInput: [],
  selectedTemplateIds: [],
})

export function useTextGenerationSettings(): TextSettingsStore {
  return useSettingsStore(createTextSettings)
}

export function createTextSettings() {
  const store = createSettings({ defaults: getDefaultTextGenerationSettings })
  const actions: TextSettingsActions = {
    ...store.actions,
    // Stands after the spread to replace the generated setter. Both fields change in one step, so
    // listeners hear of it once; a limit set earlier is overwritten.
    updateModel: (model) =>
      store.change((settings) => ({ ...settings, model, maxTokens: getTextMaxTokens(model) })),
  }
  return { ...store, actions }
}
