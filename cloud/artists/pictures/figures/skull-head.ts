/*
 * Shapes a skull as one clay: bone is added first, then hollows are carved in a dark colour, which
 * spares separate dark parts. The carves for nose and teeth follow the loop that adds the
 * cheekbones.
 */
import { light } from '../colour'
import { brick, Clay, egg, limb } from '../render/clay'
import type { Mesh } from '../render/mesh'

const bone = light('#e3dac3')
const hollow = light('#17120f')

/** Bare bone, with dark hollows for eyes and nose. */
export function addSkullHead(mesh: Mesh, step: number): void {
  const skull = new Clay()
    .add(egg([0, 0.036, -0.01], [0.099, 0.11, 0.112]), bone)
    .add(brick([0, -0.07, 0.034], [0.1, 0.09, 0.1], 0.03), bone, 0.03)
  for (const side of [-1, 1]) {
    skull
      .add(limb([side * 0.03, -0.03, 0.092], [side * 0.085, -0.022, 0.04], 0.013), bone, 0.02)
      .carve(egg([side * 0.039, 0.008, 0.104], [0.027, 0.026, 0.034]), 0.01, hollow)
  }
  skull.carve(egg([0, -0.033, 0.112], [0.012, 0.017, 0.022]), 0.006, hollow)
  skull.carve(brick([0, -0.074, 0.1], [0.08, 0.004, 0.06], 0.002), 0.003, hollow)
  // Seven upright cuts cross the line of the mouth and part the teeth.
  for (let gap = -3; gap <= 3; gap++) {
    skull.carve(brick([gap * 0.0115, -0.074, 0.1], [0.0022, 0.026, 0.05], 0.001), 0.002, hollow)
  }
  // The cuts are just 0.0022 wide, so a coarse step of 0.011 would lose them.
  skull.into(mesh, Math.min(step, 0.004), { gloss: 0.25 })
}
