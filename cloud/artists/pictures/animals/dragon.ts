/*
 * Models a dragon that stands on four legs with raised wings. Body, neck and tail are limbs strung
 * along one spine, which also places the spikes on the back. The clay of the body goes into the
 * mesh first, then each side adds an eye and a wing. A wing brings its own finer bones and a skin
 * of single faces, since thin skin is drawn rather than formed in clay.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { light, mixed } from '../colour'
import type { Figure } from '../figures/person'
import { Clay, egg, limb } from '../render/clay'
import { type Colour, Mesh } from '../render/mesh'
import { face } from '../render/shapes'
import { eye } from './eyes'

/** Skin between long fingers, spread upwards. */
function wing(mesh: Mesh, side: number, root: Vector, span: number, colour: Colour): void {
  const wrist: Vector = [root[0] + side * span * 0.42, root[1] + span * 0.5, root[2] - span * 0.08]
  // The fingers run from the highest to the one nearest the body. Skin is stretched between
  // neighbours in this list, so their order matters.
  const tips = (
    [
      [1.02, 0.62],
      [1.1, 0.16],
      [0.92, -0.2],
      [0.6, -0.38],
      [0.16, -0.3],
    ] as const
  ).map(([out, up]): Vector => [root[0] + side * span * out, root[1] + span * up, root[2] - span * 0.22])
  const bones = new Clay().add(limb(root, wrist, 0.085, 0.05), colour)
  for (const tip of tips) bones.add(limb(wrist, tip, 0.036, 0.012), colour, 0.03)
  bones.into(mesh, 0.03, { gloss: 0.3 })
  // This paint is for the faces below. The bones got their colour in the clay.
  mesh.paint(mixed(colour, light('#a8452e'), 0.55), { translucent: 0.8, gloss: 0.2 })
  for (let index = 1; index < tips.length; index++) {
    const [a, b] = [tips[index - 1]!, tips[index]!]
    // The edge hangs in between the fingers.
    const hem = Array.from({ length: 7 }, (_, step): Vector => {
      const share = step / 6
      // The sag is zero at both fingertips, so the hem meets them exactly. Halfway it pulls the
      // edge 17% of the way from the first tip to the wrist.
      const sag = Math.sin(share * Math.PI) * 0.17
      const part = (axis: 0 | 1 | 2) => a[axis] + (b[axis] - a[axis]) * share + (wrist[axis] - a[axis]) * sag
      return [part(0), part(1), part(2)]
    })
    // Six triangles fan out from the wrist for each gap between two fingers.
    for (let step = 1; step < hem.length; step++) face(mesh, wrist, hem[step - 1]!, hem[step]!)
  }
  // Closes the skin between the arm and the lowest finger.
  face(mesh, root, wrist, tips.at(-1)!)
}

export function dragon(colour: Colour): Figure {
  const mesh = new Mesh()
  const clay = new Clay()
  const belly = mixed(colour, light('#e6cf8f'), 0.65)
  // From the tip of the tail, which swings aside, to the head. Each point needs its entry in the
  // list of thicknesses.
  const spine: Vector[] = [
    [0.9, 0.2, -2.6],
    [0.55, 0.35, -1.7],
    [0, 0.95, -0.8],
    [0, 1.25, 0.1],
    [0, 1.75, 0.62],
    [0, 2.5, 0.75],
    [0, 2.95, 1.1],
  ]
  const thick = [0.05, 0.16, 0.38, 0.45, 0.27, 0.18, 0.17]
  for (let index = 1; index < spine.length; index++) {
    clay.add(limb(spine[index - 1]!, spine[index]!, thick[index - 1]!, thick[index]), colour, 0.18)
  }
  clay.add(egg([0, 1.05, 0.2], [0.34, 0.42, 0.42]), belly, 0.2)
  for (const side of [-1, 1]) {
    clay
      .add(limb([side * 0.28, 1, 0.35], [side * 0.42, 0.5, 0.55], 0.17, 0.11), colour, 0.12)
      .add(limb([side * 0.42, 0.5, 0.55], [side * 0.42, 0.08, 0.7], 0.1, 0.085), colour, 0.06)
    clay
      .add(limb([side * 0.3, 0.85, -0.65], [side * 0.52, 0.5, -0.4], 0.28, 0.15), colour, 0.14)
      .add(limb([side * 0.52, 0.5, -0.4], [side * 0.5, 0.08, -0.5], 0.13, 0.1), colour, 0.08)
    for (const [x, z] of [
      [0.42, 0.82],
      [0.5, -0.36],
    ] as const)
      clay.add(egg([side * x, 0.075, z], [0.12, 0.07, 0.18]), colour, 0.06)
    clay.add(limb([side * 0.13, 3.1, 0.98], [side * 0.26, 3.48, 0.7], 0.055, 0.012), light('#e8dcc0'), 0.02)
  }
  clay
    .add(egg([0, 2.98, 1.16], [0.22, 0.2, 0.27]), colour, 0.1)
    .add(limb([0, 2.9, 1.3], [0, 2.8, 1.68], 0.155, 0.1), colour, 0.1)
  for (let spike = 1; spike < 15; spike++) {
    // Spikes are spread over the points of the spine, not over its length. The seventh lies at
    // 2.8: 80% of the way from point 2 to point 3, raised by 0.8 of the thickness 0.45 to a height
    // of 1.55.
    const place = (spike / 15) * (spine.length - 1)
    const [from, to] = [spine[Math.floor(place)]!, spine[Math.min(spine.length - 1, Math.floor(place) + 1)]!]
    const share = place % 1
    const at: Vector = [
      from[0] + (to[0] - from[0]) * share,
      from[1] + (to[1] - from[1]) * share + thick[Math.round(place)]! * 0.8,
      from[2] + (to[2] - from[2]) * share - thick[Math.round(place)]! * 0.35,
    ]
    clay.add(limb(at, [at[0], at[1] + 0.16, at[2] - 0.11], 0.05, 0.008), light('#c9a04e'), 0.02)
  }
  clay.into(mesh, 0.032, { gloss: 0.38, pattern: 'cloth' })
  for (const side of [-1, 1]) {
    eye(mesh, [side * 0.155, 3.05, 1.33], 0.045, light('#f2b32e'))
    wing(mesh, side, [side * 0.22, 1.6, -0.1], 2.6, colour)
  }
  // The height takes in the horns, which end at 3.48.
  return { mesh: new Mesh().add(mesh, { turn: 0.4 }), eyes: 2.5, height: 3.5, hand: [0, 2, 0] }
}
