/*
 * Turns clip settings into the options sent for Kling models: new clips, edits, and clips that
 * follow another video. The edit and reference builders share `sourceVideoSettings`, while
 * `buildKlingV4Settings` takes shots, pictures and elements from `buildKlingVideoSettings` and
 * adds the rest itself. Empty lists are sent as `undefined`, not as `[]`.
 */
import { parseKlingShotDuration } from '@/frontend/lib/making/generation-settings/kling-shots'
import type {
  KlingElement,
  VideoGenerationSettings,
} from '@/frontend/lib/making/generation-settings/video-settings'
import {
  isVideoAudioEnabled,
  readLabeledLine,
  writeLabeledLine,
} from '@/frontend/lib/making/prompts/audio-direction'
import { applyAudioDirection, applySpeechPolicy } from '@/frontend/lib/making/prompts/speech-policy'
import { buildKlingElementPayload, filledUrls, listOrNone } from './kling-elements'
import { PROMPT_LIMIT, truncatePromptText } from './prompt-limits'

/**
 * Incomplete elements come back as `undefined` and are dropped before the list is tested for being
 * empty.
 */
const sentElements = (elements: KlingElement[]) =>
  listOrNone(elements.map(buildKlingElementPayload).filter((element) => element !== undefined))

export function buildKlingVideoSettings(settings: VideoGenerationSettings) {
  const isV4 = ['kling-v4', 'kling/v4/reference-to-video'].includes(settings.model)
  return {
    tier: isV4 ? settings.klingO3Tier : settings.klingV3Tier,
    generate_audio: settings.klingNativeGenerateAudio,
    shot_type: settings.klingShotType || 'customize',
    aspect_ratio: settings.aspectRatio.trim() || '16:9',
    multi_prompt: sentShots(settings),
    image_urls: isV4 ? listOrNone(filledUrls(settings.klingV2VImageUrls)) : undefined,
    elements: sentElements(settings.klingElements),
  }
}

function sentShots(settings: VideoGenerationSettings) {
  const { klingPromptMode, klingMultiPrompt, structuredPrompt } = settings
  // Either the mode or a second shot is enough. Shots are counted before blank ones drop out, so
  // two shots with one blank still give a list of one.
  if (klingPromptMode !== 'multi' && klingMultiPrompt.length <= 1) return undefined
  const hasSound = isVideoAudioEnabled(settings)
  const shots = klingMultiPrompt.filter(({ prompt }) => prompt.trim())
  return listOrNone(
    shots.map((shot, index) => {
      const ownNotes = shot.structuredPrompt?.audioNotes
      const notes = ownNotes || structuredPrompt?.audioNotes || ''
      // `index` counts the filled shots, so when the first is blank, the next one speaks the
      // shared notes. A shot with notes of its own keeps its spoken words wherever it stands.
      const sentNotes = !ownNotes && index > 0 ? withoutSpokenWords(notes) : notes
      const plain = applyAudioDirection(shot.prompt.trim(), notes, false)
      const prompt = applySpeechPolicy(applyAudioDirection(plain, sentNotes, hasSound))
      // The prompt is cut after the notes are worked in, so the limit holds for both together.
      return {
        prompt: truncatePromptText(prompt, PROMPT_LIMIT),
        duration: String(parseKlingShotDuration(shot.duration)),
        image_url: shot.imageUrl?.trim() || undefined,
      }
    }),
  )
}

/** Shared notes are spoken once, in the first shot. */
function withoutSpokenWords(notes: string): string {
  // Notes without spoken words stay as they are, so the added sentence appears only where speech
  // was taken out.
  if (!readLabeledLine(notes, 'Spoken words')) return notes
  return `${writeLabeledLine(notes, 'Spoken words', '')}\nDo not repeat spoken words from previous shots.`
}

/** What editing a video and following one have in common. */
function sourceVideoSettings(settings: VideoGenerationSettings) {
  // The lists are not merged: one entry in `klingV2VElements` is enough to set `klingElements`
  // aside. Any tier but `pro`, `4k` included, is sent as `standard`.
  const { klingV2VElements, klingElements } = settings
  return {
    tier: settings.klingO3Tier === 'pro' ? 'pro' : 'standard',
    video_url: settings.videoUrl.trim(),
    keep_audio: settings.klingV2VKeepAudio,
    shot_type: settings.klingV2VShotType || 'customize',
    image_urls: listOrNone(filledUrls(settings.klingV2VImageUrls)),
    elements: sentElements(klingV2VElements.length > 0 ? klingV2VElements : klingElements),
  }
}

export const buildKlingVideoEditSettings = (settings: VideoGenerationSettings) => ({
  ...sourceVideoSettings(settings),
  motion_preservation: settings.motionPreservation,
})

/**
 * An empty shape becomes `auto` here, where a new clip gets `16:9`.
 */
export const buildKlingVideoReferenceSettings = (settings: VideoGenerationSettings) => ({
  ...sourceVideoSettings(settings),
  aspect_ratio: settings.aspectRatio.trim() || 'auto',
})

/**
 * A tier that is not listed is sent as `720p`.
 */
const resolutions = new Map([
  ['4k', '4k'],
  ['pro', '1080p'],
])

/** The current generation takes one form for new clips, edits and clips after another video. */
export function buildKlingV4Settings(settings: VideoGenerationSettings) {
  const { model, aspectRatio, videoUrl, klingMiddleImageUrls } = settings
  // The model name is replaced so that `image_urls` is filled for edits as well; under their own
  // name it would come back `undefined`.
  const { multi_prompt, image_urls, elements } = buildKlingVideoSettings({ ...settings, model: 'kling-v4' })
  const isEdit = model === 'kling/v4/video-to-video/edit'
  const isReference = model === 'kling/v4/reference-to-video'
  const keep_audio = settings.klingV2VKeepAudio
  // An edit sends its source as a single `video_url` and no shots. A reference clip sends a list,
  // `['/a.mp4']` for one video, and leaves out both the list and `keep_audio` when there is no
  // video.
  return {
    duration: settings.duration,
    resolution: resolutions.get(settings.klingO3Tier) ?? '720p',
    generate_audio: settings.klingNativeGenerateAudio,
    aspect_ratio: aspectRatio === 'auto' ? '16:9' : aspectRatio,
    multi_prompt: isEdit ? undefined : multi_prompt,
    image_urls,
    elements,
    ...(isEdit && { video_url: videoUrl, keep_audio }),
    ...(isReference && videoUrl && { video_urls: [videoUrl], keep_audio }),
    start_image_url: settings.startImageUrl || settings.inputImageUrl || undefined,
    end_image_url: settings.endImageUrl || undefined,
    middle_image_urls: listOrNone(klingMiddleImageUrls.filter(Boolean)),
  }
}
