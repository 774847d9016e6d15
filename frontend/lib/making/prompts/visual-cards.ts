/*
 * Builds the lists of picture choices for visual styles and effects. A small helper makes the
 * entries, so that a list gives just the value, the words under it and the name of the image. The
 * values of both style lists are then gathered in lower case into one set, which leaves out the
 * effects.
 */
import { text } from '@/frontend/lib/language/text'
import { type PictureChoice, valuesOf } from './choices'

/**
 * `value` stays as written, whatever the language, while the callers pass the description through
 * `text`. `name` is the image's file name without folder and ending: 'style-noir' gives
 * `/cinematography/image-choices/style-noir.webp`.
 */
const card = (value: string, description: string, name: string): PictureChoice => ({
  value,
  description,
  image: `/cinematography/image-choices/${name}.webp`,
})

export const VISUAL_STYLE_CARDS = [
  card('Cinematic', text('Film-like light and color'), 'style-cinematic'),
  card('Photorealistic', text('Natural photographic detail'), 'style-photorealistic'),
  card('Anime', text('Painted animation look'), 'style-anime'),
  card('Comic book', text('Ink lines and graphic color'), 'style-comic-book'),
  card('Watercolor', text('Soft pigment and paper'), 'style-watercolor'),
  card('Noir', text('Dramatic black and white'), 'style-noir'),
]

export const MORE_VISUAL_STYLE_CARDS = [
  card('Painterly', text('Expressive painted strokes'), 'style-painterly'),
  card('Concept art', text('Exploratory production art'), 'style-concept-art'),
  card('Oil painting', text('Rich pigment on canvas'), 'style-oil-painting'),
  card('Cyberpunk', text('Neon futuristic atmosphere'), 'style-cyberpunk'),
  card('Studio Ghibli', text('Hand-painted animated world'), 'style-studio-ghibli'),
  card('Hyperrealistic', text('Heightened lifelike detail'), 'style-hyperrealistic'),
]

/**
 * The image name needn't follow the value: 'Rain drops' shows `effect-rain`.
 */
export const VISUAL_EFFECT_CARDS = [
  card('Film grain', text('Analog texture'), 'effect-film-grain'),
  card('Bokeh', text('Soft background lights'), 'effect-bokeh'),
  card('Lens flare', text('Light across the lens'), 'effect-lens-flare'),
  card('Rain drops', text('Rain in the scene'), 'effect-rain'),
]

/** In lower case. */
export const VISUAL_CARD_VALUES: ReadonlySet<string> = new Set(
  valuesOf([...VISUAL_STYLE_CARDS, ...MORE_VISUAL_STYLE_CARDS]).map((value) => value.toLowerCase()),
)
