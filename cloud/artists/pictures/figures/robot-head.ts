/*
 * Builds a machine's head from three clays, one for each surface: metal case, glowing lamps and
 * dull mouth. `step` sets the detail of the case alone, as the small parts need finer fixed steps.
 */
import { dimmed, light } from '../colour'
import { brick, Clay, egg, limb } from '../render/clay'
import type { Colour, Mesh } from '../render/mesh'

/** A friendly machine: a rounded box with two shining eyes. */
export function addRobotHead(mesh: Mesh, colour: Colour, step: number): void {
  new Clay()
    .add(brick([0, 0.01, 0], [0.21, 0.2, 0.19], 0.05), colour)
    .add(limb([-0.125, 0.01, 0], [0.125, 0.01, 0], 0.032), dimmed(colour, 0.6), 0.01)
    .add(limb([0, 0.1, 0], [0, 0.175, 0], 0.007), dimmed(colour, 0.6), 0.01)
    .carve(brick([0, 0.015, 0.12], [0.17, 0.085, 0.07], 0.025), 0.008, dimmed(colour, 0.12))
    .into(mesh, step, { gloss: 0.6, metal: true })
  const lights = new Clay().add(egg([0, 0.185, 0], 0.015), light('#ff8a4a'))
  // The eyes sit in the dark recess, whose back lies at z = 0.085, just behind their middle.
  for (const side of [-1, 1])
    lights.add(egg([side * 0.042, 0.016, 0.087], [0.02, 0.022, 0.008]), light('#8ff0ff'), 0.002)
  lights.into(mesh, 0.003, { glow: 2.4, sheltered: true })
  const mouth = new Clay()
  // Five bars, 0.014 apart and 0.007 wide, so the gaps are as wide as the bars.
  for (let bar = -2; bar <= 2; bar++)
    mouth.add(brick([bar * 0.014, -0.058, 0.094], [0.007, 0.02, 0.008], 0.002), dimmed(colour, 0.2), 0.001)
  mouth.into(mesh, 0.0026, { gloss: 0.3 })
}
