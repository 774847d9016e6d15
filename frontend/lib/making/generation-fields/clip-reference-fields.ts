/*
 * Describes which pictures, clips and sounds a video form asks for, depending on the model. One
 * shared block holds the fields of all model families, and each field decides by a predicate on
 * the settings whether it belongs to the present one. Two further blocks stand beside it for a
 * single Kling model. The registry tests a block's condition first, so a field's predicate only
 * matters once its block is shown.
 */
import { text } from '@/frontend/lib/language/text'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import type { VideoGenerationSettings } from '@/frontend/lib/making/generation-settings/video-settings'
import { KLING_V4_MODEL } from '@/frontend/lib/making/models/kling'
import { isMinimaxH3OrMaxModel } from '@/frontend/lib/making/models/minimax-h3'
import { isSeedanceModel } from '@/frontend/lib/making/models/seedance'
import { isVideoGenerationModel } from '@/frontend/lib/making/models/video-models'
import { countSlots } from '@/frontend/lib/making/pick-targets/pick-target'
import {
  endImage,
  h3Images,
  h3Sounds,
  h3Videos,
  klingMiddleImages,
  klingReferenceImages,
  seedanceImages,
  startImage,
  veoStartImage,
} from '@/frontend/lib/making/pick-targets/video-targets'
import { type FieldBlock, single } from './generation-field'
import { isVeo } from './veo-fields'

type VideoBlock = FieldBlock<VideoSettingsStore>

/**
 * A substring match, so it also covers kwaivgi/kling-lip-sync. That form stays free of frames only
 * because the block's own condition turns it away.
 */
const isKling = ({ model }: VideoGenerationSettings) => model.includes('kling')
const isSeedance = ({ model }: VideoGenerationSettings) => isSeedanceModel(model)
/**
 * Doesn't cover minimax-h3-max-turbo, which takes a start and an end image like the models without
 * a family here.
 */
const isMinimax = ({ model }: VideoGenerationSettings) => isMinimaxH3OrMaxModel(model)
/**
 * The fallback: whatever none of the three families claims gets the plain start and end frames. A
 * family that gains media fields of its own has to join this list, or its form would show both
 * kinds.
 */
const startsFromFrame = (settings: VideoGenerationSettings) =>
  ![isSeedance, isMinimax, isVeo].some((includes) => includes(settings))

/** Pictures and elements together: more of them would be refused. */
const mostKlingReferences = ({ klingO3Tier }: VideoGenerationSettings) => (klingO3Tier === '4k' ? 7 : 4)

/** The frames between which a clip moves, or the media that guide it, as its model takes them. */
export const clipReferences: VideoBlock = {
  key: 'video-images',
  section: 'media',
  // Guards all fields below. Without it, a model that only edits or lip-syncs would reach
  // startsFromFrame and be offered frames.
  shows: ({ model }) => isVideoGenerationModel(model),
  fields: [
    {
      key: 'seedance-images',
      shows: isSeedance,
      label: text('Reference Images'),
      // The first entry is the text and the second fills {0}, counted from the same target that
      // the control uses, so hint and slots agree.
      hint: (settings) => [
        text(
          'Optional. Add up to {0} images. One image sets the opening frame; multiple images guide the shot. Refer to them as @Image1, @Image2, and so on.',
        ),
        countSlots(seedanceImages, settings),
      ],
      control: { kind: 'media', target: seedanceImages },
    },
    {
      key: 'h3-images',
      shows: isMinimax,
      label: text('Reference Images'),
      hint: text(
        'Optional. Leave empty for text-to-video. 1 image (optional end via 2nd) uses first/last-frame image-to-video; 2+ images, or any video/audio refs, use reference-to-video. Cite as Image 1, Image 2 in the prompt.',
      ),
      control: { kind: 'media', target: h3Images },
    },
    {
      key: 'h3-videos',
      shows: isMinimax,
      label: text('Reference Videos'),
      hint: text('Optional. Up to 3 clips (2–15s each). Cite as Video 1, Video 2 in the prompt.'),
      control: { kind: 'media', target: h3Videos, size: 'sm', slotLabel: text('Video {0}') },
    },
    {
      key: 'h3-sounds',
      shows: isMinimax,
      label: text('Reference Audio'),
      hint: text(
        'Optional. Up to 3 clips. Requires at least one image or video reference. Cite as Audio 1 in the prompt.',
      ),
      control: { kind: 'media', target: h3Sounds, size: 'sm', slotLabel: text('Audio {0}') },
    },
    {
      key: 'veo-start-image',
      shows: isVeo,
      label: text('Start Image'),
      hint: text('Choose an image for the first frame. The clip grows out of it.'),
      isRequired: true,
      control: { kind: 'media', target: veoStartImage },
    },
    {
      key: 'start-image',
      shows: startsFromFrame,
      label: text('Start Image'),
      // Kling differs only in wording here; the setting behind the field is the same for every
      // model that shows it.
      hint: (settings) =>
        isKling(settings)
          ? text('Optional. Leave empty for text-to-video; provide a start frame for image-to-video.')
          : text('Optional. Leave empty for text-to-video, or provide a URL for the starting frame.'),
      isHalf: true,
      control: { kind: 'media', target: startImage },
    },
    {
      key: 'end-image',
      // Veo has a start field of its own, because there the image is required, but shares this
      // one. The key therefore stays the same when the model changes between Veo and a plain
      // start-and-end model.
      shows: (settings) => startsFromFrame(settings) || isVeo(settings),
      label: text('End Image'),
      hint: (settings) =>
        isVeo(settings)
          ? text('Optional ending frame. Also select a Start Image to animate between both frames.')
          : text('Optional ending frame for image-to-video.'),
      isHalf: true,
      control: { kind: 'media', target: endImage, isOwn: (settings) => !isKling(settings) },
    },
  ],
}

/**
 * `single` uses this key for both block and field and moves the condition to the block, so the
 * field itself carries none.
 */
export const klingReferences: VideoBlock = single({
  key: 'kling-references',
  section: 'media',
  // An exact match, unlike isKling: other Kling models get the start and end frames but not these
  // references.
  shows: ({ model }) => model === KLING_V4_MODEL,
  label: text('Reference images'),
  // The limit follows the chosen tier: '4k' gives "up to 7 total references", any other tier 4. As
  // a function of the settings, the hint changes along with the tier.
  hint: (settings) => [
    text(
      'Optional style or appearance references. Mention them in the prompt as @Image1, @Image2, and so on. Combined with elements, up to {0} total references. Leave empty for text-to-video or start/end image-to-video.',
    ),
    mostKlingReferences(settings),
  ],
  control: { kind: 'media', target: klingReferenceImages, size: 'sm' },
})

/**
 * A block apart from the references above, with its own target, so that both can show at once for
 * the same model.
 */
export const klingMiddleFrames: VideoBlock = single({
  key: 'kling-middle-frames',
  section: 'media',
  shows: ({ model }) => model === KLING_V4_MODEL,
  label: text('Intermediate frames'),
  hint: text('Guide the camera or action between the start and end frames. Up to eight images, in order.'),
  control: { kind: 'media', target: klingMiddleImages, size: 'sm' },
})
