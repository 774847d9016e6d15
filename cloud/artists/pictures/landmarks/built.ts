import type { Idea } from '../idea'
import type { Lamp } from '../render/light'
import type { Colour, Mesh, Surface } from '../render/mesh'

/** Something large of its own. */
export interface Built {
  mesh: Mesh
  /** How far it reaches from its middle, and how high it is. */
  reach: number
  height: number
  lamps?: Lamp[]
  /** Metres above the ground at which it floats. */
  floats?: number
}

/** In its own colour, or in the one that was asked for. */
export type Build = (idea: Idea, colour?: Colour) => Built

export const stone: Surface = { pattern: 'bricks', gloss: 0.06 }
export const metal: Surface = { gloss: 0.65, metal: true }
