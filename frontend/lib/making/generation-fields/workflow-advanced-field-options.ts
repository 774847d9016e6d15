/*
 * Builds fixed lists of choices, each pairing a stored value with a label, once when the module
 * loads. Entries such as auto, standard and pro are single objects placed in several lists, so
 * changing one would show in each list that holds it. Lists of lengths are counted out by one
 * helper, and lists of resolutions come from asWritten. Values are strings throughout, including
 * the numbers of seconds.
 */
import { text } from '@/frontend/lib/language/text'
import type { FieldOption } from './generation-field'
import { asWritten } from './shared-options'

/*
 * What the steps of a workflow offer beyond the options that they share with the fields of forms: a step knows
 * neither the chosen model's own lengths nor its references.
 */

type Options = readonly FieldOption<string>[]

export const IMAGE_SIZE_OPTIONS: Options = [
  { value: 'square_hd', label: text('Square HD (1024×1024)') },
  { value: 'square', label: text('Square (768×768)') },
  { value: 'portrait_4_3', label: text('Portrait 4:3') },
  { value: 'portrait_16_9', label: text('Portrait 16:9') },
  { value: 'landscape_4_3', label: text('Landscape 4:3') },
  { value: 'landscape_16_9', label: text('Landscape 16:9') },
  { value: 'landscape_16_9_hd', label: text('Landscape 16:9 HD') },
  { value: 'landscape_16_9_4k', label: text('Landscape 16:9 4K') },
]

const auto = { value: 'auto', label: text('Auto') }

export const IMAGE_SIZE_OPTIONS_WITH_AUTO: Options = [auto, ...IMAGE_SIZE_OPTIONS]

export const ASPECT_RATIO_OPTIONS: Options = [
  { value: '16:9', label: text('Landscape (16:9)') },
  { value: '1:1', label: text('Square (1:1)') },
  { value: '9:16', label: text('Portrait (9:16)') },
  { value: '4:3', label: text('Standard (4:3)') },
  { value: '3:4', label: text('Portrait (3:4)') },
  { value: '21:9', label: text('Ultrawide (21:9)') },
  { value: '9:21', label: text('Tall (9:21)') },
]

const standard = { value: 'standard', label: text('Standard') }
const pro = { value: 'pro', label: text('Pro') }

export const QUALITY_TIER_OPTIONS: Options = [standard, pro]

/**
 * The same three values, in the same order, that clipQuality offers for KLING_V4_MODEL and
 * KLING_V3_MODEL.
 */
export const KLING_TIER_OPTIONS: Options = [standard, pro, { value: '4k', label: '4K', isName: true }]

export const IMAGE_QUALITY_OPTIONS: Options = [
  auto,
  { value: 'low', label: text('Low quality') },
  { value: 'medium', label: text('Medium quality') },
  { value: 'high', label: text('High quality') },
]

export const ACCELERATION_OPTIONS: Options = [
  { value: 'none', label: text('None') },
  { value: 'regular', label: text('Regular (recommended)') },
  { value: 'high', label: text('High') },
]

/**
 * Both ends belong to the list, hence the + 1: lengths(3, 15, 5) gives 13 options, from '3' to
 * '15', and marks '5' as the default. Without usual no label is marked.
 */
const lengths = (shortest: number, longest: number, usual?: number): Options =>
  Array.from({ length: longest - shortest + 1 }, (_, index) => {
    const seconds = shortest + index
    const label = seconds === usual ? text('{0} seconds (default)') : text('{0} seconds')
    // The number stays beside its pattern instead of being written into it, while the value is the
    // bare number as a string, such as '5'.
    return { value: String(seconds), label: [label, seconds] }
  })

export const VIDEO_DURATION_OPTIONS = lengths(3, 15, 5)
export const AUTO_DURATION_OPTIONS_15 = [auto, ...lengths(4, 15)]
export const AUTO_DURATION_OPTIONS_30 = [auto, ...lengths(4, 30)]
/**
 * This value carries its unit, as veo3Duration does in the settings, unlike the bare numbers from
 * lengths.
 */
export const VEO_DURATION_OPTIONS: Options = [{ value: '8s', label: [text('{0} seconds (default)'), 8] }]

export const VIDEO_RESOLUTION_OPTIONS = asWritten(['480p', '720p', '1080p'])
export const SEEDANCE_RESOLUTION_OPTIONS = asWritten(['480p', '720p'])

/**
 * The first entry is written out here because its label says more than that of the shared auto;
 * the value is the same.
 */
export const VOICE_EMOTION_OPTIONS: Options = [
  { value: 'auto', label: text('Auto (let AI decide)') },
  { value: 'neutral', label: text('Neutral') },
  { value: 'happy', label: text('Happy') },
  { value: 'sad', label: text('Sad') },
  { value: 'angry', label: text('Angry') },
  { value: 'fearful', label: text('Fearful') },
  { value: 'disgusted', label: text('Disgusted') },
  { value: 'surprised', label: text('Surprised') },
]
