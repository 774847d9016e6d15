/*
 * Builds three glowing props as meshes from an optional colour and a random source. Paint sets the
 * colour and surface of the shapes added after it, so the order of paint and shape calls decides
 * how each part looks. The profiles given to lathe are pairs of radius and height, turned about
 * the upright axis. Lantern and candle have fixed shapes, while crystal draws its cluster from the
 * random source.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { light, mixed } from '../colour'
import { Mesh } from '../render/mesh'
import { cylinder, lathe, tube } from '../render/shapes'
import { faceted } from './forms'
import { brass, dull, gold, iron, type Make } from './materials'

/** Things that shine. */
export const lights = {
  lantern: (colour = iron) => {
    const mesh = new Mesh().paint(colour, { gloss: 0.55 })
    lathe(
      mesh,
      [0, 0, 0],
      [
        [0, 0],
        [0.1, 0],
        [0.1, 0.025],
        [0.075, 0.04],
      ],
      28,
    )
    lathe(
      mesh,
      [0, 0.25, 0],
      [
        [0.085, 0],
        [0.1, 0.012],
        [0.05, 0.065],
        [0.02, 0.085],
      ],
      28,
    )
    // The posts run from 0.035 to 0.255, so their ends sink into the base below and the cap above
    // and leave no gaps.
    for (let post = 0; post < 6; post++) {
      const angle = (post / 6) * 6.283
      tube(
        mesh,
        [
          [Math.cos(angle) * 0.079, 0.035, Math.sin(angle) * 0.079],
          [Math.cos(angle) * 0.079, 0.255, Math.sin(angle) * 0.079],
        ],
        0.005,
        6,
      )
    }
    tube(
      mesh,
      Array.from({ length: 13 }, (_, index): Vector => [
        Math.cos((index / 12) * Math.PI) * 0.075,
        0.3 + Math.sin((index / 12) * Math.PI) * 0.1,
        0,
      ]),
      0.005,
      6,
    )
    // The glow is painted last and in a fixed amber, so the colour argument tints only the frame.
    mesh.paint(light('#ffc873'), { glow: 2.2, sheltered: true })
    lathe(
      mesh,
      [0, 0.045, 0],
      [
        [0.045, 0],
        [0.066, 0.06],
        [0.066, 0.15],
        [0.045, 0.2],
      ],
      24,
    )
    return mesh
  },
  candle: (colour = light('#efe4cc')) => {
    const mesh = new Mesh().paint(brass, gold)
    lathe(
      mesh,
      [0, 0, 0],
      [
        [0, 0],
        [0.09, 0],
        [0.1, 0.022],
        [0.094, 0.024],
        [0.03, 0.012],
        [0.03, 0.03],
      ],
      36,
    )
    mesh.paint(colour, { translucent: 0.9, gloss: 0.25 })
    lathe(
      mesh,
      [0, 0.014, 0],
      [
        [0.032, 0],
        [0.03, 0.2],
        [0.024, 0.205],
        [0, 0.198],
      ],
      26,
    )
    mesh.paint(light('#2a1f18'), dull)
    // The wax is 0.212 high at its centre, so a wick from 0.21 is rooted in it, and the flame from
    // 0.224 overlaps the wick's tip.
    cylinder(mesh, [0, 0.21, 0], 0.0025, 0.02, 6)
    mesh.paint(light('#ffc24f'), { glow: 7, sheltered: true })
    lathe(
      mesh,
      [0, 0.224, 0],
      [
        [0.002, 0],
        [0.0125, 0.022],
        [0.007, 0.05],
        [0, 0.072],
      ],
      14,
    )
    return mesh
  },
  crystal: (colour, random) => {
    // A number is drawn here only when no colour is given, so passing one shifts every later draw.
    // A draw of 0.6 picks index 2, the green.
    const tone = colour ?? light(['#53c8e8', '#b46af0', '#58d89a', '#f06a9a'][Math.floor(random() * 4)]!)
    const mesh = new Mesh()
    for (let shard = 0; shard < 9; shard++) {
      const part = lathe(
        new Mesh().paint(mixed(tone, [1, 1, 1], random() * 0.3), {
          gloss: 0.95,
          translucent: 0.9,
          glow: 0.3,
        }),
        [0, 0, 0],
        [
          [0.04, 0],
          [0.05, 0.18],
          [0, 0.27],
        ],
        6,
      )
      // Shard 0 is the tall centrepiece at 0.27 * 1.5 = 0.405; the others reach between about 0.12
      // and 0.32.
      const tall = shard === 0 ? 1.5 : 0.45 + random() * 0.75
      mesh.add(faceted(part), {
        at: [shard ? (random() - 0.5) * 0.15 : 0, 0, shard ? (random() - 0.5) * 0.12 : 0],
        turn: random() * 6,
        lean: shard ? (random() - 0.5) * 1.1 : 0.05,
        scale: [tall * 0.9, tall, tall * 0.9],
      })
    }
    return mesh
  },
} satisfies Record<string, Make>
