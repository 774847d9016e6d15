import { useMemo } from 'react'
import {
  getDefaultImageGenerationSettings,
  type ImageGenerationSettings,
} from '../making/generation-settings/image-settings'
import { settingActions } from '../making/generation-settings/settings-store'
import type { ImageSettingsStore } from '../making/generation-settings/use-image-settings'
import { getStructuredImagePrompt } from './prompt-node'
import { numberSetting, textSetting } from './setting-readers'
import { changeThroughNode, type PatchNode } from './use-node-settings'
import type { WorkflowNodeData } from './workflow-graph'

export const WORKFLOW_IMAGE_SETTINGS_DEFAULTS = getDefaultImageGenerationSettings()

/** What a prompt node keeps of the settings of pictures. All others belong to the node that makes the picture. */
const keptFields: ReadonlySet<string> = new Set([
  'imageResolution',
  'imageMaxCostUSD',
  'imageBackground',
  'gptReasoningEffort',
  'structuredPrompt',
  'backgroundInputMode',
  'flux2EditBackgroundImageUrl',
  'flux2EditCharacterImageUrls',
  'flux2EditItemImageUrls',
  'characterInputModes',
  'itemInputModes',
  'flux2EditImageUrls',
] satisfies (keyof ImageGenerationSettings)[])

/** The settings of pictures as the form of a structured prompt expects them, read from a prompt node. */
export function toNodeImageSettings(data: Partial<WorkflowNodeData>): ImageGenerationSettings {
  const texts = (name: string) => (Array.isArray(data[name]) ? data[name].map(String) : [])
  return {
    ...WORKFLOW_IMAGE_SETTINGS_DEFAULTS,
    imageResolution: textSetting(data, 'imageResolution') || '1K',
    imageMaxCostUSD: numberSetting(data, 'imageMaxCostUSD', 1),
    imageBackground: textSetting(data, 'imageBackground', 'auto'),
    gptReasoningEffort: textSetting(data, 'gptReasoningEffort', 'low'),
    structuredPrompt: getStructuredImagePrompt(data) ?? null,
    backgroundInputMode: toMode(data.backgroundInputMode),
    flux2EditBackgroundImageUrl: textSetting(data, 'flux2EditBackgroundImageUrl'),
    flux2EditCharacterImageUrls: texts('flux2EditCharacterImageUrls'),
    flux2EditItemImageUrls: texts('flux2EditItemImageUrls'),
    flux2EditImageUrls: texts('flux2EditImageUrls'),
    characterInputModes: texts('characterInputModes').map(toMode),
    itemInputModes: texts('itemInputModes').map(toMode),
  }
}

const toMode = (value: unknown) => (value === 'image' ? 'image' : 'text')

/** Lets the form of a structured prompt, which edits the settings of pictures, edit a prompt node. */
export function useNodeImageSettings(data: WorkflowNodeData, patch: PatchNode): ImageSettingsStore {
  const settings = useMemo(() => toNodeImageSettings(data), [data])
  const actions = useMemo(() => nodeImageActions(patch), [patch])
  return useMemo(() => ({ settings, actions }), [settings, actions])
}

/** The form notes of each subject how it is told as soon as it shows, which nobody would call a change. */
const areWordsAlone = (modes: unknown) => Array.isArray(modes) && modes.every((mode) => mode === 'text')

function nodeImageActions(patch: PatchNode): ImageSettingsStore['actions'] {
  const change = changeThroughNode(
    patch,
    toNodeImageSettings,
    (field, value, former) => keptFields.has(field) && !(areWordsAlone(value) && areWordsAlone(former)),
  )
  return {
    ...settingActions(Object.keys(WORKFLOW_IMAGE_SETTINGS_DEFAULTS), change),
    updateCurrentImageOptions: (options) => change((settings) => ({ ...settings, ...options })),
    resetSettings: () => undefined,
  }
}
