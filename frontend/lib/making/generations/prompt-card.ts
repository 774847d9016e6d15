/*
 * Decides from a form's medium and model whether its prompt field is shown, which hint it carries
 * and which text it holds. The exported functions share no state but go by the same audio model
 * ids, so that songs and speech show their own words with a fitting hint. Whatever has no special
 * case falls back to an ordinary prompt and the template.
 */
import { text } from '@/frontend/lib/language/text'
import {
  isVideoToAudioModel,
  KLING_CREATE_VOICE_MODEL,
  MUSIC_MODEL,
  SPEECH_MODEL,
  VOICE_CLONE_MODEL,
  VOICE_DESIGN_MODEL,
} from '@/frontend/lib/making/models/audio-models'
import { CRYSTAL_UPSCALER_MODEL } from '@/frontend/lib/making/models/image-models'
import { SUBTITLES_MODEL } from '@/frontend/lib/making/models/video-tools'

/** A prompt field, one beside a voice file, or none. */
export type PromptCardVariant = 'prompt' | 'voice' | 'hidden'

interface PromptForm {
  /** The medium. */
  type: string
  model?: string
  purpose?: string
  entityType?: string
  /** What a place's world is made from. */
  worldPromptMode?: string
}

/** Whether a form asks for words at all. */
export function promptCardVariant(form: PromptForm): PromptCardVariant {
  const { type, model = '', purpose, entityType, worldPromptMode = 'text' } = form
  // Of the 3D gallery forms, just a place made from text needs words; a missing mode counts as
  // `text`.
  const isWorldInWords = entityType === 'place' && worldPromptMode === 'text'
  const needsNoWords =
    type === 'upscale' ||
    (type === 'video' && (model.includes('video-upscaler') || model === SUBTITLES_MODEL)) ||
    (type === 'image' && (model === CRYSTAL_UPSCALER_MODEL || (purpose === 'gallery_3d' && !isWorldInWords)))
  if (needsNoWords) return 'hidden'
  // These ids matter for audio alone; a form of another type with the same id gets the prompt.
  const isVoiceCopy = [VOICE_CLONE_MODEL, KLING_CREATE_VOICE_MODEL].includes(model)
  return type === 'audio' && isVoiceCopy ? 'voice' : 'prompt'
}

const soundPlaceholders = new Map([
  [MUSIC_MODEL, text('Enter the lyrics for your music generation...')],
  [SPEECH_MODEL, text('Enter the text to narrate. Use markers like <#0.5#> to insert pauses in seconds...')],
  [VOICE_DESIGN_MODEL, text('Describe the voice — tone, age, accent, character, and delivery style…')],
])

export function getPromptPlaceholder(type: string, audioModel = ''): string {
  if (type === 'text') return text('Enter the context for text generation...')
  if (type !== 'audio') return text('Describe what you want to generate...')
  // Asked before the map, whose entries are matched by their exact id.
  if (isVideoToAudioModel(audioModel)) {
    return text('Describe the soundscape — ambience, SFX, mood, and what should be heard…')
  }
  return soundPlaceholders.get(audioModel) ?? text('Enter the text for audio generation...')
}

interface PromptTexts {
  type: string
  template: string
  audioModel?: string
  audioText?: string
  audioLyrics?: string
}

/** Speech and songs keep their words beside their other settings. */
export function getPromptCardText(texts: PromptTexts): string {
  const { type, template, audioModel, audioText = '', audioLyrics = '' } = texts
  if (type !== 'audio') return template
  // Empty speech or lyrics give an empty string, not the template.
  if (audioModel === SPEECH_MODEL) return audioText
  return audioModel === MUSIC_MODEL ? audioLyrics : template
}
