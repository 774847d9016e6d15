/*
 * Builds crockery, fruit and flowers as meshes that stand on height zero around the vertical axis.
 * The functions paint first and shape afterwards, because a paint holds for the shapes that follow
 * it; the order of the calls therefore decides which part gets which material. Round parts are
 * turned from profiles of radius and height. Where a profile goes up and then comes back down at a
 * smaller radius, it gives a wall with an inside. Each function returns a new mesh, and colours
 * that aren't given fall back to a usual one or to a random choice.
 */
import { dimmed, light, mixed } from '../colour'
import { Clay, egg } from '../render/clay'
import { Mesh } from '../render/mesh'
import { block, cylinder, lathe, tube } from '../render/shapes'
import type { Vector } from '../render/vector'
import { curved } from './forms'
import { brass, dull, glass, gold, wood, type Make } from './materials'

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
    // Starts 0.016 up so that the mug rests on its saucer. The outside rises to a rim of 0.074,
    // and the last two points lead back down the inside.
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
    // The sine is 0 at both ends and 1 in the middle, so the handle leaves the wall at 0.068,
    // bulges to 0.11 and returns while it climbs from 0.045 to 0.105.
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
    // The drink needs its own paint, after everything that is crockery. Its edge of 0.069 ends
    // within the thickness of the wall, about 0.068 to 0.072 at that height, so no gap shows.
    mesh.paint(light('#5a3018'), { gloss: 0.8 })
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
  // Compares the colour object itself: the default gets the metal, while a colour that was passed
  // in gets plain gloss.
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
  // Draws a random number only if no colour was given.
  bottle: (colour, random) => {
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
    mesh.paint(mixed(liquid, [0.9, 0.95, 0.95], 0.7), glass)
    // Begins at 0.18, a little below the end of the body at 0.19, and with the same radius of
    // 0.03, so that the two parts join without a gap.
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
    cylinder(mesh, [0, 0.25, 0], 0.024, 0.055, 20)
    mesh.paint(light('#e6d6b0'), dull)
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
      // About a sixth of a circle, so the first six fruits close a ring. The seventh lies in the
      // middle on top of them.
      const angle = index * 1.047
      const [x, z] = index === 6 ? [0, 0] : [Math.cos(angle) * 0.105, Math.sin(angle) * 0.105]
      const y = index === 6 ? 0.155 : 0.095
      // Fruits 0, 3 and 6 have the colour that was asked for, which includes the one on top; the
      // others are yellow or green.
      const tone = index % 3 === 1 ? light('#d9a53a') : index % 3 === 2 ? light('#7f9a3a') : colour
      // The carving sits 0.055 above the middle of a fruit that is 0.046 high from there, so it
      // only cuts a shallow, darker dimple where the stalk goes in.
      new Clay()
        .add(egg([x, y, z], [0.05, 0.046, 0.05]), tone)
        .carve(egg([x, y + 0.055, z], 0.013), 0.02, dimmed(tone, 0.7))
        .into(mesh, 0.005, { gloss: 0.5 })
      mesh.paint(light('#4a3420'), dull)
      tube(
        mesh,
        [
          [x, y + 0.035, z],
          [x + 0.006 * random(), y + 0.062, z],
        ],
        0.0026,
        5,
      )
    }
    return mesh
  },
  flower: (colour = light('#c22f3f'), random) => {
    const mesh = new Mesh()
    for (let stem = 0; stem < 5; stem++) {
      // About a fifth of a circle for each of the five stems.
      const angle = stem * 1.257
      const top: Vector = [Math.cos(angle) * 0.09, 0.36 + random() * 0.08, Math.sin(angle) * 0.07]
      mesh.paint(light('#4a7a3a'), dull)
      tube(mesh, [[0, 0.1, 0], [top[0] * 0.5, 0.25, top[2] * 0.5], top], 0.005, 6)
      for (let petal = 0; petal < 22; petal++) {
        // Steps of 2.4 radians are close to the golden angle, so petals spread evenly and don't
        // line up in rays. `row` grows from 0 towards 1: outer petals lie further out, lower and
        // brighter.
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
    // The vase comes last, with its own paint. The stems start at 0.1, inside it, and leave
    // through the opening at 0.21.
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
} satisfies Record<string, Make>
