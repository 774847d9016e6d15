/*
 * Says which media can guide a clip for a given model, and which sentence introduces them. Each
 * group ties a pick target, which works on the video settings, to the texts shown around it.
 * Groups are plain constants, partly built from shared pieces, and both functions choose among
 * them by asking model checks in turn. The first check that fits wins, so their order is part of
 * the result.
 */
import { text } from '@/frontend/lib/language/text'
import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'
import { isKlingV4Model, isKlingVideoToVideoModel } from '@/frontend/lib/making/models/kling'
import { isMinimaxH3OrMaxModel } from '@/frontend/lib/making/models/minimax-h3'
import { isSeedance25Model, isSeedanceModel } from '@/frontend/lib/making/models/seedance'
import { isVeoModel } from '@/frontend/lib/making/models/veo'
import type { PickTarget } from '@/frontend/lib/making/pick-targets/pick-target'
import {
  endImage,
  h3Images,
  h3Sounds,
  h3Videos,
  klingMiddleImages,
  klingReferenceImages,
  seedanceImages,
  seedanceSounds,
  seedanceVideos,
  startImage,
  veoStartImage,
} from '@/frontend/lib/making/pick-targets/video-targets'

/** Media of one kind that guide a clip. Texts are English, marked with `text`. */
export interface ReferenceGroup {
  /**
   * Where picked media go; the same label can stand over different targets, depending on the
   * model.
   */
  target: PickTarget<VideoGenerationSettings>
  label: string
  /** Stands behind the label, with what fills its gaps. */
  limits?: readonly [english: string, ...gaps: (string | number)[]]
  /**
   * A longer explanation, for what doesn't fit behind the label.
   */
  hint?: string
  /** Names each of them, as a prompt does. */
  slotLabel?: string
  /** Files of one's own can be added. */
  takesFiles?: boolean
}

/**
 * Shared by several models and spread into their groups; a property written after the spread adds
 * to these or replaces them. The gap in `slotLabel` is left for whoever draws the slot.
 */
const images = { label: text('Reference images'), slotLabel: text('Image {0}') }
const videos = { label: text('Videos'), slotLabel: text('Video {0}') }
const sounds = { label: text('Audio'), slotLabel: text('Audio {0}') }
/**
 * The first gap takes the highest number and the second an example of how to cite. With 10 and
 * `[Video1]` it reads “optional · up to 10 · cite as [Video1]…”.
 */
const optional = text('optional · up to {0} · cite as {1}…')
const clipLengths = text('Each clip must be 1.8–30.2 seconds; clips together can total up to 30.2 seconds.')

/**
 * Each limit here is text for the user. A changed number must also be changed wherever the target
 * or the model's rules hold it.
 */
const seedance25: ReferenceGroup[] = [
  {
    ...images,
    target: seedanceImages,
    limits: [text('up to {0} · cite as {1}…'), 30, '[Image1]'],
    takesFiles: true,
  },
  {
    ...videos,
    target: seedanceVideos,
    limits: [optional, 10, '[Video1]'],
    hint: clipLengths,
    takesFiles: true,
  },
  {
    ...sounds,
    target: seedanceSounds,
    limits: [optional, 10, '[Audio1]'],
    hint: clipLengths,
    takesFiles: true,
  },
]

/**
 * Sounds have their own wording, as they need an image or video beside them. The citations are
 * written without brackets, unlike those above.
 */
const minimax: ReferenceGroup[] = [
  { ...images, target: h3Images },
  { ...videos, target: h3Videos, limits: [optional, 3, 'Video 1'] },
  {
    ...sounds,
    target: h3Sounds,
    limits: [text('optional · up to {0} · needs an image or video · cite as {1}…'), 3, 'Audio 1'],
  },
]

const start: ReferenceGroup = { target: startImage, label: text('Start Image') }
const end: ReferenceGroup = { target: endImage, label: text('End Image') }

/** Pictures that show Kling a look; between two frames it can follow more of them. */
const klingPictures: ReferenceGroup = {
  target: klingReferenceImages,
  label: text('Reference images'),
  hint: text(
    'Optional style or appearance references. Mention them in the prompt as @Image1, @Image2, and so on.',
  ),
  slotLabel: text('Image {0}'),
}
/**
 * Has no `slotLabel`, since these images are told apart by their order, not by being named in the
 * prompt.
 */
const klingFrames: ReferenceGroup = {
  target: klingMiddleImages,
  label: text('Intermediate frames'),
  hint: text('Guide the camera or action between the start and end frames. Up to eight images, in order.'),
}

/** What a model can be guided by, besides the video that Kling follows. */
export function referenceGroups(model: string): readonly ReferenceGroup[] {
  // Start and end frames are left out for video-to-video models; pictures of a look are all that
  // is offered beside the source.
  if (isKlingVideoToVideoModel(model)) return [klingPictures]
  if (isKlingV4Model(model)) return [start, end, klingFrames, klingPictures]
  // Asked before the general Seedance check: a model that passes both must get videos and sounds
  // too, not just images.
  if (isSeedance25Model(model)) return seedance25
  if (isSeedanceModel(model)) return [{ ...images, target: seedanceImages }]
  if (isMinimaxH3OrMaxModel(model)) return minimax
  // Veo keeps the label of the start image but stores it through a target of its own, and gets no
  // end image. Models that fit no check get both frames.
  return isVeoModel(model) ? [{ ...start, target: veoStartImage }] : [start, end]
}

/**
 * Follows nearly the same checks as `referenceGroups`, so a model that gets new groups may need a
 * new sentence here as well.
 */
export function referencesIntro(model: string, keepsMotion: boolean): string {
  // Comes first because preserved motion changes the meaning of the source; the general
  // video-to-video sentence below would otherwise be shown.
  if (keepsMotion) {
    return text(
      'The source video controls action and camera. Optional images and elements control appearance.',
    )
  }
  if (isKlingVideoToVideoModel(model)) {
    return text('The reference video guides the new shot. You can also add optional style images below.')
  }
  if (isKlingV4Model(model)) {
    return text(
      'Optional. Add a video reference to guide the shot, or use images for the opening frame and style.',
    )
  }
  if (isSeedance25Model(model) || isMinimaxH3OrMaxModel(model)) {
    return text(
      'Optional. Add images, video, or audio to guide the shot. Use their labels in the shot description when you want a specific reference.',
    )
  }
  if (isSeedanceModel(model)) {
    return text(
      'Optional. Add images to guide the people, setting, or opening frame. Leave them empty to create from text alone.',
    )
  }
  return isVeoModel(model)
    ? text('Choose an image for the first frame. The clip grows out of it.')
    : text('Optional. A start image sets the opening frame; an end image guides where the shot finishes.')
}
