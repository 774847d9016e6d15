/*
 * Shapes the hair and beard of a head and adds them to its mesh. Forms for the chosen style are
 * joined in one Clay, then the face is cut free and, under a hat, the top taken off. Chin whiskers
 * get a Clay of their own, while the moustache shares that of the hair. Coordinates are the head's
 * own, with y upwards and the face towards positive z.
 */
import { randomFrom } from '@/cloud/artists/random'
import { brick, Clay, egg, type Form, limb, rippled, turned } from '../render/clay'
import type { Colour, Mesh, Surface } from '../render/mesh'

export type HairStyle = 'short' | 'bob' | 'long' | 'bun' | 'curly' | 'ponytail' | 'cropped' | 'bald'

const surface: Surface = { gloss: 0.14 }

/** Strands that run from the crown down. */
const combed = (form: Form, depth: number): Form =>
  rippled(
    form,
    (x, y, z) =>
      // Strands meet at the crown, where ripples would tear it.
      depth *
      Math.min(1, (x * x + z * z) * 900) *
      (0.7 * Math.sin(Math.atan2(x, z - 0.02) * 17 + y * 9) + 0.3 * Math.sin(Math.atan2(x, z) * 37 + y * 17)),
    depth,
  )

export function addHair(
  mesh: Mesh,
  { style, colour }: { style: HairStyle; colour: Colour },
  beard: 'short' | 'long' | 'moustache' | undefined,
  step: number,
  underHat: boolean,
): void {
  const hair = new Clay()
  const face = egg([0, -0.052, 0.128], [0.083, 0.1, 0.075])
  if (style === 'cropped') {
    hair.add(egg([0, 0.034, -0.012], [0.0965, 0.113, 0.106]), colour).carve(face, 0.012, colour)
  } else if (style === 'curly') {
    // The seed is fixed, so curly heads share the same locks.
    const random = randomFrom('curls')
    hair.add(egg([0, 0.04, -0.02], [0.105, 0.115, 0.112]), colour)
    for (let lock = 0; lock < 90; lock++) {
      const [angle, rise] = [random() * Math.PI * 2, random() * 1.25 - 0.35]
      const out = Math.cos(rise * 1.25)
      const [x, y, z] = [
        Math.sin(angle) * out * 0.115,
        0.038 + Math.sin(rise * 1.25) * 0.125,
        Math.cos(angle) * out * 0.118 - 0.018,
      ]
      // They frame the face: below the temples, only from the ears back.
      if (z > (y < 0.03 ? 0 : 0.06) && y < 0.075) continue
      hair.add(egg([x, y, z], 0.021 + random() * 0.01), colour, 0.008)
    }
  } else if (style !== 'bald') {
    hair.add(combed(egg([0, 0.037, -0.014], [0.108, 0.121, 0.117]), 0.0042), colour)
    // A fringe that is swept to the side.
    hair.add(combed(limb([-0.05, 0.106, 0.072], [0.07, 0.07, 0.068], 0.031, 0.022), 0.003), colour, 0.03)
    if (style === 'bob' || style === 'long') {
      const end = style === 'long' ? -0.33 : -0.12
      const fall = turned(
        [0, 0, -0.022],
        [
          [style === 'long' ? 0.1 : 0.126, end],
          [0.12, -0.06],
          [0.108, 0.05],
        ],
        0.88,
      )
      hair.add(combed(fall, 0.005), colour, 0.04)
      hair.carve(
        turned(
          [0, 0, 0.045],
          [
            [0.088, end - 0.02],
            [0.085, -0.06],
            [0.07, 0.02],
          ],
          1.5,
        ),
        0.015,
        colour,
      )
    }
    if (style === 'bun') hair.add(combed(egg([0, 0.165, -0.05], [0.052, 0.047, 0.052]), 0.003), colour, 0.02)
    if (style === 'ponytail') {
      hair.add(limb([0, 0.08, -0.12], [0.02, 0.05, -0.175], 0.028, 0.04), colour, 0.02)
      hair.add(limb([0.02, 0.05, -0.175], [0.05, -0.2, -0.15], 0.042, 0.016), colour, 0.03)
    }
    hair.carve(face, 0.018, colour)
  }
  if (underHat) hair.carve(brick([0, 0.23, 0], [0.6, 0.33, 0.6], 0.01), 0.01, colour)
  if (beard === 'moustache' || beard) {
    for (const side of [-1, 1]) {
      hair.add(
        combed(limb([side * 0.006, -0.0525, 0.103], [side * 0.036, -0.068, 0.083], 0.0098, 0.005), 0.001),
        colour,
        0.006,
      )
    }
  }
  if (beard === 'short' || beard === 'long') {
    const length = beard === 'long' ? 0.1 : 0
    const whiskers = new Clay()
      .add(
        combed(egg([0, -0.083 - length * 0.35, 0.026], [0.08, 0.062 + length * 0.75, 0.078]), 0.003),
        colour,
      )
      .carve(egg([0, -0.02, 0.1], [0.06, 0.062, 0.07]), 0.02, colour)
      .carve(egg([0, -0.07, 0.11], [0.024, 0.0085, 0.03]), 0.01, colour)
    whiskers.into(mesh, step, surface)
  }
  hair.into(mesh, step, surface)
}
