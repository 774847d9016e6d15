/*
 * Gives animals their eyes, open or closed, and the surface of their fur. Both kinds look along
 * the z axis, so heads are turned only after they have them.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import type { Colour, Mesh, Surface } from '../render/mesh'
import { ball, tube } from '../render/shapes'

export const fur: Surface = { pattern: 'cloth', gloss: 0.1, translucent: 0.15 }
const shiny: Surface = { gloss: 0.9, sheltered: true }

/** A round eye with its pupil and a spark of light. */
export function eye(mesh: Mesh, at: Vector, size: number, iris: Colour): void {
  mesh.paint(iris, shiny)
  ball(mesh, at, [size, size, size], 16)
  mesh.paint([0.004, 0.004, 0.005], shiny)
  // The pupil reaches 1.12 sizes forward and so stands out of the iris, which ends at 1.
  ball(mesh, [at[0] * 1.02, at[1], at[2] + size * 0.5], [size * 0.62, size * 0.72, size * 0.62], 14)
  mesh.paint([1, 1, 1], { glow: 0.8, sheltered: true })
  ball(
    mesh,
    [at[0] + size * 0.3, at[1] + size * 0.4, at[2] + size * 1.02],
    [size * 0.17, size * 0.17, size * 0.17],
    8,
  )
}

/** A lid, of which one sees the line. */
export function closedEye(mesh: Mesh, [x, y, z]: Vector, size: number): void {
  mesh.paint([0.012, 0.01, 0.01], shiny)
  const lid = Array.from({ length: 7 }, (_, index): Vector => {
    // Runs from -1 to 1. The middle of the lid hangs 0.45 sizes low, while its corners bend back
    // around the eyeball.
    const share = index / 3 - 1
    return [x + share * size, y - (1 - share * share) * size * 0.45, z - share * share * size * 0.3]
  })
  tube(mesh, lid, size * 0.13, 6)
}
