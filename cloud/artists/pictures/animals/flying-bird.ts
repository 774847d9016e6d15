/*
 * Models a bird in flight, the same for every kind but for its colour. Body, head, tail and wings
 * melt together in one clay, the beak gets a glossy one of its own, and the whole is turned and
 * leans into its flight.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { dimmed, light } from '../colour'
import type { Figure } from '../figures/person'
import { Clay, egg, limb } from '../render/clay'
import { type Colour, Mesh } from '../render/mesh'
import { eye, fur } from './eyes'

/** With its wings spread, a metre from tip to tip. */
export function flyingBird(colour: Colour): Figure {
  const mesh = new Mesh()
  const tips = dimmed(colour, 0.45)
  const clay = new Clay()
    .add(limb([0, 0.02, -0.12], [0, 0.04, 0.12], 0.05, 0.068), colour)
    .add(egg([0, 0.08, 0.2], 0.052), colour, 0.05)
    .add(egg([0, 0.02, -0.25], [0.065, 0.012, 0.11]), dimmed(colour, 0.75), 0.04)
  for (const side of [-1, 1]) {
    // Rods side by side make a wing that rises from the shoulder and bends down at its end.
    for (let row = 0; row < 6; row++) {
      const z = 0.1 - row * 0.036
      // Rows further back end closer to the body, at 0.6 for the first and 0.375 for the last,
      // which gives the wing its pointed shape.
      const [bend, end]: Vector[] = [
        [side * 0.26, 0.21, z + 0.02],
        [side * (0.6 - row * 0.045), 0.15, z - 0.07],
      ]
      // The outer rods of the two front rows are darkest.
      clay
        .add(limb([side * 0.03, 0.05, z], bend!, 0.022, 0.019), colour, 0.02)
        .add(limb(bend!, end!, 0.019, 0.008), row < 2 ? tips : dimmed(colour, 0.85), 0.02)
    }
  }
  clay.into(mesh, 0.009, fur)
  new Clay()
    .add(limb([0, 0.075, 0.245], [0, 0.065, 0.3], 0.015, 0.004), light('#d9912f'))
    .into(mesh, 0.004, { gloss: 0.5 })
  for (const side of [-1, 1]) eye(mesh, [side * 0.036, 0.092, 0.225], 0.0095, light('#3a2a1a'))
  return {
    mesh: new Mesh().add(mesh, { turn: 0.75, lean: 0.22 }),
    eyes: 0.1,
    height: 0.25,
    hand: [0, 0.2, 0],
  }
}
