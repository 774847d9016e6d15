/*
 * Decides, model by model, which text an audio request carries and whether the form is complete
 * enough to send. The two answers are separate: a text can be found while a required file is
 * missing, and a complete form may have no text.
 */
import type { AudioGenerationSettings } from '@/frontend/lib/making/generation-settings/audio-settings'
import {
  isVideoToAudioModel,
  KLING_CREATE_VOICE_MODEL,
  MUSIC_MODEL,
  SPEECH_MODEL,
  VOICE_CLONE_MODEL,
  VOICE_DESIGN_MODEL,
} from '@/frontend/lib/making/models/audio-models'

const isFilled = (text: string) => text.trim() !== ''

type Settings = AudioGenerationSettings | null | undefined

/** The words that a request for a sound carries. */
export function getAudioInputText(settings: Settings, template: string): string {
  const words = template.trim()
  switch (settings?.model) {
    case SPEECH_MODEL:
      return settings.text.trim() || words
    case MUSIC_MODEL:
      return settings.musicPrompt.trim() || words
    // A voice is cloned from a file, so words are optional; the fixed last resort keeps the text
    // from being empty.
    case VOICE_CLONE_MODEL:
      return settings.voiceName.trim() || words || 'voice-clone'
    case KLING_CREATE_VOICE_MODEL:
      return settings.voiceName.trim() || words || 'kling-voice'
    // Missing settings end up here too, as their model reads as undefined.
    default:
      return words
  }
}

/** Whether the form holds what its model can't do without. */
export function hasAudioInputText(settings: Settings, template: string): boolean {
  const hasWords = isFilled(template)
  if (!settings) return hasWords
  switch (settings.model) {
    case SPEECH_MODEL:
      return isFilled(settings.text)
    case MUSIC_MODEL:
      return isFilled(settings.lyrics) && isFilled(settings.musicPrompt)
    // The recording decides here, not the voice's name.
    case VOICE_CLONE_MODEL:
    case KLING_CREATE_VOICE_MODEL:
      return isFilled(settings.voiceFile)
    case VOICE_DESIGN_MODEL:
      return hasWords && isFilled(settings.previewText)
    default:
      return isVideoToAudioModel(settings.model) ? isFilled(settings.videoUrl) : hasWords
  }
}
