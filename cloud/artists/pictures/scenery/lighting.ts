/*
 * Turns an idea's hour, weather, palette and moods into the light of a scene and the way the
 * finished picture is developed. Both functions start from the same table of skies. `lightOf`
 * greys its colours by the weather, then tints them with the first palette colour, and draws
 * chance for the sun's place and the clouds. `developmentOf` draws none and gives the same answer
 * for the same idea.
 */
import { unit, type Vector } from '@/frontend/lib/space/vector'
import { dimmed, mixed } from '../colour'
import type { Idea } from '../idea'
import type { Development } from '../render/develop'
import type { Light } from '../render/light'
import type { Colour } from '../render/mesh'
import type { Hour } from '../words/light'

/** Light as a photographer would choose it for the hour: low suns stand behind the scene, high ones beside it. */
interface Sky {
  /**
   * Rise of the light per unit of horizontal distance, not an angle: 0.85 stands about 40 degrees
   * high.
   */
  height: number
  /** Radians from straight ahead. */
  aside: number
  /**
   * Light strengths, not screen colours, so values above 1 are allowed.
   */
  sun: Colour
  zenith: Colour
  horizon: Colour
  glow: Colour
  cloud: Colour
  shade: Colour
  exposure: number
}

/**
 * The type demands an entry for every hour. Colours and exposure balance each other: night is very
 * dark but is exposed at 2.5, so changing one calls for a look at the other.
 */
const skies: Record<Hour, Sky> = {
  dawn: {
    height: 0.17,
    aside: 0.5,
    sun: [2.5, 1.35, 0.8],
    zenith: [0.17, 0.26, 0.5],
    horizon: [0.86, 0.56, 0.48],
    glow: [1.15, 0.5, 0.22],
    cloud: [1.25, 0.72, 0.6],
    shade: [0.34, 0.3, 0.44],
    exposure: 0.86,
  },
  day: {
    height: 0.85,
    aside: 1.9,
    sun: [2.7, 2.4, 1.95],
    zenith: [0.1, 0.24, 0.6],
    horizon: [0.5, 0.66, 0.82],
    glow: [0.35, 0.3, 0.22],
    cloud: [1.3, 1.3, 1.28],
    shade: [0.5, 0.56, 0.66],
    exposure: 0.74,
  },
  sunset: {
    height: 0.13,
    aside: 0.55,
    sun: [3, 1.3, 0.5],
    zenith: [0.13, 0.17, 0.38],
    horizon: [1.05, 0.5, 0.26],
    glow: [1.5, 0.55, 0.12],
    cloud: [1.35, 0.55, 0.35],
    shade: [0.3, 0.2, 0.32],
    exposure: 0.8,
  },
  dusk: {
    height: 0.07,
    aside: 0.3,
    sun: [0.16, 0.17, 0.3],
    zenith: [0.022, 0.05, 0.17],
    horizon: [0.15, 0.14, 0.28],
    glow: [0.85, 0.28, 0.09],
    cloud: [0.5, 0.24, 0.28],
    shade: [0.06, 0.07, 0.16],
    exposure: 1.02,
  },
  night: {
    height: 0.42,
    aside: 0.62,
    sun: [0.2, 0.28, 0.46],
    zenith: [0.007, 0.014, 0.05],
    horizon: [0.035, 0.06, 0.13],
    glow: [0.04, 0.06, 0.1],
    cloud: [0.07, 0.1, 0.17],
    shade: [0.012, 0.018, 0.04],
    exposure: 2.5,
  },
}

/** Lamps are lit. */
export const isDark = ({ hour }: Pick<Idea, 'hour'>): boolean => hour === 'dusk' || hour === 'night'

/** Snow lies on everything. */
export const isWhite = ({ weather, touches }: Pick<Idea, 'weather' | 'touches'>): boolean =>
  weather === 'snow' || weather === 'blizzard' || touches.includes('snow')

export function lightOf(idea: Idea): Light {
  const { hour, weather, random } = idea
  const sky = skies[hour]
  const side = random() > 0.5 ? 1 : -1
  // Whoever speaks of the moon wants to see it.
  const showsMoon = hour === 'night' && idea.touches.includes('moon')
  // Zero is straight ahead, along negative z. A requested moon stands at a fixed 0.24 to one side,
  // while other lights vary by up to 0.175 around their usual place.
  const angle = side * (showsMoon ? 0.24 : sky.aside + (random() - 0.5) * 0.35)
  // How much the weather covers the sky, from 0 for clear to 1 for storm. It drives the dulling,
  // the strength of sun and glow, the softness, the disc and the stars.
  const grey = { clear: 0, fog: 0.75, rain: 0.85, snow: 0.2, blizzard: 0.7, storm: 1, overcast: 0.85 }[
    weather
  ]
  const dim = weather === 'storm' ? 0.45 : 1
  // Pulls a colour towards a slightly blue grey of similar brightness, in rain by 0.85 * 0.8 =
  // 0.68. A storm darkens only that grey and not the colour itself, but at 0.8 the grey outweighs
  // it.
  const dull = (colour: Colour, by = 1): Colour => {
    const value = (colour[0] * 0.3 + colour[1] * 0.5 + colour[2] * 0.2) * dim
    return mixed(colour, [value * 0.94, value, value * 1.09], grey * 0.8 * by)
  }
  // An empty palette leaves this undefined, and `tinted` then returns colours unchanged.
  const warmth = idea.palette[0]
  const tinted = (colour: Colour, by: number): Colour =>
    warmth ? mixed(colour, leaning(colour, warmth), by) : colour
  const horizon = tinted(dull(sky.horizon), 0.7)
  // Needs the finished horizon, because under a covered sky the zenith moves towards it and the
  // whole sky evens out.
  const zenith = tinted(mixed(dull(sky.zenith), horizon, grey * 0.55), 0.5)
  // The disc disappears once `grey` passes 0.4, so falling snow at night, with 0.2, keeps its moon
  // and stars at 0.8. `clouds` draws chance only in clear or snowy weather, and `seed` is drawn
  // after it, so swapping the two changes the result.
  return {
    direction: unit([Math.sin(angle), showsMoon ? 0.27 : sky.height, -Math.cos(angle)] as Vector),
    sun: tinted(dimmed(dull(sky.sun), 1 - grey * 0.82), 0.35),
    softness: 0.22 + grey * 0.78,
    disc: grey > 0.4 ? undefined : hour === 'night' ? 'moon' : hour === 'dusk' ? undefined : 'sun',
    zenith,
    horizon,
    glow: dimmed(tinted(dull(sky.glow), 0.5), 1 - grey * 0.8),
    bounce: dimmed(mixed(horizon, zenith, 0.3), 0.45),
    clouds:
      weather === 'clear' || weather === 'snow' ? 0.25 + random() * 0.4 : weather === 'storm' ? 1.1 : 0.95,
    cloudColour: tinted(dull(sky.cloud), 0.4),
    cloudShade: dull(sky.shade),
    stars: hour === 'night' ? 1 - grey : hour === 'dusk' ? 0.35 * (1 - grey) : 0,
    haze: { clear: 520, fog: 38, rain: 160, snow: 560, blizzard: 190, storm: 200, overcast: 330 }[weather],
    hazeColour: mixed(horizon, zenith, 0.25),
    lamps: [],
    seed: Math.floor(random() * 1000),
  }
}

/** The other colour, as bright as this one. */
function leaning(colour: Colour, other: Colour): Colour {
  const bright = ([red, green, blue]: Colour) => red * 0.3 + green * 0.55 + blue * 0.15
  // Scales by the ratio of both brightnesses: a tint half as bright as the colour is doubled. The
  // lower bound of 0.03 prevents a division by zero for black and keeps very dark tints from being
  // blown up without limit.
  return dimmed(other, bright(colour) / Math.max(0.03, bright(other)))
}

export function developmentOf(idea: Idea): Development {
  const { hour, moods, weather } = idea
  // Cold pictures get bluer shadows and lose the warm highlights, unless the mood is warm.
  const cold =
    hour === 'night' || hour === 'dusk' || weather === 'rain' || weather === 'snow' || weather === 'blizzard'
  const has = (mood: Idea['moods'][number]) => moods.includes(mood)
  // Moods are tested in order and the first match wins. With both dark and joyful, exposure and
  // vignette follow dark while saturation follows joyful. The exposure factors multiply: a dark
  // noir night without storm comes to 2.5 * 0.9 * 0.62, about 1.4.
  return {
    exposure:
      skies[hour].exposure *
      (has('dark') ? 0.9 : has('joyful') ? 1.12 : 1) *
      (weather === 'storm' ? 1.2 : 1) *
      // Black and white forgives no white sky.
      (idea.style === 'noir' ? 0.62 : 1),
    bloom: has('dreamy') ? 0.6 : hour === 'day' ? 0.14 : 0.32,
    focus: 0,
    blur: 0,
    shadows: cold ? [0.93, 0.99, 1.12] : [0.98, 0.98, 1.06],
    lights: has('warm') || !cold ? [1.04, 1, 0.94] : [1, 1, 1],
    saturation: (has('joyful') ? 1.22 : has('dark') ? 0.78 : 0.95) * (weather === 'fog' ? 0.85 : 1),
    contrast: has('tense') || has('dark') ? 1.14 : 1.05,
    vignette: has('dark') ? 0.6 : 0.34,
  }
}
