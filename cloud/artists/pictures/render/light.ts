import type { Vector } from '@/frontend/lib/space/vector'
import type { Colour } from './mesh'

export interface Lamp {
  at: Vector
  colour: Colour
  /** Metres within which it lights things well. */
  reach: number
}

/** Colours are linear: 1 is a white wall in the sun. */
export interface Light {
  /** Towards the sun or the moon. */
  direction: Vector
  sun: Colour
  /** From 0, a point, to 1, a bright haze: how soft shadows are. */
  softness: number
  /** What stands in the sky there. */
  disc?: 'sun' | 'moon'
  /** Colour of the sky above, at the horizon, and around the sun. */
  zenith: Colour
  horizon: Colour
  glow: Colour
  /** Light that the ground throws back. */
  bounce: Colour
  /** Share of the sky behind clouds. */
  clouds: number
  cloudColour: Colour
  cloudShade: Colour
  /** From 0 to 1. */
  stars: number
  /** Metres until the air hides a third of things, and its colour. */
  haze: number
  hazeColour: Colour
  lamps: Lamp[]
  /** Other clouds and stars. */
  seed: number
}
