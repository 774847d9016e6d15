/*
 * Models instruments and devices as meshes, in a given or default colour. Round parts that face
 * the viewer are turned lying flat, in a mesh of their own, then stood up with upright and set in
 * place. Within such a part, height means distance towards the viewer, so the order of layers is a
 * matter of y. Bodies with soft edges come from Clay, and paint applies to whatever is drawn after
 * it.
 */
import { light, mixed } from '../colour'
import { brick, Clay, egg, limb } from '../render/clay'
import { Mesh } from '../render/mesh'
import { ball, block, box, cone, cylinder, lathe, tube } from '../render/shapes'
import { upright } from './forms'
import { brass, dull, gold, ring, wood, type Make } from './materials'

/** Things that do something. */
export const devices = {
  clock: (colour = brass) => {
    const mesh = new Mesh()
    // The dial lies flat until upright is called. Its layers rise towards the viewer: face up to
    // 0.016, marks up to 0.019, hands from 0.02, so that none of them flicker through another.
    const dial = new Mesh().paint(colour, gold)
    lathe(
      dial,
      [0, 0, 0],
      [
        [0, -0.03],
        [0.13, -0.028],
        [0.155, 0],
        [0.15, 0.022],
        [0.136, 0.026],
        [0.132, 0.016],
      ],
      56,
    )
    dial.paint(light('#f2ead6'), { gloss: 0.3 })
    lathe(
      dial,
      [0, 0.015, 0],
      [
        [0.134, 0],
        [0, 0.001],
      ],
      48,
    )
    dial.paint(light('#1c1814'), dull)
    for (let hour = 0; hour < 12; hour++) {
      // A mark is drawn once at the same spot and turned about the middle when added, hence a mesh
      // for each. Hours 0, 3, 6 and 9 leave no remainder and get the broader, longer mark.
      const mark = new Mesh().paint(light('#1c1814'), dull)
      block(mark, [0, 0.016, 0.112], [hour % 3 ? 0.006 : 0.012, 0.003, hour % 3 ? 0.018 : 0.026])
      dial.add(mark, { turn: (hour / 12) * 6.283 })
    }
    for (const [turn, long, wide] of [
      [1.1, 0.068, 0.011],
      [2.55, 0.102, 0.007],
    ] as const) {
      dial.add(block(new Mesh().paint(light('#1c1814'), dull), [0, 0.02, long / 2], [wide, 0.003, long]), {
        turn,
      })
    }
    dial.paint(colour, gold)
    ball(dial, [0, 0.022, 0], [0.009, 0.005, 0.009], 12)
    // The rim has a radius of 0.155, so with its middle at 0.17 the clock's lowest point is 0.015
    // above the ground.
    mesh.add(upright(dial), { at: [0, 0.17, 0] })
    mesh.paint(colour, gold)
    lathe(
      mesh,
      [0, 0.322, 0],
      [
        [0.018, 0],
        [0.018, 0.02],
        [0.026, 0.024],
        [0.026, 0.045],
        [0, 0.05],
      ],
      20,
    )
    tube(mesh, ring(0.032, 0.39), 0.006, 10)
    return mesh
  },
  camera: (colour = light('#2a2622')) => {
    const mesh = new Mesh()
    new Clay()
      .add(brick([0, 0.1, 0], [0.28, 0.17, 0.1], 0.02), colour)
      .into(mesh, 0.005, { pattern: 'cloth', gloss: 0.25 })
    mesh.paint(light('#b9bcc0'), gold)
    block(mesh, [0, 0.18, 0], [0.27, 0.035, 0.09])
    cylinder(mesh, [0.09, 0.21, 0], 0.02, 0.018, 20)
    cylinder(mesh, [-0.09, 0.21, 0], 0.025, 0.014, 20)
    const lens = new Mesh().paint(light('#b9bcc0'), gold)
    lathe(
      lens,
      [0, 0, 0],
      [
        [0.074, 0],
        [0.074, 0.03],
        [0.066, 0.034],
        [0.066, 0.075],
        [0.055, 0.075],
        [0.05, 0.05],
      ],
      44,
    )
    // The glass bulges from 0.05 to 0.066 and stays behind the rim at 0.075.
    lens.paint(light('#23304a'), { gloss: 1 })
    lathe(
      lens,
      [0, 0.05, 0],
      [
        [0.052, 0],
        [0.03, 0.012],
        [0, 0.016],
      ],
      36,
    )
    // The body's front is at z = 0.05; starting at 0.045 sinks the lens into it, so no gap shows.
    mesh.add(upright(lens), { at: [0, 0.1, 0.045] })
    return mesh
  },
  telescope: (colour = brass) => {
    const mesh = new Mesh()
    const barrel = new Mesh().paint(colour, gold)
    // Pairs of radius and height: three tubes, each wider than the last, and a rim. The points
    // with radius 0 close both ends.
    lathe(
      barrel,
      [0, 0, 0],
      [
        [0, 0],
        [0.03, 0],
        [0.03, 0.16],
        [0.036, 0.165],
        [0.036, 0.31],
        [0.044, 0.315],
        [0.044, 0.47],
        [0.052, 0.475],
        [0.052, 0.5],
        [0, 0.49],
      ],
      32,
    )
    // Leaning by 1.05, about 60 degrees, the barrel crosses x = 0 at 0.27 + 0.2 / tan(1.05),
    // roughly 0.385. The legs meet at 0.37, inside the barrel, so a new lean or position needs a
    // new height for them.
    mesh.add(barrel, { at: [0.2, 0.27, 0], lean: 1.05 })
    mesh.paint(light('#6b4426'), wood)
    for (const [x, z] of [
      [-0.13, -0.08],
      [0.12, -0.08],
      [0, 0.15],
    ] as const)
      tube(
        mesh,
        [
          [0, 0.37, 0],
          [x, 0, z],
        ],
        0.011,
        8,
      )
    return mesh
  },
  phone: (colour = light('#23282c')) => {
    const mesh = new Mesh()
    new Clay()
      .add(brick([0, 0.05, 0], [0.3, 0.09, 0.24], 0.03), colour)
      .add(brick([0, 0.1, -0.02], [0.16, 0.07, 0.14], 0.02), colour, 0.05)
      .add(limb([-0.14, 0.17, -0.02], [0.14, 0.17, -0.02], 0.022), colour, 0.01)
      .add(egg([-0.155, 0.15, -0.02], [0.042, 0.03, 0.042]), colour, 0.02)
      .add(egg([0.155, 0.15, -0.02], [0.042, 0.03, 0.042]), colour, 0.02)
      .into(mesh, 0.0052, { gloss: 0.8 })
    const dial = lathe(
      new Mesh().paint(brass, gold),
      [0, 0, 0],
      [
        [0.068, 0],
        [0.068, 0.012],
        [0.05, 0.014],
        [0, 0.014],
      ],
      40,
    )
    dial.paint([0.02, 0.02, 0.02], { gloss: 0.5 })
    // Ten holes 0.56 apart end at an angle of 5.04 and leave a gap of about 1.24, as old dials
    // have.
    for (let hole = 0; hole < 10; hole++)
      cone(dial, [Math.cos(hole * 0.56) * 0.05, 0.0135, Math.sin(hole * 0.56) * 0.05], 0.009, 0.002, 12)
    mesh.add(dial, { at: [0, 0.088, 0.075] })
    return mesh
  },
  guitar: (colour = light('#b5702f')) => {
    const mesh = new Mesh()
    // The first carving takes away all that lies in front of z = 0.03, which turns two round eggs
    // into a flat top with a paler colour. The second sinks the dark sound hole into it.
    new Clay()
      .add(egg([0, 0.12, 0], [0.125, 0.115, 0.04]), colour)
      .add(egg([0, 0.27, 0], [0.092, 0.085, 0.038]), colour, 0.09)
      .carve(brick([0, 0.2, 0.07], [0.5, 0.5, 0.08], 0.002), 0.006, mixed(colour, [1, 0.8, 0.5], 0.3))
      .carve(egg([0, 0.2, 0.04], [0.032, 0.032, 0.05]), 0.003, [0.02, 0.012, 0.008])
      .into(mesh, 0.0045, { gloss: 0.6 })
    mesh.paint(light('#3a2417'), { gloss: 0.4 })
    // Unlike block, which takes the middle of the base and a size, box takes two opposite corners.
    // The neck starts at 0.028, just under the flat top at 0.03.
    box(mesh, [-0.017, 0.24, 0.028], [0.017, 0.56, 0.044])
    box(mesh, [-0.03, 0.56, 0.022], [0.03, 0.65, 0.038])
    box(mesh, [-0.05, 0.085, 0.028], [0.05, 0.1, 0.042])
    mesh.paint(light('#e8e2d4'), gold)
    // Six strings spread from -0.01375 to 0.01375, within the neck's 0.017, and run 0.002 in front
    // of it.
    for (let string = 0; string < 6; string++)
      tube(
        mesh,
        [
          [(string - 2.5) * 0.0055, 0.095, 0.046],
          [(string - 2.5) * 0.0055, 0.6, 0.046],
        ],
        0.0009,
        4,
      )
    return mesh
  },
} satisfies Record<string, Make>
