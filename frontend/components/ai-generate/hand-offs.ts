/*
 * Provides the actions that take a finished image or video on to another studio. Apart from 3D,
 * which is left to the caller's onMake3D, a hand-off first writes the result's address into the
 * store of the target medium and then reports it through onHandOff, under one of the keys
 * chooseStudio reads. Image edits and changes to a video also keep the earlier settings in state,
 * and leaving an edit puts them back. A hand-off is offered only when its studio is registered.
 */
import { useState } from 'react'
import type { ImageGenerationSettings } from '@/frontend/lib/generation-settings/image-settings'
import { clearVideoSourceInputs } from '@/frontend/lib/generation-settings/use-video-settings'
import type { VideoGenerationSettings } from '@/frontend/lib/generation-settings/video-settings'
import type { DialogStudioProps } from '@/frontend/lib/generations/media-studio-props'
import { CRYSTAL_UPSCALER_MODEL } from '@/frontend/lib/models/image-models'
import { KLING_VIDEO_EDIT_MODEL } from '@/frontend/lib/models/kling'
import { VIDEO_UPSCALER_MODEL } from '@/frontend/lib/models/video-tools'
import type { HandOffs } from './studio-choice'
import { studios } from './studios'
import type { useDialogSettings } from './use-dialog-settings'

type HandOffActions = Pick<
  DialogStudioProps,
  | 'onEditImage'
  | 'onUpscale'
  | 'onMakeVideo'
  | 'onMake3DModel'
  | 'onMake3DSplat'
  | 'onEditVideo'
  | 'onUpscaleVideo'
  | 'onExitEditMode'
>

interface HandOffOptions {
  stores: ReturnType<typeof useDialogSettings>['stores']
  handOffs: HandOffs
  onHandOff: (next: HandOffs) => void
  onMake3D: (url: string) => void
  entityType?: string
}

/** Leads a result on to the studio that can change it. An edit gives back what it found when it is left. */
export function useHandOffs(options: HandOffOptions): HandOffActions {
  const { stores, handOffs, onHandOff, onMake3D, entityType = '' } = options
  const [imageBefore, setImageBefore] = useState<Partial<ImageGenerationSettings>>()
  const [videoBefore, setVideoBefore] = useState<VideoGenerationSettings>()
  const { image, video, upscale } = stores

  const onEditImage = (url: string) => {
    const {
      structuredPrompt,
      flux2EditBackgroundImageUrl,
      flux2EditItemImageUrls,
      flux2EditCharacterImageUrls,
    } = image.settings
    // Saves just the four fields overwritten below. Other image settings changed during the edit
    // stay changed when it is left.
    setImageBefore({
      structuredPrompt,
      flux2EditBackgroundImageUrl,
      flux2EditItemImageUrls,
      flux2EditCharacterImageUrls,
    })
    image.actions.updateCurrentImageOptions({
      structuredPrompt: null,
      flux2EditBackgroundImageUrl: '',
      flux2EditItemImageUrls: [],
      flux2EditCharacterImageUrls: [url],
    })
    onHandOff({ edit: url })
  }
  const onUpscale = (url: string) => {
    upscale.actions.updateModel(CRYSTAL_UPSCALER_MODEL)
    upscale.actions.updateInputImageUrl(url)
    onHandOff({ upscale: url })
  }
  const onMakeVideo = (url: string) => {
    // Clears before the start frame is set, or the clearing could take the new frame with it.
    clearVideoSourceInputs(video.actions)
    video.actions.updateStartFrame(url)
    onHandOff({ video: url })
  }
  // Makes the handler for one kind of change: model and hand-off key are fixed first, the address
  // comes with the call. The whole settings object is saved before the first update, since leaving
  // an edit applies it as a snapshot.
  const changeVideo = (model: string, handOff: (url: string) => HandOffs) => (url: string) => {
    setVideoBefore(video.settings)
    video.actions.updateModel(model)
    video.actions.updateVideoUrl(url)
    video.actions.updateStructuredPrompt(null)
    onHandOff(handOff(url))
  }
  const leaveImageEdit = () => {
    if (imageBefore) image.actions.updateCurrentImageOptions(imageBefore)
    onHandOff({ edit: undefined })
  }
  const leaveVideoEdit = () => {
    if (videoBefore) video.actions.applySettingsSnapshot(videoBefore)
    onHandOff({ videoEdit: undefined })
  }

  // A 3D model is also limited to characters and items; without an entityType it isn't offered.
  const has3D = studios.model3D !== undefined
  // The video edit is tested first, so it is the one left if both are open. An empty address
  // counts as open, as the test is against undefined.
  return {
    onEditImage: studios.imageEdit && onEditImage,
    onUpscale: studios.imageUpscale && onUpscale,
    onMakeVideo: studios.video && onMakeVideo,
    onMake3DModel: has3D && ['character', 'item'].includes(entityType) ? onMake3D : undefined,
    onEditVideo: studios.videoEdit && changeVideo(KLING_VIDEO_EDIT_MODEL, (url) => ({ videoEdit: url })),
    onUpscaleVideo:
      studios.videoUpscale && changeVideo(VIDEO_UPSCALER_MODEL, (url) => ({ videoUpscale: url })),
    onExitEditMode:
      (handOffs.videoEdit !== undefined && leaveVideoEdit) ||
      (handOffs.edit !== undefined && leaveImageEdit) ||
      undefined,
  }
}
