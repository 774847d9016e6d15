/*
 * Builds the settings stores for images, video, audio, texts and upscaling when the dialog opens.
 * The image and video builders create the store, empty the inputs of the last request and then lay
 * the page's prefills on top; clearing any later could wipe those out again. One prefill may reach
 * several stores: an image address goes to both the image and the upscaling store, a video address
 * to both video and audio.
 */
import { resetImageInputs } from '@/frontend/lib/generation-settings/image-inputs'
import { createTextSettings } from '@/frontend/lib/generation-settings/text-settings'
import { createUpscalingSettings } from '@/frontend/lib/generation-settings/upscaling-settings'
import { createAudioSettings } from '@/frontend/lib/generation-settings/use-audio-settings'
import { createImageSettings } from '@/frontend/lib/generation-settings/use-image-settings'
import {
  clearVideoSourceInputs,
  createVideoSettings,
} from '@/frontend/lib/generation-settings/use-video-settings'
import { SPEECH_MODEL } from '@/frontend/lib/models/audio-models'
import { KLING_VIDEO_EDIT_MODEL } from '@/frontend/lib/models/kling'
import { VIDEO_UPSCALER_MODEL } from '@/frontend/lib/models/video-tools'
import { defaultStructuredImagePrompt } from '@/frontend/lib/prompts/empty-prompts'
import type { DialogPrefills, GenerationScope } from './dialog-props'

type Opening = Pick<GenerationScope, 'entityType' | 'purpose' | 'sceneData'> & DialogPrefills

export type DialogSettings = ReturnType<typeof openDialogSettings>

/**
 * The settings of every medium, as one opening of the dialog begins with them: a person's lasting choices, nothing
 * of the last request, and what the page has given along.
 */
export function openDialogSettings(opening: Opening) {
  return {
    image: imageSettings(opening),
    video: videoSettings(opening),
    audio: audioSettings(opening),
    text: createTextSettings(),
    upscale: upscaleSettings(opening),
  }
}

function imageSettings(opening: Opening) {
  const { entityType, purpose, sceneData, prefillPrompt, prefillImageModel, prefillImageUrl } = opening
  const is3D = purpose === 'gallery_3d'
  const store = createImageSettings(entityType, is3D ? '3d' : 'image')
  const { actions } = store
  resetImageInputs({ settings: store.read(), actions })
  // A prompt of only spaces counts as none. Otherwise the trimmed text becomes the scene of a
  // prompt that starts from this entity type's defaults.
  if (prefillPrompt?.trim()) {
    actions.updateStructuredPrompt({
      ...defaultStructuredImagePrompt(entityType),
      scene: prefillPrompt.trim(),
    })
  }
  if (sceneData?.imageAspectRatioPrefill) actions.updateAspectRatio(sceneData.imageAspectRatioPrefill)
  if (prefillImageModel) actions.updateModel(prefillImageModel)
  // Depending on the purpose, the same address becomes the source of a 3D model or the input
  // picture of an image.
  if (prefillImageUrl) (is3D ? actions.updateImageUrl : actions.updateInputImageUrl)(prefillImageUrl)
  if (prefillImageUrl && is3D && entityType === 'place') actions.updateWorldPromptMode('image')
  if (opening.prefillEditSourceUrl) {
    actions.updateFlux2EditCharacterImageUrls([opening.prefillEditSourceUrl])
  }
  return store
}

function videoSettings(opening: Opening) {
  const { prefillVideoEditSourceUrl, prefillVideoUpscaleSourceUrl, prefillVideoModel, sceneData } = opening
  const store = createVideoSettings()
  const { actions } = store
  clearVideoSourceInputs(actions)
  // Tests against undefined, so an empty address still selects the editing or upscaling model. A
  // model named by the page is applied afterwards and wins.
  if (prefillVideoEditSourceUrl !== undefined) actions.updateModel(KLING_VIDEO_EDIT_MODEL)
  else if (prefillVideoUpscaleSourceUrl !== undefined) actions.updateModel(VIDEO_UPSCALER_MODEL)
  if (prefillVideoModel) actions.updateModel(prefillVideoModel)
  // ?? lets an empty string through: with an edit source of '' and a prefillVideoUrl given, source
  // is '' and no address is set.
  const source = prefillVideoEditSourceUrl ?? prefillVideoUpscaleSourceUrl ?? opening.prefillVideoUrl
  if (source) actions.updateVideoUrl(source)
  if (sceneData?.currentPanelImageUrl) actions.updateStartFrame(sceneData.currentPanelImageUrl)
  return store
}

function audioSettings({ prefillAudioModel, prefillVoiceId, prefillVideoUrl }: Opening) {
  const store = createAudioSettings()
  const { actions } = store
  // A voice alone is enough to switch to the speech model; a model given along takes precedence
  // over it.
  if (prefillAudioModel || prefillVoiceId) actions.updateModel(prefillAudioModel || SPEECH_MODEL)
  if (prefillVoiceId) actions.updateVoiceId(prefillVoiceId)
  if (prefillVideoUrl) actions.updateVideoUrl(prefillVideoUrl)
  return store
}

function upscaleSettings({ prefillImageModel, prefillImageUrl }: Opening) {
  const store = createUpscalingSettings()
  if (prefillImageModel) store.actions.updateModel(prefillImageModel)
  if (prefillImageUrl) store.actions.updateInputImageUrl(prefillImageUrl)
  return store
}
