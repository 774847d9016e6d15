/*
 * Turns the settings of a clip into the inputs of its price estimate. The length is settled first,
 * and all that follows reads the settled settings. Filled references are then counted, and the
 * counts help to decide whether the clip is made from text alone. The result lays these counts
 * over the settled settings.
 */
import { settleClipLength } from '@/frontend/lib/making/generation-settings/clip-length'
import {
  isFilledElement,
  type VideoGenerationSettings,
} from '@/frontend/lib/making/generation-settings/video-settings'
import { isSeedanceModel } from '../models/seedance'
import type { VideoModelCapabilities } from '../models/video-capabilities'
import type { VideoPriceInputs } from '../models/video-family'
import { sendsVideo } from '../models/video-models'

/**
 * Blank places don't count: ['', ' ', '/a.png'] gives 1.
 */
const countFilled = (addresses: readonly string[]) => addresses.filter((address) => address.trim()).length

/** What a clip's price depends on, read from what a person has set. */
export function toVideoPriceInputs(
  chosen: VideoGenerationSettings,
  capabilities?: VideoModelCapabilities,
): VideoPriceInputs {
  const settings = settleClipLength(chosen, capabilities)
  const { model, startImageUrl, endImageUrl, inputImageUrl } = settings
  const seedanceImages = countFilled(settings.seedanceReferenceImageUrls)
  // Seedance's own reference pictures go before the start and end frames: three of them count as 3
  // whatever the frames are, and with none of them two frames count as 2.
  const inputs = {
    h3ReferenceImageCount: countFilled(settings.h3ReferenceImageUrls),
    h3ReferenceVideoCount: countFilled(settings.h3ReferenceVideoUrls),
    seedanceReferenceImageCount: seedanceImages || countFilled([startImageUrl, endImageUrl]),
    seedanceReferenceVideoCount: countFilled(settings.seedanceReferenceVideoUrls),
    seedanceReferenceAudioCount: countFilled(settings.seedanceReferenceAudioUrls),
    klingReferenceImageCount: countFilled(settings.klingV2VImageUrls),
    klingElementCount: settings.klingElements.filter(isFilledElement).length,
  }
  const hasImage =
    Boolean(startImageUrl || endImageUrl || inputImageUrl) ||
    seedanceImages > 0 ||
    inputs.h3ReferenceImageCount > 0
  // These count only for a Seedance model, so films or sounds still set while another model is
  // chosen don't stop its clip from being priced as text to video.
  const hasSeedanceReferences =
    isSeedanceModel(model) && inputs.seedanceReferenceVideoCount + inputs.seedanceReferenceAudioCount > 0
  const hasOtherReferences =
    inputs.h3ReferenceVideoCount + inputs.klingReferenceImageCount + inputs.klingElementCount > 0

  // The resolution of H3 isn't chosen here: its clips have the usual one.
  return {
    ...settings,
    ...inputs,
    videoUrl: sendsVideo(model) ? settings.videoUrl : undefined,
    textToVideo: !hasImage && !hasSeedanceReferences && !hasOtherReferences,
  }
}
