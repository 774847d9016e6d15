/*
 * Builds large pieces of scenery out of simple shapes, with a builder for each kind. A builder
 * sets a paint, which the shapes after it take on, and hands back its mesh with its extents and,
 * for some, lamps and a height to float at. Y points up and the ground is at 0; walls often start
 * below it, so that no gap shows where the ground is uneven. Colours, sizes and places vary by
 * draws from the idea's random, so an added or moved draw changes those after it.
 */
import { dimmed, light } from '../colour'
import type { Idea } from '../idea'
import type { Lamp } from '../render/light'
import { type Colour, Mesh, type Surface } from '../render/mesh'
import { ball, block, box, cone, cylinder, face, lathe, tube } from '../render/shapes'
import type { Vector } from '../render/vector'
import type { Landmark } from '../words/settings'
import { fishingBoat, sailingBoat } from './boats'
import { house, shining } from './houses'
import { isDark } from './lighting'
import { rock } from './terrain'
import { leafyTree } from './trees'

/** Something large of its own. */
export interface Built {
  mesh: Mesh
  /** How far it reaches from its middle, and how high it is. */
  reach: number
  /**
   * Reach and height are written by hand, not measured from the mesh, so they must be changed
   * along with the shapes.
   */
  height: number
  /**
   * Their places count in the finished mesh. Builders that turn their mesh at the end don't turn
   * the lamps, so a lamp is placed where it belongs after the turn.
   */
  lamps?: Lamp[]
  /** Metres above the ground at which it floats. */
  floats?: number
}

const stone: Surface = { pattern: 'bricks', gloss: 0.06 }
const metal: Surface = { gloss: 0.65, metal: true }

/**
 * The record's type asks for a builder for every landmark, so a new name there doesn't compile
 * until one is added here.
 */
export const buildLandmark: Record<Landmark, (idea: Idea) => Built> = {
  lighthouse: ({ random, ...idea }) => {
    const mesh = new Mesh()
    for (let index = 0; index < 9; index++)
      rock(mesh, random, [(random() - 0.5) * 11, -0.6, (random() - 0.5) * 9], 2 + random() * 2.4)
    const height = 19
    for (let stripe = 0; stripe < 5; stripe++) {
      mesh.paint(stripe % 2 ? light('#b8372c') : light('#ece6da'), { gloss: 0.15 })
      // The wall narrows from 2.3 at the foot to 1.45 at the top. A stripe begins with the radius
      // the last one ended with, so no ledge shows: the first goes from 2.3 to 2.13 over 3.8
      // metres.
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
    mesh.paint(light('#ffe2a8'), { glow: idea.hour === 'day' ? 1 : 9, sheltered: true })
    cylinder(mesh, [0, 20.3, 0], 1.05, 1.9, 20)
    mesh.paint(light('#a83228'), { gloss: 0.3 })
    cone(mesh, [0, 22.1, 0], 1.5, 1.4, 24)
    return { mesh, reach: 6, height: 23.5, lamps: [{ at: [0, 21.2, 3], colour: light('#ffd28a'), reach: 9 }] }
  },
  castle: (idea) => {
    const { random } = idea
    const mesh = new Mesh()
    const wall = light('#a39a8e')
    const roof = light(['#3f5570', '#7a3f35', '#4c4a63'][Math.floor(random() * 3)]!)
    // Heights in the outline count from 2 below the ground, so the wall's rim ends at high + 0.6.
    // The roof starts at high + 0.3, sunk into it. The tallest tower, 19 with a radius of 2.9,
    // ends at 19.3 + 8.41, just under the 28 given as height.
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
      cone(mesh, [x, high + 0.3, z], radius * 1.28, radius * 2.9, 22)
      for (let index = 0; index < 3; index++) {
        // A quarter turn faces +z, and the draw shifts it by at most 1.1 either way, so the
        // windows stay on the front. They climb with the index: in a tower of 10 they sit at 3.5,
        // 5.7 and 7.9.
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
      // Turns a place on the arm, so far along it and so far across, into one in the mesh, around
      // a hub at height 9 and z 2.9. With an angle of 0, at(6.4, 0.1) would be [6.4, 9.1, 2.9].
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
      // The bound lies a little above 6.4, so that rounding can't drop the sixth bar, which closes
      // the sail's outer end.
      for (let bar = 1.2; bar <= 6.5; bar += 1.04) tube(mesh, [at(bar, 0), at(bar, 1.4)], 0.035, 4)
    }
    return { mesh, reach: 6.5, height: 15 }
  },
  church: (idea) => {
    const { random } = idea
    const lit = isDark(idea) ? 0.8 : 0.05
    const wall = light('#ded5c4')
    const nave = house(random, { width: 7, depth: 12, floors: 2, wall, roof: light('#6a4038'), lit })
    const mesh = new Mesh().add(nave)
    mesh.paint(wall, { gloss: 0.06 })
    block(mesh, [0, -0.5, 7.2], [3.6, 14, 3.6])
    mesh.paint(light('#4a5f62'), { gloss: 0.3 })
    // With only four sides, the turned outline becomes a pyramid. It starts on top of the tower,
    // at -0.5 + 14 = 13.5, and its tip is at 22.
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
  ship: ({ random }) => ({
    mesh: new Mesh().add(sailingBoat(random, 3), { at: [0, -1, 0], turn: -0.75 }),
    reach: 15,
    height: 22,
    floats: 0,
  }),
  boat: ({ random, ...idea }) => {
    // The Latin words match in lower case only. The answer chooses the model and its extents
    // alike: 6 and 11 with sails, 4 and 4.6 for a fishing boat.
    const sails = /sail|segel|voile|vela|帆/.test(idea.text)
    const mesh = sails ? sailingBoat(random, 1) : fishingBoat(random, idea.hour === 'night')
    return {
      mesh: new Mesh().add(mesh, { turn: -0.7 }),
      reach: sails ? 6 : 4,
      height: sails ? 11 : 4.6,
      floats: 0,
    }
  },
  cabin: (idea) => {
    const { random } = idea
    const wall = light(['#8a5f3c', '#a04a35', '#7d8a86'][Math.floor(random() * 3)]!)
    const mesh = house(random, {
      width: 6,
      depth: 7,
      floors: 1,
      wall,
      roof: light('#54403a'),
      made: 'wood',
      lit: isDark(idea) ? 1 : 0.3,
    })
    const lamps: Lamp[] = isDark(idea) ? [{ at: [0, 1.8, 5], colour: light('#ffab55'), reach: 3.5 }] : []
    return { mesh: new Mesh().add(mesh, { turn: 0.45 }), reach: 5, height: 6, lamps }
  },
  ruin: ({ random }) => {
    const mesh = new Mesh()
    const marble = light('#c9beaa')
    mesh.paint(marble, { pattern: 'rock' })
    // Each step is 0.42 high but only 0.4 above the last, so they overlap a little. The top one
    // ends at 0.92, and the columns start at 0.9, just within it.
    for (let step = 0; step < 3; step++)
      block(mesh, [0, step * 0.4 - 0.3, 0], [15 - step * 1.2, 0.42, 9 - step * 1.2])
    for (const z of [-2.7, 2.7]) {
      for (let x = -5.4; x <= 5.5; x += 2.7) {
        // About seven in ten columns are whole, at exactly 7. Broken ones stay below 6, so the
        // comparison with 7 further down tells them apart, and only whole ones get a capital.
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
      block(mesh, [-2.2, 8.1, z], [7, 0.9, 1.1])
    }
    for (let index = 0; index < 12; index++)
      rock(mesh, random, [(random() - 0.5) * 19, 0, (random() - 0.5) * 13], 0.3 + random() * 0.7, marble)
    return { mesh, reach: 8.5, height: 9.2 }
  },
  bridge: () => {
    const mesh = new Mesh().paint(light('#a2968a'), stone)
    const [long, high] = [34, 6.5]
    // The bridge is cut into slices a metre apart, each a block from the arch's underside up to
    // the roadway. They are 1.02 wide, so neighbours overlap and no crack shows.
    for (let step = 0; step < 34; step++) {
      const x = -long / 2 + step
      // Where the slice's left edge lies in its arch of 8.5 metres, from -1 to 1. At -1 the root
      // is held at 0, which gives a pier from -3 up. One metre further it is -0.76, so under is
      // 2.78 and the underside lies at 1.78. Both end at 6.5, as what is added to the start is
      // taken from the height.
      const inArch = (((x + long / 2) % 8.5) / 8.5) * 2 - 1
      const under = Math.sqrt(Math.max(0, 1 - inArch * inArch * 1.18)) * 5
      block(
        mesh,
        [x + 0.5, -3 + under + (under > 0 ? 2 : 0), 0],
        [1.02, high + 3 - under - (under > 0 ? 2 : 0), 4],
      )
      for (const z of [-1.9, 1.9]) block(mesh, [x + 0.5, high, z], [1.02, 0.9, 0.3])
    }
    return { mesh, reach: 17, height: 8 }
  },
  train: ({ random, ...idea }) => {
    const mesh = new Mesh()
    const paint = light(['#2f4f3a', '#7a2a26', '#22304f'][Math.floor(random() * 3)]!)
    mesh.paint(light('#1c1d20'), metal)
    const boiler = cylinder(new Mesh().paint(paint, { gloss: 0.6 }), [0, 0, 0], 1.05, 5.6, 26)
    // The cylinder is made upright, so a quarter turn lays it along the track. It has a mesh of
    // its own, so that the turn leaves the rest alone.
    mesh.add(boiler, { at: [2.8, 2.1, 0], lean: Math.PI / 2 })
    mesh.paint(light('#1c1d20'), { gloss: 0.5 })
    lathe(
      mesh,
      [2, 3, 0],
      [
        [0.26, 0],
        [0.28, 1],
        [0.46, 1.5],
      ],
      16,
    )
    lathe(
      mesh,
      [0.2, 3, 0],
      [
        [0.3, 0],
        [0.3, 0.5],
        [0, 0.75],
      ],
      14,
    )
    box(mesh, [-14, 0.95, -1], [3, 1.25, 1])
    const lit = idea.hour === 'day' ? { gloss: 0.9 } : shining
    for (let car = 0; car < 3; car++) {
      // Cars are 5 long with gaps of 0.4, going backwards: -8 to -3, then -13.4 to -8.4, then
      // -18.8 to -13.8. The first has the engine's paint.
      const [from, to] = [-3 - car * 5.4 - 5, -3 - car * 5.4]
      mesh.paint(car === 0 ? paint : light('#8a5a35'), { gloss: 0.45 })
      box(mesh, [from, 1.2, -1.25], [to, 3.5, 1.25])
      mesh.paint(light('#2a2a2e'), { gloss: 0.4 })
      box(mesh, [from - 0.1, 3.5, -1.4], [to + 0.1, 3.7, 1.4])
      mesh.paint(light('#ffc87a'), lit)
      // One box goes through the whole car and stands out 0.03 on either side, so it makes the
      // windows of both. Each car gets four of them along its length.
      for (let x = from + 0.5; x < to - 0.7; x += 1.1) box(mesh, [x, 2.2, -1.28], [x + 0.75, 3.1, 1.28])
    }
    mesh.paint(light('#3a3b40'), metal)
    for (let x = -18; x < 3; x += 1.5) {
      for (const side of [-1, 1]) {
        const wheel = cylinder(new Mesh().paint(light('#7a2f26'), { gloss: 0.4 }), [0, 0, 0], 0.55, 0.14, 18)
        // Stands the wheel up by swapping y and z, in its normals as well, or the light would fall
        // on it as if it lay flat. The points go in in their old order, so the corners' numbers
        // still fit.
        const upright = new Mesh()
        for (let index = 0; index < wheel.pointCount; index++) {
          const [px, py, pz] = wheel.points.subarray(index * 3, index * 3 + 3)
          const [nx, ny, nz] = wheel.normals.subarray(index * 3, index * 3 + 3)
          upright.point(px!, pz!, py!, nx!, nz!, ny!, light('#7a2f26'))
        }
        for (let index = 0; index < wheel.triangleCount; index++) {
          const [a, b, c] = wheel.corners.subarray(index * 3, index * 3 + 3)
          upright.triangle(a!, b!, c!)
        }
        mesh.add(upright, { at: [x, 0.6, side * 1.05 - 0.07] })
      }
    }
    mesh.paint(light('#6f675f'), metal)
    // The rails run from -40 to 16, far past the reach given below, so reach can't be taken as a
    // bound of the mesh.
    for (const z of [-0.95, 0.95]) box(mesh, [-40, -0.02, z - 0.05], [16, 0.08, z + 0.05])
    mesh.paint(light('#ffe2a8'), { glow: idea.hour === 'day' ? 0.6 : 9, sheltered: true })
    ball(mesh, [2.95, 2.9, 0], [0.2, 0.24, 0.24], 14)
    return {
      mesh: new Mesh().add(mesh, { turn: -0.95, at: [4, 0, 0] }),
      reach: 9,
      height: 4.8,
      lamps: [{ at: [5, 2, 5], colour: light('#ffd69a'), reach: 4 }],
    }
  },
  car: ({ random, ...idea }) => {
    const paint = light(['#b23a2e', '#2f6a80', '#d9a13a', '#e4ddcd', '#3d5a45'][Math.floor(random() * 5)]!)
    const mesh = new Mesh().paint(paint, { gloss: 0.8 })
    // A cut across the car at x: its lower and upper edge and half its width.
    const section = (x: number, low: number, high: number, half: number) => ({ x, low, high, half })
    const rows = [
      section(-2.1, 0.5, 0.85, 0.72),
      section(-1.95, 0.36, 1, 0.82),
      section(0.9, 0.34, 1.02, 0.86),
      section(2, 0.36, 0.9, 0.8),
      section(2.15, 0.5, 0.78, 0.7),
    ]
    const cabin = [
      section(-1.75, 0.98, 1.02, 0.74),
      section(-1.15, 1, 1.5, 0.66),
      section(0.25, 1, 1.52, 0.66),
      section(0.95, 0.98, 1.02, 0.74),
    ]
    // Stretches sides and a top between neighbouring cuts and closes the row at its first and
    // last; the underside stays open. The cuts must come in order along x, or the skin would fold
    // back over itself.
    const skin = (parts: ReturnType<typeof section>[]) => {
      for (let index = 1; index < parts.length; index++) {
        const [a, b] = [parts[index - 1]!, parts[index]!]
        for (const side of [-1, 1])
          face(
            mesh,
            [a.x, a.low, side * a.half],
            [b.x, b.low, side * b.half],
            [b.x, b.high, side * b.half],
            [a.x, a.high, side * a.half],
          )
        face(
          mesh,
          [a.x, a.high, -a.half],
          [b.x, b.high, -b.half],
          [b.x, b.high, b.half],
          [a.x, a.high, a.half],
        )
      }
      for (const end of [parts[0]!, parts.at(-1)!])
        face(
          mesh,
          [end.x, end.low, -end.half],
          [end.x, end.high, -end.half],
          [end.x, end.high, end.half],
          [end.x, end.low, end.half],
        )
    }
    skin(rows)
    mesh.paint(light('#1d2730'), { gloss: 0.95 })
    skin(cabin)
    mesh.paint(paint, { gloss: 0.8 })
    // The cabin is glass all over, its top at 1.5 to 1.52. This lid in the car's paint, from 1.49
    // to 1.56, covers that and leaves the glass at the sides.
    box(mesh, [-1.2, 1.49, -0.67], [0.28, 1.56, 0.67])
    for (const x of [-1.3, 1.3]) {
      for (const side of [-1, 1]) {
        mesh.paint(light('#17181a'), { gloss: 0.2 })
        ball(mesh, [x, 0.36, side * 0.78], [0.37, 0.37, 0.13], 20)
        mesh.paint(light('#c3c6c9'), metal)
        ball(mesh, [x, 0.36, side * 0.86], [0.19, 0.19, 0.08], 14)
      }
    }
    // The idea's random was taken out above, but isDark asks for a whole idea, so it is put back.
    const dark = isDark({ ...idea, random })
    mesh.paint(light('#ffeec4'), { glow: dark ? 8 : 0.5, sheltered: true })
    for (const side of [-1, 1]) ball(mesh, [2.1, 0.7, side * 0.55], [0.07, 0.12, 0.13], 12)
    return {
      mesh: new Mesh().add(mesh, { turn: -0.9 }),
      reach: 2.3,
      height: 1.6,
      lamps: dark ? [{ at: [2, 0.8, 3], colour: light('#ffe7b8'), reach: 2.5 }] : [],
    }
  },
  balloon: ({ random }) => {
    const mesh = new Mesh()
    const colours = [
      ['#c8452f', '#f0dfbe'],
      ['#2f6f8f', '#f2c14e'],
      ['#7a4a8c', '#f0b9a0'],
      ['#d9902f', '#3f6a6a'],
    ][Math.floor(random() * 4)]!
    // Sixteen is even, so the two colours still alternate where the last strip meets the first.
    for (let gore = 0; gore < 16; gore++) {
      mesh.paint(light(colours[gore % 2]!), { translucent: 0.5, gloss: 0.15 })
      const outline = [
        [0.7, 0],
        [2.1, 1.9],
        [3.6, 4.6],
        [4.1, 6.9],
        [3.5, 9.1],
        [2, 10.6],
        [0, 11.1],
      ] as const
      for (let row = 1; row < outline.length; row++) {
        // Each strip makes its own points, even along shared edges, as its neighbour's have the
        // other colour. The normal leans down below the widest level, 3, and up above it: -0.75 at
        // the mouth, 0 at the widest, 0.75 at the top.
        const at = (level: number, step: number) => {
          const [radius, high] = outline[level]!
          const angle = ((gore + step) / 16) * 6.2832
          return mesh.point(
            Math.cos(angle) * radius,
            high + 3,
            Math.sin(angle) * radius,
            Math.cos(angle),
            (level - 3) * 0.25,
            Math.sin(angle),
          )
        }
        const [a, b, c, d] = [at(row - 1, 0), at(row - 1, 1), at(row, 1), at(row, 0)]
        mesh.triangle(a, b, c)
        mesh.triangle(a, c, d)
      }
    }
    mesh.paint(light('#7d5530'), { pattern: 'planks' })
    block(mesh, [0, 0, 0], [1.5, 1.1, 1.5])
    for (const [x, z] of [
      [-0.7, -0.7],
      [0.7, -0.7],
      [-0.7, 0.7],
      [0.7, 0.7],
    ] as const)
      tube(
        mesh,
        [
          [x, 1, z],
          [x * 0.8, 3.1, z * 0.8],
        ],
        0.025,
        4,
      )
    return { mesh, reach: 4.2, height: 14, floats: 9 }
  },
  spaceship: ({ random }) => {
    const mesh = new Mesh()
    const hull = light(['#d5d8dc', '#c96a3c', '#8fa3ad'][Math.floor(random() * 3)]!)
    const body = lathe(
      new Mesh().paint(hull, { gloss: 0.6 }),
      [0, 0, 0],
      [
        [0.9, 0],
        [1.5, 0.8],
        [1.75, 4],
        [1.5, 7.5],
        [0.8, 10.2],
        [0, 11.6],
      ],
      30,
    )
    mesh.add(body)
    mesh.paint(dimmed(hull, 0.45), { gloss: 0.4 })
    lathe(
      mesh,
      [0, 5.6, 0],
      [
        [1.73, 0],
        [1.73, 0.35],
      ],
      30,
    )
    for (let fin = 0; fin < 3; fin++) {
      const angle = fin * 2.094 + 0.5
      const at = (out: number, y: number): Vector => [Math.cos(angle) * out, y, Math.sin(angle) * out]
      mesh.paint(light('#b8392c'), { gloss: 0.5 })
      // Two faces, 0.18 apart, give the fin some thickness; the shift goes square to the direction
      // it points in.
      for (const shift of [-0.09, 0.09]) {
        const side = (point: Vector): Vector => [
          point[0] - Math.sin(angle) * shift,
          point[1],
          point[2] + Math.cos(angle) * shift,
        ]
        // The fin's lowest corner, at -1.4, stays 0.2 above the ground, as the ship floats at 1.6.
        face(mesh, side(at(1.3, 4)), side(at(3.1, 1)), side(at(3.1, -1.4)), side(at(1.1, 0.6)))
      }
    }
    mesh.paint(light('#8fe0ff'), { glow: 1.4, sheltered: true })
    ball(mesh, [0, 7.4, 1.3], [0.5, 0.6, 0.3], 18)
    mesh.paint(light('#ffb84a'), { glow: 7, sheltered: true })
    lathe(
      mesh,
      [0, 0, 0],
      [
        [0, -2.6],
        [0.55, -0.9],
        [0.8, 0],
      ],
      18,
    )
    return {
      mesh,
      reach: 3.2,
      height: 12,
      floats: 1.6,
      lamps: [{ at: [0, -0.5, 1], colour: light('#ff9a40'), reach: 3 }],
    }
  },
  greatTree: ({ random, text }) => {
    // Blossom wins over autumn when the text names both, and without either the leaves are green.
    // The words are in lower case and without accents, so "otoño" must have lost its own to count.
    const blossom = /cherry|blossom|kirsch|cerisier|cerezo|ciliegi|cerejeira|桜/.test(text)
    const colour = blossom
      ? light('#efb3c3')
      : /autumn|herbst|automne|otono|autunno|秋/.test(text)
        ? light('#c9772a')
        : light('#5f8a3c')
    const tree = leafyTree(random, { colour, count: 34_000 })
    return { mesh: new Mesh().add(tree, { scale: 1.9 }), reach: 6, height: 13 }
  },
  campfire: ({ random }) => {
    const mesh = new Mesh()
    for (let index = 0; index < 9; index++) {
      const angle = (index / 9) * 6.283
      rock(mesh, random, [Math.cos(angle) * 0.55, 0, Math.sin(angle) * 0.55], 0.15, light('#77706a'))
    }
    mesh.paint(light('#4b3322'), { pattern: 'bark' })
    for (let log = 0; log < 5; log++) {
      const angle = log * 1.257
      tube(
        mesh,
        [
          [Math.cos(angle) * 0.42, 0.05, Math.sin(angle) * 0.42],
          [0, 0.42, 0],
        ],
        0.055,
        7,
      )
    }
    for (let flame = 0; flame < 12; flame++) {
      mesh.paint(light(flame % 3 ? '#ff9a30' : '#ffd25e'), { glow: 6, sheltered: true })
      // From 0.6 to 1.5, for both width and height: the largest flames come close to 0.93 high,
      // the smallest are 0.37. Every third one is the lighter yellow.
      const size = 0.6 + random() * 0.9
      lathe(
        mesh,
        [(random() - 0.5) * 0.36, 0.12, (random() - 0.5) * 0.36],
        [
          [0.02, 0],
          [0.085 * size, 0.14 * size],
          [0.04 * size, 0.42 * size],
          [0, 0.62 * size],
        ],
        9,
      )
    }
    return {
      mesh,
      reach: 0.7,
      height: 0.9,
      lamps: [{ at: [0, 0.7, 0.2], colour: dimmed(light('#ff8f3a'), 3.6), reach: 2.6 }],
    }
  },
  tent: (idea) => {
    const cloth: Colour = light(['#c8823c', '#4f7a6a', '#b84a38', '#e0d2b2'][Math.floor(idea.random() * 4)]!)
    const mesh = new Mesh().paint(
      cloth,
      isDark(idea) ? { glow: 0.5, translucent: 0.7 } : { translucent: 0.7 },
    )
    for (const side of [-1, 1])
      face(mesh, [side * 1.5, 0, -1.7], [side * 1.5, 0, 1.7], [0, 1.9, 1.5], [0, 1.9, -1.5])
    mesh.paint(dimmed(cloth, 0.6), { translucent: 0.5 })
    // Two three-cornered flaps leave an opening 0.8 wide at the ground that closes at the ridge.
    face(mesh, [-1.5, 0, 1.7], [-0.4, 0, 1.75], [0, 1.9, 1.5])
    face(mesh, [0.4, 0, 1.75], [1.5, 0, 1.7], [0, 1.9, 1.5])
    return {
      mesh: new Mesh().add(mesh, { turn: 0.4 }),
      reach: 1.9,
      height: 1.9,
      lamps: isDark(idea) ? [{ at: [0, 0.8, 2.4], colour: light('#ffb056'), reach: 1.8 }] : [],
    }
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
    ball(mesh, [0, 6.45, 0], [0.34, 0.42, 0.36], 20)
    // The raised arm sets the height: 7.6 and its radius of 0.16 come to 7.76.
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
}
