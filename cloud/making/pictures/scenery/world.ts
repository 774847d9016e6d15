import type { Idea } from '../idea'
import type { Lamp } from '../render/light'
import type { Colour, Mesh } from '../render/mesh'
import type { View } from '../render/camera'
import type { Vector } from '../render/vector'

/**
 * A place to take pictures in. The subject stands near the origin, with free ground around it and the finest view behind
 * it, along the negative z axis.
 */
export interface World {
  mesh: Mesh
  /** Height of the ground. */
  floor: (x: number, z: number) => number
  waterLevel?: number
  lamps: Lamp[]
  /** For wide pictures. */
  view: View
  /** Where something large may stand, and how far from its middle it may reach. */
  landmark: { at: Vector; room: number }
  /** Light that replaces the sky's under a roof. */
  indoors?: { light: Colour; sun: Colour; direction: Vector }
  /** The stage floats: nothing stands on the ground. */
  afloat?: boolean
}

export type Scenery = (idea: Idea) => World
