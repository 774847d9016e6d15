/*
 * Turns the meanings that are found in a person's words into English phrases for a shot: its
 * framing, angle, camera movement, light, weather, mood and feeling. Each table is a plain lookup
 * by meaning, and since the imports are of types alone, none of them loads other code. The
 * vocabulary at the end goes the other way, from words in several languages to one meaning, with a
 * slash between languages and a comma between words.
 */
import type { Expression } from '../pictures/figures/head'
import type { Movement } from '../pictures/moving/camera-moves'
import type { Vocabulary } from '../pictures/words/find-words'
import type { Hour, Mood, Weather } from '../pictures/words/light'
import type { Angle, Framing } from '../pictures/words/style'

/** How directors call what the pictures' own words mean. Meanings without a name suggest nothing. */

export const framingNames: Record<Framing, string> = {
  close: 'Close-up',
  medium: 'Medium',
  full: 'Full',
  wide: 'Wide',
}

/**
 * Looking up an angle that isn't listed gives undefined, so whoever reads this table has to allow
 * for that.
 */
export const angleNames: Partial<Record<Angle, string>> = {
  low: 'Low',
  high: 'High',
  'birds-eye': "Bird's eye",
  dutch: 'Dutch',
}

/**
 * Being partial as well, this table still compiles when a new movement has no name here. The full
 * records below don't: there, a new meaning must get its phrase.
 */
export const movementNames: Partial<Record<Movement, string>> = {
  still: 'Static locked-off',
  pushIn: 'Slow dolly in',
  pullOut: 'Dolly out',
  zoomIn: 'Zoom in',
  zoomOut: 'Zoom out',
  panLeft: 'Pan left',
  tiltUp: 'Tilt up',
  orbit: 'Orbit around subject',
  craneUp: 'Crane up',
  track: 'Tracking shot',
  handheld: 'Handheld push',
  whip: 'Whip pan',
}

export const hourNames: Record<Hour, string> = {
  dawn: 'First light of the morning',
  day: 'Daylight',
  sunset: 'Low golden sun',
  dusk: 'Blue dusk',
  night: 'Night, lit from within the scene',
}

/**
 * These phrases start in lower case, unlike those for the hours.
 */
export const weatherNames: Record<Weather, string> = {
  rain: 'rain and wet reflections',
  snow: 'snow that brightens the shadows',
  blizzard: 'driving snow',
  fog: 'fog that softens what is far away',
  storm: 'a dark sky with sudden flashes',
  overcast: 'an overcast sky without hard shadows',
  clear: 'clear air',
}

export const moodNames: Record<Mood, string> = {
  dark: 'Dark',
  warm: 'Warm',
  joyful: 'Joyful',
  dreamy: 'Dreamlike',
  tense: 'Tense',
  neon: 'Electric',
}

export const emotionNames: Record<Expression, string> = {
  smile: 'happy',
  sad: 'sad',
  stern: 'determined',
  surprised: 'startled',
  calm: 'calm',
  asleep: 'asleep',
}

/** What is too small to be seen from afar. */
export const smallThings: Vocabulary<'near'> = {
  near: 'eye, eyes, finger, fingers, fingertips, tear, lips, ring, key, letter, match, needle / Auge, Augen, Finger, Träne, Lippen, Ring, Schlüssel, Brief, Streichholz / œil, yeux, doigt, doigts, larme, lèvres, bague, clé, lettre, allumette / ojo, ojos, dedo, dedos, lágrima, labios, anillo, llave, carta, cerilla / occhio, occhi, dito, dita, lacrima, labbra, anello, chiave, lettera, fiammifero / olho, olhos, dedo, dedos, lágrima, lábios, anel, chave, carta, fósforo / 目, 瞳, 指, 涙, 唇, 指輪, 鍵, 手紙, マッチ',
}
