/*
 * Makes dishes, food and flowers for a table, each standing on height zero. Turned pieces are
 * lathe profiles of radius and height, often running up the outside and back down the inside to
 * give a wall with thickness. Rounded food and the teapot are modelled in Clay by adding and
 * carving forms, then written into a mesh with their own surface. Paint governs the lathe, tube
 * and block parts that follow it. Fruit reuses apple, so a change to the apple's size also affects
 * how the bowl is filled.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { dimmed, light, mixed } from '../colour'
import { brick, Clay, egg, limb } from '../render/clay'
import { Mesh } from '../render/mesh'
import { block, cylinder, lathe, tube } from '../render/shapes'
import { curved } from './forms'
import { brass, dull, glass, gold, wood, type Make } from './materials'

/**
 * The body's centre and its upright radius are both 0.046, so it rests on the ground; fruit relies
 * on that number. The stem starts at 0.081, below the carved hollow, so it is rooted in the flesh,
 * and one random draw bends its tip.
 */
const apple: Make = (colour = light('#b8322a'), random) => {
  const mesh = new Mesh()
  new Clay()
    .add(egg([0, 0.046, 0], [0.05, 0.046, 0.05]), colour)
    .carve(egg([0, 0.101, 0], 0.013), 0.02, dimmed(colour, 0.7))
    .into(mesh, 0.004, { gloss: 0.5 })
  mesh.paint(light('#4a3420'), dull)
  return tube(
    mesh,
    [
      [0, 0.081, 0],
      [0.006 * random(), 0.108, 0],
    ],
    0.0026,
    5,
  )
}

/** What stands on tables. */
export const tableware = {
  mug: (colour = light('#e8e2d4')) => {
    const mesh = new Mesh().paint(colour, { gloss: 0.7 })
    lathe(
      mesh,
      [0, 0, 0],
      [
        [0, 0.004],
        [0.12, 0.012],
        [0.125, 0.02],
        [0.05, 0.014],
      ],
      44,
    )
    // The profile climbs outside to a radius of 0.074, steps in to 0.07 at the rim and goes down
    // again inside, which leaves the mug open with a wall 0.004 thick at the top.
    lathe(
      mesh,
      [0, 0.016, 0],
      [
        [0, 0],
        [0.045, 0],
        [0.066, 0.04],
        [0.074, 0.11],
        [0.07, 0.11],
        [0.062, 0.045],
      ],
      44,
    )
    tube(
      mesh,
      Array.from({ length: 13 }, (_, index): Vector => [
        0.068 + Math.sin((index / 12) * Math.PI) * 0.042,
        0.045 + (index / 12) * 0.06,
        0,
      ]),
      0.007,
      8,
    )
    mesh.paint(light('#5a3018'), { gloss: 0.8 })
    // The drink lies 0.014 below the rim at 0.126. Its edge of 0.069 reaches slightly into the
    // wall, so no gap shows around it.
    lathe(
      mesh,
      [0, 0.112, 0],
      [
        [0.069, 0],
        [0, 0.0005],
      ],
      40,
    )
    return mesh
  },
  // The metal surface goes with the default or the shared brass constant itself, as the comparison
  // is by identity. Other colours get a plain gloss.
  cup: (colour = brass) =>
    lathe(
      new Mesh().paint(colour, colour === brass ? gold : { gloss: 0.6 }),
      [0, 0, 0],
      [
        [0, 0],
        [0.075, 0],
        [0.07, 0.014],
        [0.02, 0.035],
        [0.016, 0.08],
        [0.028, 0.1],
        [0.018, 0.12],
        [0.06, 0.16],
        [0.088, 0.22],
        [0.092, 0.29],
        [0.086, 0.29],
        [0.08, 0.22],
        [0.02, 0.15],
      ],
      44,
    ),
  bottle: (colour, random) => {
    // The random source is used only when no colour is given; a draw of 0.3 picks index 1, the
    // purple.
    const liquid = colour ?? light(['#3fae7a', '#b03fc2', '#d9472f', '#3f8fd0'][Math.floor(random() * 4)]!)
    const mesh = new Mesh().paint(liquid, { ...glass, glow: 0.25 })
    lathe(
      mesh,
      [0, 0, 0],
      [
        [0, 0],
        [0.07, 0.004],
        [0.1, 0.05],
        [0.1, 0.1],
        [0.06, 0.165],
        [0.03, 0.19],
      ],
      40,
    )
    // The neck is mostly pale glass with a hint of the liquid, and it starts at 0.18, inside the
    // body's top at 0.19, to hide the join.
    mesh.paint(mixed(liquid, [0.9, 0.95, 0.95], 0.7), glass)
    lathe(
      mesh,
      [0, 0.18, 0],
      [
        [0.03, 0],
        [0.026, 0.07],
        [0.036, 0.08],
        [0.036, 0.09],
      ],
      30,
    )
    mesh.paint(light('#a07848'), dull)
    // The cork spans 0.25 to 0.305 and the mouth is at 0.27, so 0.02 sits inside the neck and the
    // rest stands out.
    cylinder(mesh, [0, 0.25, 0], 0.024, 0.055, 20)
    mesh.paint(light('#e6d6b0'), dull)
    // The body's radius is 0.1 here, and the label's front at 0.102 stands just clear of it while
    // its back is buried in the glass.
    block(mesh, [0, 0.055, 0.096], [0.08, 0.06, 0.012])
    return mesh
  },
  vase: (colour = light('#3f6f8f')) =>
    lathe(
      new Mesh().paint(colour, { gloss: 0.7 }),
      [0, 0, 0],
      curved([
        [0, 0],
        [0.06, 0],
        [0.1, 0.08],
        [0.125, 0.17],
        [0.1, 0.26],
        [0.05, 0.32],
        [0.045, 0.36],
        [0.065, 0.385],
        [0.06, 0.385],
        [0.04, 0.36],
      ]),
      50,
    ),
  fruit: (colour = light('#b8322a'), random) => {
    const mesh = new Mesh().paint(light('#8a6238'), wood)
    lathe(
      mesh,
      [0, 0, 0],
      [
        [0, 0],
        [0.08, 0],
        [0.19, 0.07],
        [0.2, 0.085],
        [0.185, 0.08],
        [0.07, 0.02],
      ],
      40,
    )
    for (let index = 0; index < 7; index++) {
      const angle = index * 1.047
      // Six apples form a ring at steps of a sixth of a turn, and the seventh goes in the middle,
      // on top of them.
      const [x, z] = index === 6 ? [0, 0] : [Math.cos(angle) * 0.105, Math.sin(angle) * 0.105]
      // Indices 0, 3 and 6 take the given colour, 1 and 4 are yellow, 2 and 5 green, so the top
      // apple shows the given colour.
      const tone = index % 3 === 1 ? light('#d9a53a') : index % 3 === 2 ? light('#7f9a3a') : colour
      // An apple's origin is at its foot, so 0.046 is taken off the wanted centre height: 0.095
      // becomes 0.049 for the ring.
      mesh.add(apple(tone, random), { at: [x, (index === 6 ? 0.155 : 0.095) - 0.046, z] })
    }
    return mesh
  },
  flower: (colour = light('#c22f3f'), random) => {
    const mesh = new Mesh()
    for (let stem = 0; stem < 5; stem++) {
      const angle = stem * 1.257
      const top: Vector = [Math.cos(angle) * 0.09, 0.36 + random() * 0.08, Math.sin(angle) * 0.07]
      mesh.paint(light('#4a7a3a'), dull)
      // The stems start together on the axis inside the vase and have only half their spread at
      // 0.25, which lets them pass the narrow mouth at 0.21.
      tube(mesh, [[0, 0.1, 0], [top[0] * 0.5, 0.25, top[2] * 0.5], top], 0.005, 6)
      for (let petal = 0; petal < 22; petal++) {
        // A turn of 2.4 radians is close to the golden angle, so petals spiral without lining up.
        // As row grows from 0 to 21/22 they move outward, sink and brighten.
        const [turn, row] = [petal * 2.4, petal / 22]
        const tone = mixed(dimmed(colour, 0.7 + row * 0.4), [1, 0.9, 0.85], row * 0.12)
        new Clay()
          .add(
            egg(
              [
                top[0] + Math.cos(turn) * row * 0.038,
                top[1] + 0.022 - row * 0.018,
                top[2] + Math.sin(turn) * row * 0.038,
              ],
              [0.019, 0.0165, 0.019],
            ),
            tone,
          )
          .into(mesh, 0.0055, { translucent: 0.5 })
      }
    }
    mesh.paint(light('#dfe3dc'), { gloss: 0.7 })
    lathe(
      mesh,
      [0, 0, 0],
      [
        [0, 0],
        [0.05, 0],
        [0.075, 0.07],
        [0.05, 0.16],
        [0.035, 0.19],
        [0.045, 0.21],
      ],
      36,
    )
    return mesh
  },
  teapot: (colour = light('#d9d2c0')) => {
    const mesh = new Mesh()
    // The spout is two limbs that share the point at 0.155, 0.125 and the radius 0.016 there, so
    // it bends without a step. The final carve flattens the underside into a foot.
    const body = new Clay()
      .add(egg([0, 0.095, 0], [0.115, 0.095, 0.115]), colour)
      .add(limb([0.085, 0.07, 0], [0.155, 0.125, 0], 0.026, 0.016), colour, 0.03)
      .add(limb([0.155, 0.125, 0], [0.185, 0.178, 0], 0.016, 0.011), colour, 0.01)
      .add(egg([0, 0.182, 0], [0.062, 0.018, 0.062]), colour, 0.008)
      .add(egg([0, 0.21, 0], 0.016), colour, 0.01)
      .carve(brick([0, -0.02, 0], [0.4, 0.05, 0.4], 0.002), 0.004, colour)
    body.into(mesh, 0.004, { gloss: 0.75 })
    mesh.paint(colour, { gloss: 0.75 })
    // Both ends lie at x -0.1, where the tube's thickness meets the body, and the middle bows out
    // to -0.175.
    tube(
      mesh,
      Array.from({ length: 15 }, (_, index): Vector => [
        -0.1 - Math.sin((index / 14) * Math.PI) * 0.075,
        0.045 + (index / 14) * 0.105,
        0,
      ]),
      0.0105,
      10,
    )
    return mesh
  },
  apple,
  bread: (colour = light('#b9763a')) => {
    const mesh = new Mesh()
    const loaf = new Clay().add(egg([0, 0.062, 0], [0.17, 0.075, 0.085]), colour)
    for (const x of [-0.09, -0.03, 0.03, 0.09]) {
      // The slanted cuts reach down to 0.13 against a loaf peak of 0.137, so they only score the
      // crust and colour it pale.
      loaf.carve(limb([x - 0.02, 0.15, -0.05], [x + 0.025, 0.15, 0.05], 0.02), 0.012, light('#ecd2a0'))
    }
    // The loaf's egg dips 0.013 below the ground, and this carve takes that part off so the bread
    // lies flat.
    return loaf.carve(brick([0, -0.05, 0], [0.5, 0.12, 0.3], 0.002), 0.004, colour).into(mesh, 0.005, dull)
  },
  cake: (colour = light('#f0d3d0')) => {
    const mesh = new Mesh().paint(light('#e8e2d4'), { gloss: 0.7 })
    lathe(
      mesh,
      [0, 0, 0],
      [
        [0, 0],
        [0.06, 0],
        [0.2, 0.016],
        [0.2, 0.022],
        [0, 0.018],
      ],
      44,
    )
    mesh.paint(light('#c98f4e'), dull)
    cylinder(mesh, [0, 0.018, 0], 0.148, 0.085, 40)
    const cream = new Clay().add(egg([0, 0.11, 0], [0.165, 0.024, 0.165]), colour)
    for (let drop = 0; drop < 12; drop++) {
      const angle = drop * 0.524
      const [x, z] = [Math.cos(angle), Math.sin(angle)]
      cream
        .add(
          limb([x * 0.15, 0.105, z * 0.15], [x * 0.153, 0.085 - (drop % 3) * 0.014, z * 0.153], 0.014),
          colour,
          0.01,
        )
        .add(egg([x * 0.12, 0.142, z * 0.12], 0.0165), light('#b3202c'), 0.001)
    }
    return cream.into(mesh, 0.005, { gloss: 0.4 })
  },
} satisfies Record<string, Make>
