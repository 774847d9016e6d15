import type { Vector } from '@/frontend/lib/space/vector'
import type { Idea } from '../idea'
import type { View } from '../render/camera'
import type { Lamp } from '../render/light'
import type { Colour, Mesh } from '../render/mesh'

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
  /** No air: the sky is black by day. */
  airless?: boolean
}

export type Scenery = (idea: Idea) => World

/** Whether something at a place would hide the landmark from the viewer. */
export function hides({ landmarks }: Idea, x: number, z: number, [lx, , lz]: Vector, reach = 8): boolean {
  if (landmarks.length === 0) return false
  const share = Math.max(0, Math.min(1.1, (z - 10) / (lz - 10)))
  return Math.abs(x - lx * share) < 1.8 + reach * share
}
