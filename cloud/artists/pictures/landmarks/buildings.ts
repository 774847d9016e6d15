/*
 * Builds the meshes of castles, mills, bridges and the like, and tells with each how far it
 * spreads, how high it is and, for some, which lamps it brings. A mesh keeps the paint last set,
 * so a colour must be set before the shapes that are to wear it. Heights count from a ground near
 * 0, below which footings are often sunk, and the doors and windows placed here face +z. Chance is
 * drawn in a fixed order: from the same start comes the same building, and an added or moved draw
 * changes what follows.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { dimmed, light } from '../colour'
import type { Lamp } from '../render/light'
import { Mesh } from '../render/mesh'
import { ball, block, cone, cylinder, face, lathe, tube } from '../render/shapes'
import { house, shining } from '../scenery/houses'
import { isDark } from '../scenery/lighting'
import { rock } from '../scenery/terrain'
import type { Hour } from '../words/light'
import { type Build, stone } from './built'

/** What people have built. */
export const buildings = {
  lighthouse: ({ random, ...idea }) => {
    const mesh = new Mesh()
    // Rocks lie up to 5.5 to either side and 4.5 to front and back, so the shaft rises from among
    // them.
    for (let index = 0; index < 9; index++)
      rock(mesh, random, [(random() - 0.5) * 11, -0.6, (random() - 0.5) * 9], 2 + random() * 2.4)
    const height = 19
    for (let stripe = 0; stripe < 5; stripe++) {
      mesh.paint(stripe % 2 ? light('#b8372c') : light('#ece6da'), { gloss: 0.15 })
      // The shaft narrows from 2.3 at share 0 to 1.45 at share 1. Each stripe ends where the next
      // begins: the second runs from radius 2.13 at 3.8 to 1.96 at 7.6, counted from the base.
      const radius = (share: number) => 2.3 - share * 0.85
      lathe(
        mesh,
        [0, 1, 0],
        [
          [radius(stripe / 5), (stripe / 5) * height],
          [radius((stripe + 1) / 5), ((stripe + 1) / 5) * height],
        ],
        30,
      )
    }
    mesh.paint(light('#2b2c30'), { gloss: 0.4 })
    cylinder(mesh, [0, 20, 0], 2.1, 0.3, 26)
    for (let post = 0; post < 12; post++) {
      const angle = (post / 12) * 6.283
      block(mesh, [Math.cos(angle) * 1.95, 20.3, Math.sin(angle) * 1.95], [0.07, 0.9, 0.07])
    }
    // Only full day dims the lamp; dawn and sunset get the strong glow as well.
    mesh.paint(light('#ffe2a8'), { glow: idea.hour === 'day' ? 1 : 9, sheltered: true })
    cylinder(mesh, [0, 20.3, 0], 1.05, 1.9, 20)
    mesh.paint(light('#a83228'), { gloss: 0.3 })
    cone(mesh, [0, 22.1, 0], 1.5, 1.4, 24)
    // The lamp sits at z 3, well in front of the glass, whose radius is 1.05. The height is the
    // tip of the roof, 22.1 + 1.4.
    return { mesh, reach: 6, height: 23.5, lamps: [{ at: [0, 21.2, 3], colour: light('#ffd28a'), reach: 9 }] }
  },
  castle: (idea) => {
    const { random } = idea
    const mesh = new Mesh()
    const wall = light('#a39a8e')
    const roof = light(['#3f5570', '#7a3f35', '#4c4a63'][Math.floor(random() * 3)]!)
    const tower = (x: number, z: number, radius: number, high: number) => {
      mesh.paint(dimmed(wall, 0.88 + random() * 0.24), stone)
      lathe(
        mesh,
        [x, -2, z],
        [
          [radius * 1.12, 0],
          [radius, 3],
          [radius, high + 1],
          [radius * 1.2, high + 1.7],
          [radius * 1.2, high + 2.6],
          [radius * 0.9, high + 2.6],
        ],
        22,
      )
      mesh.paint(roof, { pattern: 'tiles' })
      // The tower starts at -2, so its parapet ends at high + 0.6. The roof begins 0.3 below that
      // and is a little wider, which leaves no gap between them.
      cone(mesh, [x, high + 0.3, z], radius * 1.28, radius * 2.9, 22)
      for (let index = 0; index < 3; index++) {
        // Windows keep within 1.1 radians of straight ahead. The hour changes their paint but
        // draws no chance, so they stay in place by night.
        const angle = 1.57 + (random() - 0.5) * 2.2
        mesh.paint(light(isDark(idea) ? '#ffbe68' : '#20242b'), isDark(idea) ? shining : { gloss: 0.6 })
        const at: Vector = [
          x + Math.cos(angle) * radius,
          high * (0.35 + index * 0.22),
          z + Math.sin(angle) * radius,
        ]
        block(mesh, at, [0.42, 0.95, 0.42])
      }
    }
    mesh.paint(wall, stone)
    block(mesh, [0, -2, 0], [17, 8.5, 11])
    // The wall ends at -2 + 8.5 = 6.5, and there the battlements stand, along the front only.
    for (let x = -8; x <= 8; x += 1.6) block(mesh, [x, 6.5, 5.4], [0.85, 0.9, 0.5])
    for (const [x, z, radius, high] of [
      [-8.6, 5.4, 1.9, 10],
      [8.6, 5.4, 1.9, 9.4],
      [-7, -5, 2.1, 14],
      [7.2, -5, 2, 13],
      [0.6, -2, 2.9, 19],
      [-3.4, -1, 1.4, 15],
    ] as const) {
      tower(x, z, radius, high)
    }
    mesh.paint(light('#3a2818'), { pattern: 'planks' })
    // The wall's front is at z 5.5, so half the gate's thickness stands out of it; set any deeper,
    // it would vanish in the stone.
    block(mesh, [0, -1, 5.5], [2.6, 4.3, 0.2])
    return { mesh, reach: 11, height: 28 }
  },
  tower: (idea) => {
    const mesh = new Mesh().paint(light('#9c9387'), stone)
    lathe(
      mesh,
      [0, -1, 0],
      [
        [2.9, 0],
        [2.3, 3],
        [2.1, 14],
        [2.7, 15],
        [2.7, 16.6],
      ],
      26,
    )
    mesh.paint(light('#4a5872'), { pattern: 'tiles' })
    cone(mesh, [0, 15.5, 0], 3.1, 6, 26)
    mesh.paint(light(isDark(idea) ? '#ffc06a' : '#22262d'), isDark(idea) ? shining : { gloss: 0.6 })
    // The shaft is about 2.26 wide at the lowest window and 2.12 at the highest. Blocks from z
    // 1.98 to 2.33 are thus rooted in the wall and still show at each height.
    for (const [y, x] of [
      [4, 0.4],
      [8.4, -0.6],
      [12.2, 0.3],
    ] as const)
      block(mesh, [x, y, 2.15], [0.6, 1.2, 0.35])
    return { mesh, reach: 3.2, height: 21.5 }
  },
  windmill: () => {
    const mesh = new Mesh().paint(light('#e8dfcd'), { gloss: 0.06 })
    lathe(
      mesh,
      [0, -0.5, 0],
      [
        [2.9, 0],
        [2, 9],
      ],
      26,
    )
    mesh.paint(light('#7d4630'), { pattern: 'tiles' })
    lathe(
      mesh,
      [0, 8.4, 0],
      [
        [2.3, 0],
        [1.5, 1.5],
        [0, 2.2],
      ],
      26,
    )
    mesh.paint(light('#4a3422'), { pattern: 'planks' })
    block(mesh, [0, -0.2, 2.75], [1.1, 2.3, 0.3])
    tube(
      mesh,
      [
        [0, 8.8, 0],
        [0, 9, 3],
      ],
      0.16,
      8,
    )
    for (let arm = 0; arm < 4; arm++) {
      const angle = arm * 1.5708 + 0.35
      const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
      // Turns a point of the sail, so far along the arm and so far across it, into the upright
      // plane at z 2.9, around the hub at height 9.
      const at = (along: number, across: number): Vector => [
        cos * along - sin * across,
        9 + sin * along + cos * across,
        2.9,
      ]
      mesh.paint(light('#4a3422'), {})
      tube(mesh, [at(0, 0), at(6.6, 0)], 0.08, 5)
      mesh.paint(light('#ded2ba'), { translucent: 0.5 })
      face(mesh, at(1.2, 0.1), at(6.4, 0.1), at(6.4, 1.35), at(1.2, 1.35))
      mesh.paint(light('#4a3422'), {})
      // Six bars, from 1.2 to 6.4. The limit of 6.5 leaves room for rounding, so that the last one
      // isn't lost.
      for (let bar = 1.2; bar <= 6.5; bar += 1.04) tube(mesh, [at(bar, 0), at(bar, 1.4)], 0.035, 4)
    }
    return { mesh, reach: 6.5, height: 15 }
  },
  church: (idea) => {
    // Answers for the hour it is handed, not for that of the idea.
    const lit = (hour: Hour) => (isDark({ hour }) ? 0.8 : 0.05)
    const wall = light('#ded5c4')
    const nave = house(idea, { width: 7, depth: 12, floors: 2, wall, roof: light('#6a4038'), lit })
    const mesh = new Mesh().add(nave)
    mesh.paint(wall, { gloss: 0.06 })
    block(mesh, [0, -0.5, 7.2], [3.6, 14, 3.6])
    mesh.paint(light('#4a5f62'), { gloss: 0.3 })
    // With four sides the lathe gives a pyramid. It starts on top of the bell tower, at -0.5 + 14
    // = 13.5, and ends at 22.
    lathe(
      mesh,
      [0, 13.5, 7.2],
      [
        [2.75, 0],
        [1.5, 1.8],
        [0, 8.5],
      ],
      4,
    )
    mesh.paint(light('#2e2a26'), {})
    for (const y of [4, 10.4]) block(mesh, [0, y, 9], [0.9, 1.9, 0.1])
    return { mesh, reach: 7, height: 22 }
  },
  cabin: (idea, colour) => {
    const { random } = idea
    // A told colour wins; chance picks one only where none was told.
    const wall = colour ?? light(['#8a5f3c', '#a04a35', '#7d8a86'][Math.floor(random() * 3)]!)
    const mesh = house(idea, {
      width: 6,
      depth: 7,
      floors: 1,
      wall,
      roof: light('#54403a'),
      made: 'wood',
      lit: (hour) => (isDark({ hour }) ? 1 : 0.3),
    })
    const lamps: Lamp[] = isDark(idea) ? [{ at: [0, 1.8, 5], colour: light('#ffab55'), reach: 3.5 }] : []
    // The house is built straight and turned only as it is added to a fresh mesh.
    return { mesh: new Mesh().add(mesh, { turn: 0.45 }), reach: 5, height: 6, lamps }
  },
  ruin: ({ random }) => {
    const mesh = new Mesh()
    const marble = light('#c9beaa')
    mesh.paint(marble, { pattern: 'rock' })
    for (let step = 0; step < 3; step++)
      block(mesh, [0, step * 0.4 - 0.3, 0], [15 - step * 1.2, 0.42, 9 - step * 1.2])
    for (const z of [-2.7, 2.7]) {
      for (let x = -5.4; x <= 5.5; x += 2.7) {
        // About three columns in ten are broken. They stay below 6, so a height of exactly 7 marks
        // a whole one, and only those get a capital.
        const high = random() > 0.3 ? 7 : 2 + random() * 4
        lathe(
          mesh,
          [x, 0.9, z],
          [
            [0.66, 0],
            [0.66, 0.25],
            [0.5, 0.4],
            [0.43, high],
            [0.43, high],
          ],
          18,
        )
        if (high === 7) block(mesh, [x, 7.7, z], [1.25, 0.45, 1.25])
      }
      // The beam runs from x -5.7 to 1.3 and leaves the right end of each row open.
      block(mesh, [-2.2, 8.1, z], [7, 0.9, 1.1])
    }
    for (let index = 0; index < 12; index++)
      rock(mesh, random, [(random() - 0.5) * 19, 0, (random() - 0.5) * 13], 0.3 + random() * 0.7, marble)
    return { mesh, reach: 8.5, height: 9.2 }
  },
  bridge: () => {
    const mesh = new Mesh().paint(light('#a2968a'), stone)
    const [long, high] = [34, 6.5]
    for (let step = 0; step < 34; step++) {
      const x = -long / 2 + step
      // Where the slice lies in its arch of 8.5, from -1 at one pier over 0 in the middle towards
      // 1 at the next.
      const inArch = (((x + long / 2) % 8.5) / 8.5) * 2 - 1
      // The factor 1.18 makes the root negative close to a pier, where max turns it into 0 and the
      // slice stays solid.
      const under = Math.sqrt(Math.max(0, 1 - inArch * inArch * 1.18)) * 5
      // What the arch takes away below is taken from the height too, so each slice ends at 6.5.
      // Step 0 is solid from -3; step 4 has under at about 4.99 and so starts at 3.99, 2.51 high.
      // The width of 1.02 lets neighbours overlap without a seam.
      block(
        mesh,
        [x + 0.5, -3 + under + (under > 0 ? 2 : 0), 0],
        [1.02, high + 3 - under - (under > 0 ? 2 : 0), 4],
      )
      for (const z of [-1.9, 1.9]) block(mesh, [x + 0.5, high, z], [1.02, 0.9, 0.3])
    }
    return { mesh, reach: 17, height: 8 }
  },
  statue: () => {
    const mesh = new Mesh().paint(light('#a49c90'), { pattern: 'rock' })
    block(mesh, [0, 0, 0], [2.6, 0.5, 2.6])
    block(mesh, [0, 0.5, 0], [1.7, 2.1, 1.7])
    block(mesh, [0, 2.6, 0], [2, 0.25, 2])
    mesh.paint(light('#6f8f80'), { gloss: 0.35 })
    lathe(
      mesh,
      [0, 2.85, 0],
      [
        [0.85, 0],
        [0.62, 1.2],
        [0.5, 2.3],
        [0.62, 2.9],
        [0.25, 3.3],
      ],
      18,
    )
    // The head reaches down to 6.03, into the neck that ends at 6.15, so the two join.
    ball(mesh, [0, 6.45, 0], [0.34, 0.42, 0.36], 20)
    // Both arms start at x 0.5 or -0.5, inside the shoulders. This one is raised and sets the
    // height; the other bends forward.
    tube(
      mesh,
      [
        [0.5, 5.7, 0],
        [1, 6.5, 0.2],
        [1.1, 7.6, 0.3],
      ],
      0.16,
      10,
    )
    tube(
      mesh,
      [
        [-0.5, 5.7, 0],
        [-0.8, 4.9, 0.35],
        [-0.3, 4.6, 0.6],
      ],
      0.16,
      10,
    )
    return { mesh, reach: 1.5, height: 7.8 }
  },
} satisfies Record<string, Build>
