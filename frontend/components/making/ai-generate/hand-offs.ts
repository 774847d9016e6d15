/*
 * Makes the callbacks with which a studio passes its result on to another studio. A callback first
 * writes the source into the settings store that the next studio reads, where it has one, and then
 * reports the step through onHandOff. Where both studios share a store, the step also carries a
 * restore function, which onExitEditMode calls on the way back.
 */
import { clearVideoSourceInputs } from '@/frontend/lib/making/generation-settings/use-video-settings'
import type { GenerationSceneData } from '@/frontend/lib/making/generations/generation-scene-data'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import { buildShotVideoPrompt } from '@/frontend/lib/making/generations/shot-direction'
import { CRYSTAL_UPSCALER_MODEL } from '@/frontend/lib/making/models/image-models'
import { KLING_VIDEO_EDIT_MODEL } from '@/frontend/lib/making/models/kling'
import { VIDEO_UPSCALER_MODEL } from '@/frontend/lib/making/models/video-tools'
import type { HandOff } from './studio-choice'
import { studios } from './studios'
import type { DialogStores } from './use-dialog-settings'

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
  stores: DialogStores
  handOff?: HandOff
  onHandOff: (next: HandOff) => void
  onHandBack: () => void
  /** Leaves for the set of a place, where there is one. */
  onBuildSet?: (source: string) => void
  entityType?: string
  sceneData?: GenerationSceneData
}

/** Leads a result on to the studio that can change it, and back to where it came from. */
export function handOffActions(options: HandOffOptions): HandOffActions {
  const { stores, handOff, onHandOff, onHandBack, onBuildSet, entityType = '', sceneData } = options
  const { image, video, upscale } = stores

  // Editing works on the same image settings as creating, so the values it replaces are kept
  // first. The source takes the place of the character pictures, and the structured prompt,
  // background and items are emptied so that they don't mix into the edit.
  const onEditImage = (source: string) => {
    const {
      structuredPrompt,
      flux2EditBackgroundImageUrl,
      flux2EditItemImageUrls,
      flux2EditCharacterImageUrls,
      editMaskUrl,
    } = image.settings
    // The mask is kept although it isn't cleared below: if it changes during the edit, restore
    // brings the earlier one back too.
    const replaced = {
      structuredPrompt,
      flux2EditBackgroundImageUrl,
      flux2EditItemImageUrls,
      flux2EditCharacterImageUrls,
      editMaskUrl,
    }
    image.actions.updateCurrentImageOptions({
      structuredPrompt: null,
      flux2EditBackgroundImageUrl: '',
      flux2EditItemImageUrls: [],
      flux2EditCharacterImageUrls: [source],
    })
    const restore = () => image.actions.updateCurrentImageOptions(replaced)
    onHandOff({ studio: 'imageEdit', source, restore })
  }
  // Needs no restore, as it writes to the upscale store and leaves the image settings alone.
  const onUpscale = (source: string) => {
    upscale.actions.updateModel(CRYSTAL_UPSCALER_MODEL)
    upscale.actions.updateInputImageUrl(source)
    onHandOff({ studio: 'imageUpscale', source })
  }
  const onMakeVideo = (source: string) => {
    // Taken before the source inputs are cleared, then joined with the scene's shot data for the
    // new prompt.
    const { structuredPrompt } = video.settings
    clearVideoSourceInputs(video.actions)
    video.actions.updateStartFrame(source)
    // The words of an earlier visit hold for the next picture, too, and so does what the page says of its shot.
    video.actions.updateStructuredPrompt(buildShotVideoPrompt(structuredPrompt, sceneData))
    onHandOff({ studio: 'video', source })
  }
  const onMake3D = (source: string) => onHandOff({ studio: 'model3D', source })
  // Called once with a studio and a model, it gives the callback that waits for a source. The
  // whole video settings are kept for restore, because the model changes along with the source.
  const changeVideo = (studio: 'videoEdit' | 'videoUpscale', model: string) => (source: string) => {
    const { settings, actions } = video
    clearVideoSourceInputs(actions)
    actions.updateModel(model)
    actions.updateVideoSource(source)
    onHandOff({ studio, source, restore: () => actions.applySettingsSnapshot(settings) })
  }

  const has3D = studios.model3D !== undefined
  // A studio that is missing from `studios` leaves its callback undefined. For 3D, a 'character'
  // or 'item' goes to the 3D studio when there is one; a 'place', for example, goes to onBuildSet,
  // which may itself be undefined.
  return {
    onEditImage: studios.imageEdit && onEditImage,
    onUpscale: studios.imageUpscale && onUpscale,
    onMakeVideo: studios.video && onMakeVideo,
    onMake3DModel: has3D && ['character', 'item'].includes(entityType) ? onMake3D : onBuildSet,
    onMake3DSplat: onBuildSet,
    onEditVideo: studios.videoEdit && changeVideo('videoEdit', KLING_VIDEO_EDIT_MODEL),
    onUpscaleVideo: studios.videoUpscale && changeVideo('videoUpscale', VIDEO_UPSCALER_MODEL),
    onExitEditMode:
      handOff &&
      (() => {
        // The settings are put back before the step is dropped, so the earlier studio returns to
        // its own values.
        handOff.restore?.()
        onHandBack()
      }),
  }
}
