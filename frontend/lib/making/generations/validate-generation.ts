/*
 * Checks a form before it is sent and gathers what is missing as sentences for the person. The
 * general question of whether a prompt is needed comes first, followed by the checks for the kind
 * of generation; video has its own module for both. Each check yields either a sentence or
 * `false`, and the `false` entries are dropped at the end, so an empty list means that nothing
 * blocks.
 */
import { text } from '@/frontend/lib/language/text'
import type { AudioGenerationSettings } from '@/frontend/lib/making/generation-settings/audio-settings'
import type { ImageGenerationSettings } from '@/frontend/lib/making/generation-settings/image-settings'
import {
  isVideoToAudioModel,
  KLING_CREATE_VOICE_MODEL,
  MUSIC_MODEL,
  SPEECH_MODEL,
  VOICE_CLONE_MODEL,
  VOICE_DESIGN_MODEL,
} from '@/frontend/lib/making/models/audio-models'
import { CRYSTAL_UPSCALER_MODEL, findImageFamily } from '@/frontend/lib/making/models/image-models'
import { hasAudioInputText } from './audio-input'
import type { SettingsSnapshot } from './settings-snapshot'
import { get3DSourceImageUrl } from './source-3d'
import { videoProblems, worksWithoutPrompt } from './validate-video'

/** What a form lacks, in whole sentences; the one that blocks stands first. */
export function generationProblems(
  snapshot: SettingsSnapshot,
  prompt: string,
  { entityType, purpose }: { entityType?: string; purpose?: string } = {},
): string[] {
  // A prompt of spaces alone counts as none.
  const hasPrompt = prompt.trim() !== ''
  const needsPrompt = !hasPrompt && !canGoWithoutPrompt(snapshot, prompt, purpose)
  return [
    needsPrompt && text('Please provide a prompt describing what you want to generate.'),
    ...problemsOf(snapshot, hasPrompt, entityType, purpose),
  ].filter((problem) => problem !== false)
}

/**
 * Tells which forms may leave the prompt empty. A 3D order is let through here because
 * `imageProblems` asks for its source, or for a prompt where one is needed, in words that fit it
 * better. A type not named here needs a prompt.
 */
function canGoWithoutPrompt(snapshot: SettingsSnapshot, prompt: string, purpose?: string): boolean {
  switch (snapshot.type) {
    case 'upscale':
      return true
    case 'image':
      return purpose === 'gallery_3d' || snapshot.settings.model === CRYSTAL_UPSCALER_MODEL
    case 'video':
      return worksWithoutPrompt(snapshot.settings)
    case 'audio':
      return hasAudioInputText(snapshot.settings, prompt)
    default:
      return false
  }
}

/**
 * `false` stands for a check that passed, which lets each check be written as a condition followed
 * by its sentence.
 */
type Problem = string | false

function problemsOf(
  snapshot: SettingsSnapshot,
  hasPrompt: boolean,
  entityType?: string,
  purpose?: string,
): Problem[] {
  switch (snapshot.type) {
    case 'video':
      return videoProblems(snapshot.settings, hasPrompt)
    case 'audio':
      return audioProblems(snapshot.settings, hasPrompt)
    case 'image':
      return imageProblems(snapshot.settings, hasPrompt, entityType, purpose)
    case 'upscale':
      return [!snapshot.settings.inputImageUrl && text('Image URL is required for upscaling')]
    // Other types have no checks of their own, so only the missing prompt can block them.
    default:
      return []
  }
}

const isBlank = (value: string) => value.trim() === ''

/**
 * Each model asks for different fields, and fields that belong to another model are not looked at.
 * Music can lack both lyrics and style; the lyrics are then named first.
 */
function audioProblems(settings: AudioGenerationSettings, hasPrompt: boolean): Problem[] {
  const { model, musicPrompt } = settings
  switch (model) {
    case VOICE_CLONE_MODEL:
      return [isBlank(settings.voiceFile) && text('Voice file is required for voice cloning')]
    case KLING_CREATE_VOICE_MODEL:
      return [isBlank(settings.voiceFile) && text('Voice sample is required for Kling create-voice')]
    case SPEECH_MODEL:
      return [isBlank(settings.text) && text('Enter narration text for speech generation.')]
    case MUSIC_MODEL:
      return [
        isBlank(settings.lyrics) && text('Lyrics are required for music generation.'),
        // The dialog's prompt may still describe a voice or a noise that was made before.
        isBlank(musicPrompt) &&
          text('Style & mood is required. Describe the music style in the second field or pick a template.'),
      ]
    case VOICE_DESIGN_MODEL:
      return [
        !hasPrompt && text('Describe the voice type in creative direction.'),
        isBlank(settings.previewText) && text('Preview text is required for voice design.'),
      ]
    // Among the remaining models, only those that make sound from a video have something to check.
    default:
      return [
        isVideoToAudioModel(model) &&
          isBlank(settings.videoUrl) &&
          text('Source video is required for video-to-audio generation.'),
      ]
  }
}

function imageProblems(
  settings: ImageGenerationSettings,
  hasPrompt: boolean,
  entityType?: string,
  purpose?: string,
): Problem[] {
  // The upscaler is checked before the purpose, so it asks for a picture even within a 3D order.
  if (settings.model === CRYSTAL_UPSCALER_MODEL) {
    return [!settings.inputImageUrl && text('Please provide an image URL for upscaling.')]
  }
  // Ordinary pictures are judged by their model family. An unknown family, or one without a check,
  // has no problem to report.
  if (purpose !== 'gallery_3d') return [findImageFamily(settings.model)?.findProblem?.(settings) ?? false]
  const hasSource = get3DSourceImageUrl(settings) !== ''
  // Anything but a place becomes a 3D model and needs one source picture, whatever the world
  // settings say. Only a place goes on to the modes below, each of which wants a different source.
  if (entityType !== 'place') {
    return [!hasSource && text('Please choose or paste a source image before generating a 3D model.')]
  }
  switch (settings.worldPromptMode) {
    case 'image':
      return [!hasSource && text('Please choose or paste a source image before generating a splat.')]
    // Blank fields don't count: two addresses with an empty field between them pass, while one
    // address and an empty field fail.
    case 'multi-image':
      return [
        settings.worldImageUrls.filter((address) => !isBlank(address)).length < 2 &&
          text('Please provide at least two source images before generating a splat.'),
      ]
    case 'video':
      return [
        isBlank(settings.worldVideoUrl) &&
          text('Please choose or paste a source video before generating a splat.'),
      ]
    // Here the prompt is the only source. It was not asked for earlier, since a 3D order may go
    // without one.
    default:
      return [!hasPrompt && text('Please enter a prompt before generating a splat.')]
  }
}
