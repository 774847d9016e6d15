/*
 * Builds one settings store for each medium whenever the dialog opens, whichever medium was asked
 * for. The image, video and audio stores first lose what the last request left behind, then take
 * the page's prefills. The order within each function matters, because a later step overrides or
 * builds on an earlier one: clearing comes first, the scene's data last. Changes go through the
 * stores' actions, and a model set here can become the person's saved choice, so prefills must
 * reach only their own medium.
 */
import { DEFAULT_AUDIO_GENERATION_SETTINGS } from '@/frontend/lib/making/generation-settings/audio-settings'
import { resetImageInputs } from '@/frontend/lib/making/generation-settings/image-inputs'
import { createTextSettings } from '@/frontend/lib/making/generation-settings/text-settings'
import { createUpscalingSettings } from '@/frontend/lib/making/generation-settings/upscaling-settings'
import { createAudioSettings } from '@/frontend/lib/making/generation-settings/use-audio-settings'
import {
  createImageSettings,
  loadImageGenerationSettings,
} from '@/frontend/lib/making/generation-settings/use-image-settings'
import {
  clearVideoSourceInputs,
  createVideoSettings,
} from '@/frontend/lib/making/generation-settings/use-video-settings'
import { buildShotVideoPrompt } from '@/frontend/lib/making/generations/shot-direction'
import { SPEECH_MODEL } from '@/frontend/lib/making/models/audio-models'
import { isCurrentImageEditModel } from '@/frontend/lib/making/models/image-models'
import { KLING_VIDEO_EDIT_MODEL } from '@/frontend/lib/making/models/kling'
import { NANO_BANANA_EDIT_MODEL } from '@/frontend/lib/making/models/nano-banana'
import { VIDEO_UPSCALER_MODEL } from '@/frontend/lib/making/models/video-tools'
import { defaultStructuredImagePrompt } from '@/frontend/lib/making/prompts/empty-prompts'
import type { DialogPrefills, GenerationScope } from './dialog-props'
import { withFrameShape, withShotOfPage } from './scene-settings'
import type { DialogType } from './studio-choice'

type Scope = Pick<GenerationScope, 'entityType' | 'purpose'>
type Prefills = DialogPrefills & Pick<GenerationScope, 'sceneData'>

export type DialogSettings = ReturnType<typeof openDialogSettings>

/**
 * The settings of every medium, as one opening of the dialog begins with them: a person's lasting choices, nothing
 * of the last request, and for the medium that was asked for what the page has given along.
 */
export function openDialogSettings(opening: Scope & Prefills & { type: DialogType }) {
  const { type, entityType, purpose } = opening
  // For an opening of type `upscale`, `prefillImageModel` reaches the upscaler alone, and the
  // image store gets an empty object.
  const prefillsOf = (medium: DialogType): Prefills => (type === medium ? opening : {})
  return {
    image: imageSettings({ entityType, purpose }, prefillsOf('image')),
    video: videoSettings(prefillsOf('video')),
    audio: audioSettings(prefillsOf('audio')),
    text: createTextSettings(),
    upscale: upscaleSettings(prefillsOf('upscale')),
  }
}

/**
 * The scope arrives even when another medium was asked for, so the rule for scenes below also
 * holds for the image settings behind a video dialog.
 */
function imageSettings({ entityType, purpose }: Scope, prefills: Prefills) {
  const { sceneData = {}, prefillPrompt, prefillImageModel, prefillImageUrl, prefillEditSourceUrl } = prefills
  const is3D = purpose === 'gallery_3d'
  const store = createImageSettings(entityType, is3D ? '3d' : 'image')
  const { actions } = store
  // Has to run before the prefills, or it would take the page's own picture away again.
  resetImageInputs({ settings: store.read(), actions })
  if (prefillPrompt?.trim()) {
    actions.updateStructuredPrompt({
      ...defaultStructuredImagePrompt(entityType),
      scene: prefillPrompt.trim(),
    })
  }
  // Set ahead of the frame's shape, which is stored according to the model.
  if (prefillImageModel) actions.updateModel(prefillImageModel)
  // 3D models read their picture from another field than image models do.
  if (prefillImageUrl) (is3D ? actions.updateImageUrl : actions.updateInputImageUrl)(prefillImageUrl)
  if (prefillImageUrl && is3D && entityType === 'place') actions.updateWorldPromptMode('image')
  // Replaces the whole list, so an edit begins with its source as the only reference.
  if (prefillEditSourceUrl) actions.updateFlux2EditCharacterImageUrls([prefillEditSourceUrl])
  if (entityType === 'scene' && !is3D) {
    // Scenes are composed of pictures, unless a person has chosen another model for that.
    const chosen = prefillImageModel ?? loadImageGenerationSettings(entityType).model
    // A saved edit model stays as it is; a text-to-image model gives way, even when the page has
    // named it.
    if (!isCurrentImageEditModel(chosen)) actions.updateModel(NANO_BANANA_EDIT_MODEL)
  }
  // Runs without scene data too, on an empty object. The shape goes in before the shot, within a
  // single change of the settings.
  actions.change((settings) => withShotOfPage(withFrameShape(settings, sceneData), sceneData))
  return store
}

function videoSettings(prefills: Prefills) {
  const { prefillVideoEditSourceUrl, prefillVideoUpscaleSourceUrl, prefillVideoModel } = prefills
  const { prefillPrompt, sceneData } = prefills
  const store = createVideoSettings()
  const { actions } = store
  clearVideoSourceInputs(actions)
  // Compared with `undefined`, so an empty address still selects the model for editing, though no
  // clip is loaded below.
  if (prefillVideoEditSourceUrl !== undefined) actions.updateModel(KLING_VIDEO_EDIT_MODEL)
  else if (prefillVideoUpscaleSourceUrl !== undefined) actions.updateModel(VIDEO_UPSCALER_MODEL)
  // A model that the page names outright wins over the two above.
  if (prefillVideoModel) actions.updateModel(prefillVideoModel)
  if (prefillPrompt?.trim()) actions.updateStructuredPrompt({ scene: prefillPrompt.trim() })
  // An edit source goes before an upscale source, and both before a plain clip.
  const source = prefillVideoEditSourceUrl ?? prefillVideoUpscaleSourceUrl ?? prefills.prefillVideoUrl
  if (source) actions.updateVideoSource(source)
  if (sceneData?.currentPanelImageUrl) actions.updateStartFrame(sceneData.currentPanelImageUrl)
  // The prompt is read afresh, so that the shot's direction builds on the words prefilled above
  // and not on older ones.
  actions.updateStructuredPrompt(buildShotVideoPrompt(store.read().structuredPrompt, sceneData))
  return store
}

function audioSettings({ prefillAudioModel, prefillVoiceId, prefillVideoUrl }: Prefills) {
  const store = createAudioSettings()
  const { actions } = store
  // Older forms asked for them apart. This one has a prompt, and what they left behind would be made in its place.
  actions.updateSoundEffectPrompt(DEFAULT_AUDIO_GENERATION_SETTINGS.soundEffectPrompt)
  actions.updateBackgroundMusicPrompt(DEFAULT_AUDIO_GENERATION_SETTINGS.backgroundMusicPrompt)
  // A voice alone is enough to select the speech model; a model given with it takes precedence.
  if (prefillAudioModel || prefillVoiceId) actions.updateModel(prefillAudioModel || SPEECH_MODEL)
  if (prefillVoiceId) actions.updateVoiceId(prefillVoiceId)
  if (prefillVideoUrl) actions.updateVideoUrl(prefillVideoUrl)
  return store
}

/**
 * Reads the same two prefills as the image settings, but here the model is an upscaler and the
 * picture is the one to enlarge.
 */
function upscaleSettings({ prefillImageModel, prefillImageUrl }: Prefills) {
  const store = createUpscalingSettings()
  if (prefillImageModel) store.actions.updateModel(prefillImageModel)
  if (prefillImageUrl) store.actions.updateInputImageUrl(prefillImageUrl)
  return store
}
