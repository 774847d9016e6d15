/*
 * Finds what a video form lacks for the chosen model. `videoProblems` runs through the checks in
 * the order in which their sentences should appear, and helpers add those for a group of models.
 * The checks don't exclude one another, so a form can get several sentences. `worksWithoutPrompt`
 * answers separately whether an empty prompt is allowed, because that is decided before these
 * checks run.
 */
import { text } from '@/frontend/lib/language/text'
import { hasKlingShots } from '@/frontend/lib/making/generation-settings/clip-length'
import {
  isFilledElement,
  type VideoGenerationSettings,
} from '@/frontend/lib/making/generation-settings/video-settings'
import {
  isKlingReferenceToVideoModel,
  isKlingV4Model,
  isKlingVideoReferenceModel,
  isKlingVideoToVideoModel,
} from '@/frontend/lib/making/models/kling'
import { isMinimaxH3OrMaxModel } from '@/frontend/lib/making/models/minimax-h3'
import { isVeoModel } from '@/frontend/lib/making/models/veo'
import {
  LIP_SYNC_MODEL,
  SFX_VIDEO_TO_VIDEO_MODEL,
  SUBTITLES_MODEL,
} from '@/frontend/lib/making/models/video-tools'
import { isMultiShot } from './multi-shot'

type Problem = string | false

/**
 * Fields that are empty or hold only spaces are not counted, so open but unused slots don't use up
 * a limit.
 */
const countFilled = (addresses: readonly string[]) => addresses.filter((address) => address.trim()).length

/** Their text stands elsewhere, or they need none. */
export function worksWithoutPrompt(settings: VideoGenerationSettings): boolean {
  // Lip sync can do without a prompt only when a sound file gives the speech; without one, the
  // prompt is what is spoken.
  const { model, lipSyncAudioFile } = settings
  return (
    model.includes('video-upscaler') ||
    model === SUBTITLES_MODEL ||
    (model === LIP_SYNC_MODEL && lipSyncAudioFile.trim() !== '') ||
    isMultiShot(settings)
  )
}

/**
 * Checks for a model's own fields are guarded by the model, because the settings can hold values
 * entered for another one. Entries that are `false` are left in the list; the caller filters them
 * out.
 */
export function videoProblems(settings: VideoGenerationSettings, hasPrompt: boolean): Problem[] {
  const { model } = settings
  return [
    model.endsWith('/lora') && !settings.h3LoraUrl && text('Choose a LoRA style before generating.'),
    ...(isMinimaxH3OrMaxModel(model) ? minimaxProblems(settings) : []),
    !settings.videoUrl && missingSourceVideo(model),
    ...referenceProblems(settings),
    model === SUBTITLES_MODEL && !settings.veedPreset.trim() && text('Please choose a subtitle preset.'),
    isVeoModel(model) &&
      !settings.inputImageUrl &&
      text('Please provide an input image URL for Veo3 video generation.'),
    hasKlingShots(settings) &&
      !isMultiShot(settings) &&
      text('Add at least one shot prompt for multi-shot Kling generation.'),
    ...(model === LIP_SYNC_MODEL ? lipSyncProblems(settings, hasPrompt) : []),
  ]
}

/**
 * Called only when there is no source video. The first matching test picks the sentence, and a
 * model that needs no source video ends with `false`.
 */
function missingSourceVideo(model: string): Problem {
  if (model.includes('video-upscaler')) return text('Please provide a video URL for upscaling.')
  if (isKlingVideoReferenceModel(model)) return text('Choose a reference video to guide this shot.')
  if (isKlingVideoToVideoModel(model)) return text('Please provide a source video URL for editing.')
  if (model === SUBTITLES_MODEL) return text('Please provide a video URL for subtitle rendering.')
  return model === SFX_VIDEO_TO_VIDEO_MODEL && text('Please provide a video URL for VFX generation.')
}

/**
 * Sound can't stand alone, but a start image is enough to go with it. That start image is not
 * counted towards the limit: 9 pictures and 3 videos make 12 and pass, and one sound more makes 13
 * and fails.
 */
function minimaxProblems(settings: VideoGenerationSettings): Problem[] {
  const pictures = countFilled(settings.h3ReferenceImageUrls)
  const videos = countFilled(settings.h3ReferenceVideoUrls)
  const sounds = countFilled(settings.h3ReferenceAudioUrls)
  return [
    sounds > 0 &&
      pictures + videos === 0 &&
      !settings.startImageUrl &&
      text('MiniMax H3 audio references require at least one reference image or video.'),
    pictures + videos + sounds > 12 && text('MiniMax H3 allows at most 12 reference files total.'),
  ]
}

/**
 * Pictures and elements share one allowance, whose size depends on the model and the quality tier.
 * With 3 pictures and 2 elements the sum is 5, which passes at 4k, where 7 are allowed, and fails
 * at any other tier, where 4 are.
 */
function referenceProblems(settings: VideoGenerationSettings): Problem[] {
  const { model, klingO3Tier, klingV2VElements, klingElements } = settings
  const pictures = countFilled(settings.klingV2VImageUrls)
  const elements = klingElements.filter(isFilledElement).length
  // The elements chosen for video editing replace the general ones as soon as that list has an
  // entry, even an unfilled one: a single unfilled entry gives 0 and doesn't fall back to the
  // others.
  const sourceElements =
    klingV2VElements.length > 0 ? klingV2VElements.filter(isFilledElement).length : elements
  const takesReferences = isKlingV4Model(model) || isKlingReferenceToVideoModel(model)
  return [
    isKlingVideoReferenceModel(model) &&
      pictures + sourceElements > 4 &&
      text('Reference images and elements combined cannot exceed 4 when using a source video.'),
    takesReferences &&
      klingO3Tier === '4k' &&
      pictures + elements > 7 &&
      text('Reference images and elements combined cannot exceed 7 for this quality tier.'),
    takesReferences &&
      klingO3Tier !== '4k' &&
      pictures + elements > 4 &&
      text('Reference images and elements combined cannot exceed 4 for this quality tier.'),
  ]
}

/**
 * A Google Drive address ending in a `/view` page leads to a web page, not to the file, so it is
 * refused although the field is filled. When prompt and sound are both missing, this sentence
 * comes in addition to the general one about the prompt.
 */
function lipSyncProblems(settings: VideoGenerationSettings, hasPrompt: boolean): Problem[] {
  const { lipSyncVideoUrl, lipSyncAudioFile } = settings
  return [
    !lipSyncVideoUrl && text('Please provide a video URL for lip sync generation.'),
    /drive\.google\.com.*\/view/.test(lipSyncVideoUrl) &&
      text(
        'Google Drive sharing links are not supported. Please use a direct video file URL ending in .mp4 or .mov, or convert your Google Drive link to a direct download URL.',
      ),
    !hasPrompt &&
      !lipSyncAudioFile &&
      text('Please provide either a text prompt or an audio file for lip sync generation.'),
  ]
}
