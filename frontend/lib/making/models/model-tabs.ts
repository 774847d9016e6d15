import { text } from '@/frontend/lib/language/text'
import {
  KLING_CREATE_VOICE_MODEL,
  KLING_VIDEO_TO_AUDIO_MODEL,
  MUSIC_MODEL,
  SFX_VIDEO_TO_AUDIO_MODEL,
  SPEECH_MODEL,
  VOICE_CLONE_MODEL,
  VOICE_DESIGN_MODEL,
} from './audio-models'
import {
  CRYSTAL_UPSCALER_MODEL,
  findImageFamily,
  IMAGE_MODEL_OPTIONS,
  isCurrentImageEditModel,
} from './image-models'
import { BUILD_SET_OPTION, MODEL_3D_OPTIONS } from './models-3d'

export interface ModelOption {
  value: string
  label: string
}

/** The models of one kind. Only their names are the same in every language. */
export interface ModelTab {
  id: 'generation' | 'upscale' | 'speech' | 'music' | 'noise'
  label: string
  models: readonly ModelOption[]
}

const upscale: ModelTab = {
  id: 'upscale',
  label: text('Upscale'),
  models: [{ value: CRYSTAL_UPSCALER_MODEL, label: 'Crystal Upscaler' }],
}
const voiceMakers: ModelTab = {
  id: 'speech',
  label: text('Speech'),
  models: [
    { value: VOICE_CLONE_MODEL, label: 'MiniMax Voice Cloning' },
    { value: VOICE_DESIGN_MODEL, label: 'MiniMax Voice Design' },
    { value: KLING_CREATE_VOICE_MODEL, label: 'Kling Create Voice' },
  ],
}
const speech: ModelTab = {
  ...voiceMakers,
  models: [{ value: SPEECH_MODEL, label: 'MiniMax Speech HD' }, ...voiceMakers.models],
}
const sounds: ModelTab[] = [
  { id: 'music', label: text('Music'), models: [{ value: MUSIC_MODEL, label: 'Music Generation' }] },
  {
    id: 'noise',
    label: text('Noise'),
    models: [
      { value: SFX_VIDEO_TO_AUDIO_MODEL, label: 'Mirelo SFX 2.0' },
      { value: KLING_VIDEO_TO_AUDIO_MODEL, label: 'Kling Video to Audio' },
    ],
  },
]

/** What a sound's model is called. */
export const audioModelName = (model: string): string | undefined =>
  [speech, ...sounds].flatMap(({ models }) => models).find(({ value }) => value === model)?.label

export const textModelTab: ModelTab = {
  id: 'generation',
  label: text('Text Generation'),
  models: [
    { value: 'gpt-6-luna', label: 'GPT-6 Luna' },
    { value: 'gpt-6.1-terra', label: 'GPT-6.1 Terra' },
  ],
}

interface ModelScope {
  /** The medium. */
  type: string
  purpose?: string
  entityType?: string
  universeId?: string
  voiceLibraryOnly?: boolean
  /** What the service offers for clips. */
  videoModels: readonly ModelOption[]
}

/** The models that make sense for what is being made, and for whom. */
export function listModelTabs({ type, purpose, entityType = '', ...scope }: ModelScope): ModelTab[] {
  switch (type) {
    case 'image': {
      if (purpose !== 'gallery_3d') {
        return [{ id: 'generation', label: text('Image Generation'), models: IMAGE_MODEL_OPTIONS }, upscale]
      }
      const models = entityType === 'place' ? [BUILD_SET_OPTION] : MODEL_3D_OPTIONS
      return [{ id: 'generation', label: text('3D Generation'), models }]
    }
    case 'video':
      return [{ id: 'generation', label: text('Video Generation'), models: scope.videoModels }]
    case 'audio':
      if (['place', 'item'].includes(entityType)) return sounds
      // Without a universe there is nobody to speak: a person only collects voices.
      if (scope.voiceLibraryOnly || !scope.universeId || entityType === 'user') return [voiceMakers]
      return [speech, ...sounds]
    case 'text':
      return [textModelTab]
    default:
      return type === 'upscale' ? [upscale] : []
  }
}

export function keepLockedTab(tabs: ModelTab[], lockedTabId?: string): ModelTab[] {
  const id = lockedTabId === 'voice' ? 'speech' : lockedTabId
  const locked = tabs.filter((tab) => tab.id === id)
  return locked.length > 0 ? locked : tabs
}

/** An edit model stands under the name of its family. */
const listedModel = (model: string) =>
  isCurrentImageEditModel(model) ? (findImageFamily(model)?.textModel ?? model) : model

const lists = ({ models }: ModelTab, model: string) =>
  models.some(({ value }) => value === listedModel(model))

export const findActiveTab = (tabs: ModelTab[], model: string): ModelTab | undefined =>
  tabs.find((tab) => lists(tab, model)) ?? tabs[0]

/** What the select of a tab shows. */
export const shownModel = (tab: ModelTab, model: string): string =>
  lists(tab, model) ? listedModel(model) : (tab.models[0]?.value ?? '')

/** The model to take instead of one that isn't offered: what the select shows is what will be made. */
export function replacementModel(tabs: ModelTab[], model: string): string | undefined {
  const tab = findActiveTab(tabs, model)
  const isOpenChoice = tabs.length > 1 && model === ''
  return !tab || isOpenChoice || lists(tab, model) ? undefined : shownModel(tab, model)
}
