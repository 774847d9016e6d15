/*
 * Builds the body of a video order from the form's settings. Fields common to all models stand at
 * the top level, and the nested `settings` hold what one model family expects in its own naming.
 * The top-level prompt is prepared for the model, while the family settings receive the prompt as
 * it was given. Nothing is sent or checked here; the functions only map values.
 */
import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'
import { isKlingVideoEditModel, isKlingVideoReferenceModel } from '@/frontend/lib/making/models/kling'
import { isMinimaxH3LoraModel, isMinimaxH3OrMaxModel } from '@/frontend/lib/making/models/minimax-h3'
import { isSeedance25Model, isSeedanceModel } from '@/frontend/lib/making/models/seedance'
import { isVeoModel } from '@/frontend/lib/making/models/veo'
import {
  LIP_SYNC_MODEL,
  SFX_VIDEO_TO_VIDEO_MODEL,
  SUBTITLES_MODEL,
} from '@/frontend/lib/making/models/video-tools'
import { isVideoAudioEnabled } from '@/frontend/lib/making/prompts/audio-direction'
import { applyAudioDirection, applySpeechPolicy } from '@/frontend/lib/making/prompts/speech-policy'
import type { VideoGenerationRequest } from './generation-request'
import { filledUrls } from './kling-elements'
import {
  buildKlingV4Settings,
  buildKlingVideoEditSettings,
  buildKlingVideoReferenceSettings,
  buildKlingVideoSettings,
} from './kling-settings'
import { isMultiShot } from './multi-shot'
import { isKlingPromptModel } from './prompt-blocks'
import { PROMPT_LIMIT, truncatePromptText } from './prompt-limits'
import { sentPlaces, sentPurpose } from './sent-purpose'
import { buildSubtitlesSettings } from './subtitles-settings'

/** What the service is asked for a clip, or for a change of one. */
export function videoRequestBody(request: VideoGenerationRequest) {
  const { settings, promptTemplateKey, entityType, universeId = '', projectId, entityId } = request
  const isSeedance = isSeedanceModel(settings.model)
  const notes = settings.structuredPrompt?.audioNotes
  // Audio direction and speech policy are applied before the prompt is fitted, so that the length
  // limit also covers whatever they add.
  const directed = applyAudioDirection(request.prompt, notes, isVideoAudioEnabled(settings))
  // For Seedance the start image is the first reference picture and no end image is named; an end
  // frame can still travel among the `image_urls` of its settings. Empty addresses become
  // `undefined` rather than empty strings.
  return {
    prompt: fitVideoPromptToModel(applySpeechPolicy(directed), settings),
    promptTemplateKey,
    start_image: (isSeedance ? getSeedanceReferenceImages(settings)[0] : settings.startImageUrl) || undefined,
    end_image: (!isSeedance && settings.endImageUrl) || undefined,
    duration: settings.duration,
    cfg_scale: settings.cfgScale,
    aspect_ratio: settings.aspectRatio,
    negative_prompt: settings.negativePrompt || undefined,
    model: settings.model,
    entityType,
    universeId,
    projectId,
    entityId,
    purpose: sentPurpose(request.purpose),
    result_places: sentPlaces(request),
    settings: modelSettings(settings, request.prompt),
    trackProgress: true,
  }
}

/**
 * A multi-shot order sends an empty prompt, since its text stands in the shots. Only models with
 * Kling's prompt form are cut to the limit; for others the prompt passes unchanged.
 */
export function fitVideoPromptToModel(prompt: string, settings: VideoGenerationSettings): string {
  if (isMultiShot(settings)) return ''
  return isKlingPromptModel(settings.model) ? truncatePromptText(prompt, PROMPT_LIMIT) : prompt
}

/** Without references, the first and last frame serve as such. */
export function getSeedanceReferenceImages(settings: VideoGenerationSettings): string[] {
  // Other models get an empty list, so callers may ask without testing the model first.
  if (!isSeedanceModel(settings.model)) return []
  const chosen = filledUrls(settings.seedanceReferenceImageUrls)
  const frames = filledUrls([settings.startImageUrl, settings.endImageUrl])
  // Frames and chosen pictures are never mixed: one chosen picture is enough to leave both frames
  // out. Of 12 chosen pictures, Seedance 2.5 keeps all, as its limit is 30, while the other
  // versions keep the first 9.
  return (chosen.length > 0 ? chosen : frames).slice(0, isSeedance25Model(settings.model) ? 30 : 9)
}

/** Each family has a form of its own; the first that knows the model wins. */
function modelSettings(settings: VideoGenerationSettings, prompt: string): object | undefined {
  // The order matters, because some tests compare a whole name and others only look for a part of
  // it; a new model belongs before any wider test that would also match it. A model that no test
  // knows gets no settings of its own.
  const { model } = settings
  if (model === SUBTITLES_MODEL) return buildSubtitlesSettings(settings)
  if (model === 'kling-v4' || model.startsWith('kling/v4/')) return buildKlingV4Settings(settings)
  if (model === 'kling-v3') return buildKlingVideoSettings(settings)
  if (isMinimaxH3OrMaxModel(model)) return minimaxSettings(settings)
  if (isSeedanceModel(model)) return seedanceSettings(settings)
  if (isVeoModel(model)) return veoSettings(settings)
  if (model === SFX_VIDEO_TO_VIDEO_MODEL) return soundEffectSettings(settings, prompt)
  if (model.includes('video-upscaler')) return { video_url: settings.videoUrl, scale: settings.videoScale }
  if (model.includes('mmaudio')) return mmaudioSettings(settings, prompt)
  if (isKlingVideoReferenceModel(model)) return buildKlingVideoReferenceSettings(settings)
  if (isKlingVideoEditModel(model)) return buildKlingVideoEditSettings(settings)
  return model === LIP_SYNC_MODEL ? lipSyncSettings(settings, prompt) : undefined
}

/**
 * A sound file takes precedence over the prompt: with both present only the file is sent, so the
 * service never gets two sources for the speech.
 */
const lipSyncSettings = (settings: VideoGenerationSettings, prompt: string) => ({
  video_url: settings.lipSyncVideoUrl,
  audio_file: settings.lipSyncAudioFile || undefined,
  text: settings.lipSyncAudioFile ? undefined : prompt,
  voice_id: settings.lipSyncVoiceId,
  voice_speed: settings.lipSyncVoiceSpeed,
})

/**
 * A prompt in the settings wins over that of the request, which is used only when the former is
 * empty.
 */
const mmaudioSettings = (settings: VideoGenerationSettings, prompt: string) => ({
  video_url: settings.videoUrl,
  prompt: settings.prompt || prompt,
  duration: settings.duration,
  num_steps: settings.numSteps,
  cfg_strength: settings.cfgStrength,
  seed: settings.seed,
  negative_prompt: settings.negativePrompt,
  mask_away_clip: settings.maskAwayClip,
})

/**
 * Zero or missing numbers fall back to 1 sample and a duration of 10. A seed below -1 is raised to
 * -1. Speech is preserved unless the setting is explicitly `false`, which `??` leaves intact where
 * `||` would turn it into `true`.
 */
const soundEffectSettings = (settings: VideoGenerationSettings, prompt: string) => ({
  video_url: settings.videoUrl,
  text_prompt: prompt,
  num_samples: settings.numSamples || 1,
  seed: Math.max(-1, settings.seed),
  duration: settings.duration || 10,
  preserve_speech: settings.sfxPreserveSpeech ?? true,
})

/**
 * A negative seed means that none was chosen and is left out, while 0 is sent as a real seed.
 */
const veoSettings = (settings: VideoGenerationSettings) => ({
  image_url: settings.inputImageUrl,
  aspect_ratio: settings.veo3AspectRatio,
  duration: settings.veo3Duration,
  generate_audio: settings.veo3GenerateAudio,
  resolution: settings.veo3Resolution,
  veo3_mode: settings.veo3Mode,
  seed: settings.seed >= 0 ? settings.seed : undefined,
  negative_prompt: settings.negativePrompt,
})

/**
 * Reference videos and sounds are added for Seedance 2.5 alone; for other versions the spread of
 * `false` adds no fields. Unlike with Veo, a seed of 0 also counts as not chosen.
 */
const seedanceSettings = (settings: VideoGenerationSettings) => ({
  seedance_mode: settings.seedanceMode,
  image_urls: getSeedanceReferenceImages(settings),
  ...(isSeedance25Model(settings.model) && {
    video_urls: filledUrls(settings.seedanceReferenceVideoUrls),
    audio_urls: filledUrls(settings.seedanceReferenceAudioUrls),
  }),
  resolution: settings.seedanceResolution,
  aspect_ratio: settings.seedanceAspectRatio,
  seedance_duration: settings.seedanceDuration,
  generate_audio: settings.seedanceGenerateAudio,
  seed: settings.seedanceSeed > 0 ? settings.seedanceSeed : undefined,
  end_user_id: settings.seedanceEndUserId.trim() || undefined,
})

function minimaxSettings(settings: VideoGenerationSettings) {
  // Yields the trimmed address, or a falsy value when the model takes no LoRA or the field is
  // blank. The scale goes along only with an address, since it means nothing alone.
  const lora = isMinimaxH3LoraModel(settings.model) && settings.h3LoraUrl.trim()
  return {
    aspect_ratio: settings.aspectRatio || '16:9',
    reference_image_urls: filledUrls(settings.h3ReferenceImageUrls),
    reference_video_urls: filledUrls(settings.h3ReferenceVideoUrls),
    reference_audio_urls: filledUrls(settings.h3ReferenceAudioUrls),
    ...(lora && { lora_url: lora, lora_scale: settings.h3LoraScale }),
  }
}
