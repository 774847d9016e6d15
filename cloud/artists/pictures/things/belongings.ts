/*
 * Models everyday things as small meshes, in the colour given or a default one. Hard or thin parts
 * are drawn straight into the mesh with the paint set last, so paint has to come before its
 * shapes. Soft parts are gathered in a Clay first and go into the same mesh together, with one
 * surface for all of them. Things stand on about y = 0 and look towards positive z, which is what
 * those who place them count on.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { dimmed, light, mixed } from '../colour'
import { brick, Clay, egg, limb, rippled, turned } from '../render/clay'
import { Mesh } from '../render/mesh'
import { ball, cylinder, face, lathe, tube } from '../render/shapes'
import { dull, type Make } from './materials'

/** Things of every day. */
export const belongings = {
  umbrella: (colour = light('#b3262b')) => {
    const mesh = new Mesh().paint(colour, { translucent: 0.5, gloss: 0.2 })
    for (let panel = 0; panel < 8; panel++) {
      // A point on the canopy: step 0 or 1 picks one of the panel's two ribs, share runs from the
      // tip to the rim. The height falls with the square of share, from 0.98 at the tip over 0.93
      // halfway to 0.78 at the rim, which makes the dome. Between its ribs a panel stays straight,
      // as stretched cloth does.
      const at = (step: number, share: number): Vector => {
        const angle = ((panel + step) / 8) * 6.283
        return [Math.cos(angle) * share * 0.5, 0.98 - share * share * 0.2, Math.sin(angle) * share * 0.5]
      }
      for (let row = 0; row < 6; row++)
        face(mesh, at(0, row / 6), at(1, row / 6), at(1, (row + 1) / 6), at(0, (row + 1) / 6))
    }
    mesh.paint(light('#3a2a20'), { gloss: 0.5 })
    // The stick ends at 0.04 + 0.99 = 1.03, so 0.05 of it shows above the canopy.
    cylinder(mesh, [0, 0.04, 0], 0.008, 0.99, 10)
    // The handle starts at 0.05, inside the stick, which begins at 0.04; without that overlap a
    // gap could show.
    tube(
      mesh,
      [
        [0, 0.05, 0],
        [0.01, 0.01, 0],
        [0.04, 0, 0],
        [0.055, 0.035, 0],
      ],
      0.011,
      8,
    )
    return mesh
  },
  scarf: (colour = light('#b3262b')) => {
    const mesh = new Mesh()
    const clay = new Clay()
    // One piece of knitting. The waves are about 0.011 long across the scarf (6.283 / 560) and
    // 0.039 the other way, which reads as stitches.
    const knitted = (at: Vector, size: Vector, turn = 0) =>
      clay.add(
        rippled(
          brick(at, size, 0.013, turn),
          (x, y, z) => 0.0016 * Math.sin(x * 560) * Math.cos((y + z) * 160),
          0.003,
        ),
        colour,
        0.004,
      )
    // Layers 0.042 thick lie only 0.04 apart, so they sink into one another by 0.002. Small shifts
    // and turns keep the pile from looking like a box.
    for (let fold = 0; fold < 4; fold++)
      knitted(
        [fold % 2 ? 0.006 : -0.004, 0.022 + fold * 0.04, 0],
        [0.36 - fold * 0.008, 0.042, 0.2],
        fold * 0.05,
      )
    // The loose end falls over the front.
    knitted([0.02, 0.176, 0.03], [0.13, 0.028, 0.2], 0.04)
    // The pile ends at z = 0.1 and this piece begins at 0.112, so it hangs just in front; the
    // pieces before and after it join it to the top and to the ground.
    knitted([0.02, 0.095, 0.126], [0.13, 0.18, 0.028])
    knitted([0.02, 0.015, 0.17], [0.13, 0.028, 0.11])
    for (let thread = 0; thread < 9; thread++) {
      // Nine threads from -0.036 to 0.076 stay within the loose end, which spans -0.045 to 0.085.
      const x = -0.036 + thread * 0.014
      clay.add(limb([x, 0.014, 0.22], [x + (thread % 3) * 0.003, 0.006, 0.275], 0.0048), colour, 0.002)
    }
    clay.into(mesh, 0.0036, { pattern: 'cloth' })
    return mesh
  },
  // seatFor stretches this model and relies on its measures: the cushion's top at 0.21 + 0.035 =
  // 0.245, its width of 0.3 and the 0.38 over both arms. Change one here and the numbers there
  // have to follow, or people hover above the seat or sink into it.
  chair: (colour = light('#8a3a34')) => {
    const mesh = new Mesh()
    const clay = new Clay()
      .add(brick([0, 0.21, 0.02], [0.3, 0.07, 0.28], 0.03), colour)
      .add(brick([0, 0.37, -0.11], [0.3, 0.3, 0.06], 0.03), colour, 0.02)
    for (const side of [-1, 1])
      clay.add(brick([side * 0.165, 0.27, 0.01], [0.05, 0.13, 0.28], 0.024), dimmed(colour, 0.85), 0.015)
    clay.into(mesh, 0.006, { pattern: 'cloth' })
    mesh.paint(light('#4a2f1c'), { gloss: 0.4 })
    // The legs reach 0.18 and the cushion begins at 0.175, so they end hidden inside it.
    for (const [x, z] of [
      [-0.13, -0.1],
      [0.13, -0.1],
      [-0.13, 0.13],
      [0.13, 0.13],
    ] as const)
      lathe(
        mesh,
        [x, 0, z],
        [
          [0.01, 0],
          [0.018, 0.18],
        ],
        12,
      )
    return mesh
  },
  hat: (colour = light('#3f3a36')) => {
    const mesh = new Mesh()
    new Clay()
      .add(
        turned(
          [0, 0, 0],
          [
            [0.21, 0],
            [0.21, 0.014],
          ],
        ),
        colour,
      )
      .add(
        turned(
          [0, 0, 0],
          [
            [0.115, 0],
            [0.108, 0.08],
            [0.08, 0.15],
          ],
          1.1,
        ),
        colour,
        0.03,
      )
      .into(mesh, 0.005, { pattern: 'cloth' })
    mesh.paint(light('#8a2f2a'), dull)
    lathe(
      mesh,
      [0, 0.022, 0],
      [
        [0.121, 0],
        [0.119, 0.032],
      ],
      40,
    )
    return mesh
  },
  toy: (colour = light('#b8813f')) => {
    const mesh = new Mesh()
    const pale = mixed(colour, [1, 0.9, 0.75], 0.55)
    const clay = new Clay()
      .add(egg([0, 0.14, 0], [0.085, 0.1, 0.075]), colour)
      .add(egg([0, 0.29, 0.01], [0.078, 0.07, 0.07]), colour, 0.02)
      .add(egg([0, 0.27, 0.065], [0.034, 0.028, 0.026]), pale, 0.01)
      .add(egg([0, 0.14, 0.045], [0.055, 0.065, 0.04]), pale, 0.01)
    for (const side of [-1, 1]) {
      clay
        .add(egg([side * 0.062, 0.35, 0], [0.027, 0.027, 0.016]), colour, 0.01)
        .add(limb([side * 0.07, 0.19, 0.02], [side * 0.12, 0.11, 0.06], 0.03, 0.032), colour, 0.015)
      clay
        .add(limb([side * 0.045, 0.06, 0.03], [side * 0.07, 0.035, 0.12], 0.036, 0.035), colour, 0.015)
        .add(egg([side * 0.072, 0.038, 0.152], [0.024, 0.024, 0.008]), pale, 0.004)
    }
    clay.into(mesh, 0.0052, { pattern: 'cloth', translucent: 0.2 })
    // Eyes and nose are drawn as balls after the clay, because they need a shine of their own that
    // the cloth mustn't get.
    mesh.paint([0.01, 0.008, 0.008], { gloss: 0.9 })
    for (const [x, y, z, size] of [
      [-0.028, 0.305, 0.073, 0.008],
      [0.028, 0.305, 0.073, 0.008],
      [0, 0.28, 0.09, 0.0085],
    ] as const)
      ball(mesh, [x, y, z], [size, size, size * 0.7], 12)
    return mesh
  },
  /** On its string, which is held below. */
  balloon: (colour = light('#c22f2a')) => {
    const mesh = new Mesh().paint(light('#e8e4da'), dull)
    tube(
      mesh,
      [
        [0, 0, 0],
        [0.02, 0.3, 0.01],
        [0, 0.62, 0],
      ],
      0.003,
      5,
    )
    return new Clay()
      .add(egg([0, 0.84, 0], [0.165, 0.2, 0.165]), colour)
      .add(limb([0, 0.66, 0], [0, 0.62, 0], 0.03, 0.014), colour, 0.05)
      .into(mesh, 0.008, { gloss: 0.7, translucent: 0.5 })
  },
  snowman: (colour = light('#eef1f4')) => {
    const mesh = new Mesh()
    const balls = new Clay()
      .add(egg([0, 0.13, 0], [0.16, 0.14, 0.16]), colour)
      .add(egg([0, 0.33, 0], [0.115, 0.105, 0.115]), colour, 0.02)
      .add(egg([0, 0.48, 0], 0.08), colour, 0.02)
    for (const side of [-1, 1]) {
      // The arms start at 0.1 from the middle, inside the ball of 0.115, and so grow out of the
      // snow.
      balls.add(limb([side * 0.1, 0.35, 0], [side * 0.27, 0.44, 0.03], 0.008, 0.005), light('#4a3322'), 0.001)
    }
    balls.into(mesh, 0.0055, { translucent: 0.4 })
    mesh.paint(light('#1d1c1f'), { gloss: 0.4 })
    for (const [x, y, z] of [
      [-0.028, 0.505, 0.071],
      [0.028, 0.505, 0.071],
      [0, 0.38, 0.106],
      [0, 0.32, 0.114],
    ] as const)
      ball(mesh, [x, y, z], [0.0105, 0.0105, 0.008], 10)
    cylinder(mesh, [0, 0.545, 0], 0.085, 0.01, 24)
    cylinder(mesh, [0, 0.55, 0], 0.056, 0.075, 24)
    // The nose needs a Clay of its own: into gives one surface to all it holds, and the snow lets
    // light through while the carrot is dull.
    return new Clay()
      .add(limb([0, 0.48, 0.075], [0, 0.474, 0.15], 0.014, 0.003), light('#e07a24'))
      .into(mesh, 0.004, dull)
  },
} satisfies Record<string, Make>
