/*
 * Holds the words that the direction fields of pictures and clips suggest, in the English that
 * prompts are written in. The entries of `IMAGE_DIRECTION_OPTIONS` are spread into the fields of
 * the same name in `IMAGE_PROMPT_FIELDS`, which brings along both options and placeholder. The
 * writer of each field then puts its own words around the value, so that "Cinematic" becomes
 * "Cinematic style".
 */
import { CAMERA_MOVEMENT_OPTIONS } from './camera-movements'
import { valuesOf } from './choices'

/** What a field suggests. It takes any other text as well. */
export interface Suggestions {
  options: readonly string[]
  /**
   * An example for the empty field, which needn't be one of the options: "Dramatic harsh sunlight"
   * isn't.
   */
  placeholder: string
}

/**
 * Splits at a bar with a space on both sides, so an option may contain commas: "Selective focus,
 * blurred background" stays one option.
 */
const suggest = (placeholder: string, values: string): Suggestions => ({
  options: values.split(' | '),
  placeholder,
})

export const IMAGE_DIRECTION_OPTIONS = {
  style: suggest(
    'Cinematic',
    'Cinematic | Photorealistic | Painterly | Concept art | Anime | Comic book | Watercolor | Oil painting | Noir | Cyberpunk | Studio Ghibli | Hyperrealistic',
  ),
  mood: suggest(
    'Hopeful',
    'Hopeful | Mysterious | Dark | Tense | Serene | Whimsical | Melancholic | Epic | Dreamlike | Romantic | Foreboding | Triumphant',
  ),
  lighting: suggest(
    'Dramatic harsh sunlight',
    'Golden hour | Blue hour | Soft natural light | Harsh sunlight | Dramatic backlight | Rembrandt lighting | Neon lighting | Moonlight | Candlelight | Studio lighting | Volumetric god rays | Overcast diffused',
  ),
  background: suggest(
    'Industrial wasteland under stormy sky',
    'Cityscape at night | Dense forest | Desert wasteland | Snowy mountains | Coastal cliffs | Industrial wasteland | Cozy interior | Sci-fi space station | Medieval village | Underwater cave | Misty swamp | Sunlit meadow',
  ),
  effects: suggest(
    'Dust particles, subtle film grain',
    'Lens flare | Film grain | Dust particles | Light leaks | Bokeh | Motion blur | Smoke | Atmospheric haze | Rain drops | Snow falling | Embers | Volumetric fog',
  ),
  composition: suggest(
    'Rule of thirds, centered diagonal',
    'Rule of thirds | Centered composition | Dynamic diagonal | Symmetrical | Leading lines | Frame within a frame | Negative space | Golden ratio',
  ),
  focus: suggest(
    "Sharp focus on subject's face",
    "Sharp focus on subject's face | Sharp on foreground subject | Selective focus, blurred background | Deep focus, everything sharp | Tilt-shift miniature",
  ),
}

/**
 * The moves come from the camera cards, so a move added there is suggested here too. The
 * placeholder is written out by hand and repeats the first card's value.
 */
export const VIDEO_DIRECTION_OPTIONS = {
  movement: { options: valuesOf(CAMERA_MOVEMENT_OPTIONS), placeholder: 'Slow dolly in' },
  secondaryMovement: suggest(
    'Wind, cloth movement',
    'Wind in hair and cloth | Rain falling | Smoke drifting | Leaves blowing | Water ripples | Crowd movement | Flickering lights | Floating particles',
  ),
  pacing: suggest(
    'Natural',
    'Slow | Natural | Fast | Rhythmic cuts | Slow build to climax | Steady documentary',
  ),
  colorGrading: suggest(
    'Teal-orange',
    'Teal and orange | Muted desaturated | Monochrome | Warm golden | Cool blue | High contrast film | Pastel haze | Bleach bypass',
  ),
  audioNotes: suggest(
    'Optional audio direction',
    'Ambient wind | Dramatic orchestral swell | Sparse piano | City ambience | Silence with subtle foley | Dialogue-forward mix | Electronic pulse',
  ),
}

/**
 * Written into the prompt as they stand, after the subject's name and details: "Mara, Standing".
 */
export const SUBJECT_POSES = [
  'Standing',
  'Sitting',
  'Looking directly at camera',
  'Profile',
  'Three-quarter view',
]
/**
 * In lower case because the picture's prompt puts them inside a phrase: "center" becomes "in the
 * center".
 */
export const SUBJECT_POSITIONS = ['foreground', 'midground', 'background', 'center']
