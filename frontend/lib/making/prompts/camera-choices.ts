/*
 * Holds what can be chosen for the camera of a prompt: angle, lens, aperture, ISO, focus and
 * distance. Each setting starts from one list, and the plain values, described choices and
 * previews are mostly derived from it, so a new value belongs in that list. The plain values are
 * also the options of the camera fields, which put their own words around some of them.
 */
import { text } from '@/frontend/lib/language/text'
import { type PictureChoice, type PreviewChoice, type PromptChoice, valuesOf } from './choices'
import { IMAGE_DIRECTION_OPTIONS } from './direction-options'

/**
 * 'angle-low' gives /cinematography/camera-choices/angle-low.webp. Nothing here checks that such a
 * picture exists.
 */
const picture = (name: string) => `/cinematography/camera-choices/${name}.webp`

/**
 * The values leave out the word "angle", because the camera field adds it: 'Low' is written as
 * "Low angle".
 */
const angles: readonly PictureChoice[] = [
  { value: 'Dutch', description: text('Tilt the horizon for tension.'), image: picture('angle-dutch') },
  { value: 'Low', description: text('Look upward; give the subject presence.'), image: picture('angle-low') },
  { value: 'High', description: text('Look downward over the subject.'), image: picture('angle-high') },
  {
    value: 'Eye-level',
    description: text('Meet the subject at their height.'),
    image: picture('angle-eye'),
  },
  {
    value: "Bird's eye",
    description: text('Look straight down from above.'),
    image: picture('angle-birds-eye'),
  },
  {
    value: "Worm's eye",
    description: text('Look sharply upward from below.'),
    image: picture('angle-worms-eye'),
  },
]

export const CAMERA_ANGLE_OPTIONS: readonly PromptChoice[] = angles
export const CAMERA_ANGLES = valuesOf(angles)
/**
 * Found by the exact value, so an angle that isn't in the list gives undefined.
 */
export const CAMERA_ANGLE_PREVIEW_IMAGES = new Map(angles.map(({ value, image }) => [value, image]))

/**
 * All values share one description, and its {0} isn't filled in here: '400' becomes a choice with
 * the value '400' and the description 'ISO {0}'.
 */
const described = (values: readonly string[], description: string): PromptChoice[] =>
  values.map((value) => ({ value, description }))

export const LENS_OPTIONS = ['14mm', '24mm', '35mm', '50mm', '85mm', '135mm', '200mm']
export const LENS_CHOICES = described(LENS_OPTIONS, text('{0} focal length'))

export const F_NUMBER_OPTIONS = [
  'f/1.4',
  'f/1.8',
  'f/2.0',
  'f/2.8',
  'f/4.0',
  'f/5.6',
  'f/8.0',
  'f/11',
  'f/16',
]
export const F_NUMBER_CHOICES = described(F_NUMBER_OPTIONS, text('{0} aperture'))

/**
 * Numbers alone, since the camera field writes "ISO " before them.
 */
export const ISO_OPTIONS = ['100', '200', '400', '800', '1600', '3200', '6400']
export const ISO_CHOICES = described(ISO_OPTIONS, 'ISO {0}')

/**
 * These options are kept with the other image directions. When one is renamed there, its key in
 * the preview map below has to follow, or its picture is no longer found.
 */
export const FOCUS_CHOICES = described(IMAGE_DIRECTION_OPTIONS.focus.options, '{0}')
/** One more than there are choices: saved prompts name it too. */
export const FOCUS_PREVIEW_IMAGES = new Map([
  ['Shallow focus', picture('focus-face')],
  ["Sharp focus on subject's face", picture('focus-face')],
  ['Sharp on foreground subject', picture('focus-foreground')],
  ['Selective focus, blurred background', picture('focus-selective')],
  ['Deep focus, everything sharp', picture('focus-deep')],
  ['Tilt-shift miniature', picture('focus-tilt-shift')],
])

/** How far the camera is from a figure, in a frame 180 wide and 100 high. */
export interface ShotDistanceFrame extends PromptChoice {
  /** How much larger the figure is than in a full shot. */
  scale: number
  /** Where its head is, from the top. */
  y: number
}

/**
 * Ordered from the nearest to the farthest, with the full shot as the measure at scale 1. A
 * close-up draws the figure 7 times as large, a wide shot at 0.42 of the size; a y of 25 puts the
 * head a quarter of the way down the frame.
 */
export const SHOT_DISTANCE_FRAMES: readonly ShotDistanceFrame[] = [
  { value: 'Extreme close-up', description: text('One detail fills the frame'), scale: 14, y: 55 },
  { value: 'Close-up', description: text('Face and shoulders'), scale: 7, y: 50 },
  { value: 'Medium close-up', description: text('Head to chest'), scale: 4.2, y: 31 },
  { value: 'Medium shot', description: text('Waist up'), scale: 2.5, y: 25 },
  { value: 'Full shot', description: text('Entire subject'), scale: 1, y: 25 },
  { value: 'Wide shot', description: text('Subject within setting'), scale: 0.42, y: 43 },
]
export const SHOT_DISTANCES = valuesOf(SHOT_DISTANCE_FRAMES)
/**
 * The scale and position are left out; the preview key repeats the value, by which the frame can
 * be found again.
 */
export const SHOT_DISTANCE_OPTIONS: readonly PreviewChoice[] = SHOT_DISTANCE_FRAMES.map(
  ({ value, description }) => ({ value, description, previewKey: value }),
)
