/*
 * Turns an audio request into the body that the audio endpoint takes, and posts it. The common
 * fields, such as model, scope and purpose, are the same for all models, while `modelSettings`
 * picks the settings block by model and renames the form's fields for the service. Small helpers
 * shape the sound quality, the speech options and the texts of sound effects. The body is built
 * without sending anything, so it can be had apart from the request.
 */
import {
  type AudioGenerationSettings,
  DEFAULT_AUDIO_GENERATION_SETTINGS,
} from '@/frontend/lib/making/generation-settings/audio-settings'
import { getSoundQuality } from '@/frontend/lib/making/generation-settings/sound-quality'
import {
  KLING_CREATE_VOICE_MODEL,
  KLING_VIDEO_TO_AUDIO_MODEL,
  MUSIC_MODEL,
  SFX_VIDEO_TO_AUDIO_MODEL,
  SPEECH_MODEL,
  VOICE_CLONE_MODEL,
  VOICE_DESIGN_MODEL,
} from '@/frontend/lib/making/models/audio-models'
import type { AudioGenerationRequest, GenerationResult } from './generation-request'
import { GenerationServiceBase } from './generation-service'
import { sentPlaces } from './sent-purpose'

export class AudioGenerationService extends GenerationServiceBase {
  async generateAudio(request: AudioGenerationRequest): Promise<GenerationResult> {
    return this.makeRequest('/api/ai/generate-audio', audioRequestBody(request), 300_000)
  }
}

export function audioRequestBody(request: AudioGenerationRequest) {
  const { settings, prompt, promptTemplateKey, entityType, universeId = '', projectId, entityId } = request
  const { model, lyrics } = settings
  // An empty purpose counts as 'gallery'. For music, filled lyrics are sent twice: at the top
  // level and within `settings`.
  return {
    model,
    promptTemplateKey,
    entityType,
    universeId,
    projectId,
    entityId,
    purpose: request.purpose || 'gallery',
    result_places: sentPlaces(request),
    text: prompt,
    settings: modelSettings(settings, prompt),
    ...(model === MUSIC_MODEL && lyrics && { lyrics }),
  }
}

/**
 * Each case returns just the fields that its model takes. A model without a case gets an empty
 * object, so a new audio model needs its own case before its form settings are sent.
 */
function modelSettings(settings: AudioGenerationSettings, prompt: string): object {
  switch (settings.model) {
    case SPEECH_MODEL:
      return speechSettings(settings)
    case VOICE_CLONE_MODEL:
      // The form holds accuracy in percent, the request a fraction: 70 becomes 0.7.
      return {
        voice_file: settings.voiceFile,
        voice_name: settings.voiceName,
        need_noise_reduction: settings.needNoiseReduction,
        need_volume_normalization: settings.needVolumeNormalization,
        accuracy: settings.accuracy / 100,
        model: 'speech-2.8-hd',
      }
    case VOICE_DESIGN_MODEL:
      return {
        preview_text: settings.previewText || DEFAULT_AUDIO_GENERATION_SETTINGS.previewText,
        voice_name: settings.voiceName,
      }
    case KLING_CREATE_VOICE_MODEL:
      // The one address goes out under both names.
      return {
        voice_url: settings.voiceFile,
        voice_file: settings.voiceFile,
        voice_name: settings.voiceName,
      }
    case MUSIC_MODEL:
      // The set drops a repeated text, since the request's prompt is often the music prompt
      // itself: 'calm piano' in both is sent once. Two different texts are joined by a blank line,
      // and blank ones are left out.
      return {
        prompt: [...new Set([prompt.trim(), settings.musicPrompt.trim()])].filter(Boolean).join('\n\n'),
        lyrics: settings.lyrics || undefined,
        ...soundQuality(settings),
      }
    case SFX_VIDEO_TO_AUDIO_MODEL:
      // `??` replaces only a missing value, so a chosen `false` for `preserveSpeech` is kept,
      // while a missing duration becomes 10.
      return {
        video_url: settings.videoUrl,
        text_prompt: ownText(settings, 'soundEffectPrompt') || prompt,
        duration: settings.soundDuration ?? 10,
        num_samples: 1,
        preserve_speech: settings.preserveSpeech ?? true,
      }
    case KLING_VIDEO_TO_AUDIO_MODEL:
      // Each of the two texts falls back to the prompt on its own, so a person may fill in one and
      // leave the other.
      return {
        video_url: settings.videoUrl,
        sound_effect_prompt: ownText(settings, 'soundEffectPrompt') || prompt,
        background_music_prompt: ownText(settings, 'backgroundMusicPrompt') || prompt,
        asmr_mode: settings.asmrMode,
      }
    default:
      return {}
  }
}

function soundQuality(settings: AudioGenerationSettings) {
  const { sampleRate, bitrate, audioFormat } = getSoundQuality(settings)
  return { sample_rate: sampleRate, bitrate, audio_format: audioFormat }
}

function speechSettings(settings: AudioGenerationSettings) {
  const { emotion } = settings
  // Any channel value but 2 is sent as mono. The emotion 'auto', like an empty one, becomes
  // undefined, and so do an unset normalization and language boost.
  return {
    voice_id: settings.voiceId,
    speed: settings.speed,
    volume: settings.volume,
    pitch: settings.pitch,
    ...soundQuality(settings),
    channel: settings.channel === 2 ? 'stereo' : 'mono',
    subtitle_enable: settings.subtitleEnable,
    emotion: emotion && emotion !== 'auto' ? emotion : undefined,
    english_normalization: settings.englishNormalization || undefined,
    language_boost: settings.languageBoost || undefined,
  }
}

/** The sample text that a new form shows is nobody's order. */
function ownText(settings: AudioGenerationSettings, field: 'soundEffectPrompt' | 'backgroundMusicPrompt') {
  // Returns '' both for blank text and for the untouched sample, so that the callers' `||` moves
  // on to the prompt.
  const text = settings[field].trim()
  return text === DEFAULT_AUDIO_GENERATION_SETTINGS[field] ? '' : text
}
