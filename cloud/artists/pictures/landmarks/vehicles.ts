/*
 * Builds things that carry people, from a bicycle to a spaceship, out of an idea and perhaps a
 * colour. Most are modelled along x, or upright around y, in one mesh that takes the current paint
 * for every new shape, and several are turned at the end by adding that mesh to a fresh one. The
 * boats come ready made from the scenery and are only placed and turned here. The hour changes
 * windows and headlights on the train and the car, and lamps are placed apart from the mesh, so
 * they don't follow its turn.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { dimmed, light } from '../colour'
import { Mesh } from '../render/mesh'
import { ball, block, box, cylinder, face, lathe, tube } from '../render/shapes'
import { fishingBoat, sailingBoat } from '../scenery/boats'
import { shining } from '../scenery/houses'
import { isDark } from '../scenery/lighting'
import { type Build, metal } from './built'

/**
 * The middle lies as high as the radius, so the ring stands on zero. The last of the 37 points
 * meets the first and closes it.
 */
const ringAt = (x: number, radius: number): Vector[] =>
  Array.from({ length: 37 }, (_, index) => {
    const angle = (index / 36) * Math.PI * 2
    return [x + Math.cos(angle) * radius, radius + Math.sin(angle) * radius, 0]
  })

/** What carries people. */
export const vehicles = {
  // The hull is set 1 lower than it was built, so part of it sinks below the level it floats on.
  ship: ({ random }, colour) => ({
    mesh: new Mesh().add(sailingBoat(random, 3, colour), { at: [0, -1, 0], turn: -0.75 }),
    reach: 15,
    height: 22,
    floats: 0,
  }),
  boat: ({ random, ...idea }, colour) => {
    const sails = idea.touches.includes('sails')
    // The fishing boat is told only whether it is night, so every other hour counts the same for
    // it. Reach and height below follow the same choice of boat and must change with it.
    const mesh = sails ? sailingBoat(random, 1, colour) : fishingBoat(random, idea.hour === 'night', colour)
    return {
      mesh: new Mesh().add(mesh, { turn: -0.7 }),
      reach: sails ? 6 : 4,
      height: sails ? 11 : 4.6,
      floats: 0,
    }
  },
  train: ({ random, ...idea }, colour) => {
    const mesh = new Mesh()
    const paint = colour ?? light(['#2f4f3a', '#7a2a26', '#22304f'][Math.floor(random() * 3)]!)
    mesh.paint(light('#1c1d20'), metal)
    const boiler = cylinder(new Mesh().paint(paint, { gloss: 0.6 }), [0, 0, 0], 1.05, 5.6, 26)
    // A cylinder is built standing up, so a quarter turn lays it along x. Its 5.6 metres then fit
    // between 2.8 at the front and the first car at -3.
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
      // Cars are 5 long and start 5.4 apart, which leaves gaps of 0.4. The first runs from -8 to
      // -3, the second from -13.4 to -8.4.
      const [from, to] = [-3 - car * 5.4 - 5, -3 - car * 5.4]
      // The first car wears the engine's colour and the others brown.
      mesh.paint(car === 0 ? paint : light('#8a5a35'), { gloss: 0.45 })
      box(mesh, [from, 1.2, -1.25], [to, 3.5, 1.25])
      mesh.paint(light('#2a2a2e'), { gloss: 0.4 })
      box(mesh, [from - 0.1, 3.5, -1.4], [to + 0.1, 3.7, 1.4])
      mesh.paint(light('#ffc87a'), lit)
      // One box goes right through the car and stands out 0.03 on both sides, so it makes two
      // windows at once. The first car gets them at -7.5, -6.4, -5.3 and -4.2, and the last ends
      // at -3.45, before the wall.
      for (let x = from + 0.5; x < to - 0.7; x += 1.1) box(mesh, [x, 2.2, -1.28], [x + 0.75, 3.1, 1.28])
    }
    mesh.paint(light('#3a3b40'), metal)
    // Fourteen pairs, from -18 to 1.5. The spacing ignores where one car ends and the next begins.
    for (let x = -18; x < 3; x += 1.5) {
      for (const side of [-1, 1]) {
        const wheel = cylinder(new Mesh().paint(light('#7a2f26'), { gloss: 0.4 }), [0, 0, 0], 0.55, 0.14, 18)
        const upright = new Mesh()
        // The cylinder lies flat with its axis along y. Swapping y and z stands it up with the
        // axis across the train, and the normals are swapped the same way so that the light still
        // fits the faces.
        for (let index = 0; index < wheel.pointCount; index++) {
          const [px, py, pz] = wheel.points.subarray(index * 3, index * 3 + 3)
          const [nx, ny, nz] = wheel.normals.subarray(index * 3, index * 3 + 3)
          upright.point(px!, pz!, py!, nx!, nz!, ny!, light('#7a2f26'))
        }
        // The points were copied in their old order into an empty mesh, so the old corner numbers
        // still hold.
        for (let index = 0; index < wheel.triangleCount; index++) {
          const [a, b, c] = wheel.corners.subarray(index * 3, index * 3 + 3)
          upright.triangle(a!, b!, c!)
        }
        // The wheel's thickness of 0.14 starts at zero, so half of it is taken off to centre the
        // wheel on 1.05.
        mesh.add(upright, { at: [x, 0.6, side * 1.05 - 0.07] })
      }
    }
    mesh.paint(light('#6f675f'), metal)
    // The rails run far beyond the train at both ends.
    for (const z of [-0.95, 0.95]) box(mesh, [-40, -0.02, z - 0.05], [16, 0.08, z + 0.05])
    mesh.paint(light('#ffe2a8'), { glow: idea.hour === 'day' ? 0.6 : 9, sheltered: true })
    ball(mesh, [2.95, 2.9, 0], [0.2, 0.24, 0.24], 14)
    // The lamp's place is given as it is after this turn and shift. Moving the train means moving
    // the lamp by hand.
    return {
      mesh: new Mesh().add(mesh, { turn: -0.95, at: [4, 0, 0] }),
      reach: 9,
      height: 4.8,
      lamps: [{ at: [5, 2, 5], colour: light('#ffd69a'), reach: 4 }],
    }
  },
  car: ({ random, ...idea }, colour) => {
    const paint =
      colour ?? light(['#b23a2e', '#2f6a80', '#d9a13a', '#e4ddcd', '#3d5a45'][Math.floor(random() * 5)]!)
    const mesh = new Mesh().paint(paint, { gloss: 0.8 })
    // A slice across the car at x, from low to high and half as wide as the car is there.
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
    // Joins each slice to the next with two sides and a top, then closes both ends. The underside
    // stays open. It needs at least one slice, and it uses whatever paint the mesh has at that
    // moment, so the paint must be set before the call.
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
    // A thin lid in the car's colour over the flat part of the cabin. It spans 1.49 to 1.56 in
    // height and so hides the dark top at 1.5 to 1.52, while the slopes and sides stay dark as
    // windows.
    box(mesh, [-1.2, 1.49, -0.67], [0.28, 1.56, 0.67])
    for (const x of [-1.3, 1.3]) {
      for (const side of [-1, 1]) {
        mesh.paint(light('#17181a'), { gloss: 0.2 })
        ball(mesh, [x, 0.36, side * 0.78], [0.37, 0.37, 0.13], 20)
        mesh.paint(light('#c3c6c9'), metal)
        // The hub sits further out than the tyre, to 0.94 against 0.91, or the tyre would cover
        // it.
        ball(mesh, [x, 0.36, side * 0.86], [0.19, 0.19, 0.08], 14)
      }
    }
    const dark = isDark(idea)
    mesh.paint(light('#ffeec4'), { glow: dark ? 8 : 0.5, sheltered: true })
    for (const side of [-1, 1]) ball(mesh, [2.1, 0.7, side * 0.55], [0.07, 0.12, 0.13], 12)
    return {
      mesh: new Mesh().add(mesh, { turn: -0.9 }),
      reach: 2.3,
      height: 1.6,
      lamps: dark ? [{ at: [2, 0.8, 3], colour: light('#ffe7b8'), reach: 2.5 }] : [],
    }
  },
  balloon: ({ random }, colour) => {
    const mesh = new Mesh()
    const colours = [
      ['#c8452f', '#f0dfbe'],
      ['#2f6f8f', '#f2c14e'],
      ['#7a4a8c', '#f0b9a0'],
      ['#d9902f', '#3f6a6a'],
    ][Math.floor(random() * 4)]!
    for (let gore = 0; gore < 16; gore++) {
      // A colour that was asked for takes only the odd strips. The even ones keep the first colour
      // of the drawn pair, so the balloon stays striped.
      mesh.paint(colour && gore % 2 ? colour : light(colours[gore % 2]!), { translucent: 0.5, gloss: 0.15 })
      // Radius and height of the envelope from its mouth to its crown, widest at level 3.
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
        // Adds a point on one edge of the strip and returns its number for the triangles. The 3
        // added to the height leaves room for the basket. The normal points straight out at level
        // 3, downwards below it and upwards above it.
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
        // New points for each strip and row, not shared with the neighbours, so the colours meet
        // in a sharp line. At the crown the radius is 0, so c and d fall together and the second
        // triangle has no area.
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
  spaceship: ({ random }, colour) => {
    const mesh = new Mesh()
    const hull = colour ?? light(['#d5d8dc', '#c96a3c', '#8fa3ad'][Math.floor(random() * 3)]!)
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
    // A band slightly wider than the hull, which has narrowed to about 1.64 at this height, so it
    // stands out instead of vanishing inside.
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
      // A third of a turn between the fins, with a start of 0.5.
      const angle = fin * 2.094 + 0.5
      const at = (out: number, y: number): Vector => [Math.cos(angle) * out, y, Math.sin(angle) * out]
      mesh.paint(light('#b8392c'), { gloss: 0.5 })
      for (const shift of [-0.09, 0.09]) {
        // Moves a point at right angles to the fin. The two sheets end up 0.18 apart and give it
        // some thickness.
        const side = (point: Vector): Vector => [
          point[0] - Math.sin(angle) * shift,
          point[1],
          point[2] + Math.cos(angle) * shift,
        ]
        face(mesh, side(at(1.3, 4)), side(at(3.1, 1)), side(at(3.1, -1.4)), side(at(1.1, 0.6)))
      }
    }
    mesh.paint(light('#8fe0ff'), { glow: 1.4, sheltered: true })
    // Reaches out to 1.6, a little past the hull, so only the front of the ball shows as a window.
    ball(mesh, [0, 7.4, 1.3], [0.5, 0.6, 0.3], 18)
    mesh.paint(light('#ffb84a'), { glow: 7, sheltered: true })
    // The outline starts at the tip, 2.6 below the hull, and widens up to it.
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
  bicycle: ({ random }, colour) => {
    const paint = colour ?? light(['#2f7a5a', '#b23a2e', '#2f5f8c'][Math.floor(random() * 3)]!)
    const mesh = new Mesh()
    const wheels = [-0.52, 0.52]
    for (const x of wheels) {
      mesh.paint(light('#1b1c1e'), { gloss: 0.2 })
      tube(mesh, ringAt(x, 0.335), 0.021, 8)
      mesh.paint(light('#b9bcc0'), metal)
      // The spokes end at 0.32, just within the tyre's tube, which begins at 0.314.
      for (let spoke = 0; spoke < 12; spoke++) {
        const angle = (spoke / 12) * 6.283
        tube(
          mesh,
          [
            [x, 0.335, 0],
            [x + Math.cos(angle) * 0.32, 0.335 + Math.sin(angle) * 0.32, 0],
          ],
          0.0035,
          4,
        )
      }
    }
    // The joints of the frame, shared by the bars so that they meet exactly. The pedal arms
    // further down repeat the crank's numbers, and must be moved along with it.
    const [crank, seat, head]: Vector[] = [
      [-0.04, 0.31, 0],
      [-0.17, 0.78, 0],
      [0.34, 0.8, 0],
    ]
    mesh.paint(paint, { gloss: 0.7 })
    const bars: Vector[][] = [
      [crank!, seat!],
      [seat!, head!],
      [crank!, [0.37, 0.7, 0]],
      [crank!, [-0.52, 0.335, 0]],
      [seat!, [-0.52, 0.335, 0]],
      [head!, [0.52, 0.335, 0]],
    ]
    for (const bar of bars) tube(mesh, bar, 0.018, 8)
    mesh.paint(light('#2a2a2c'), { gloss: 0.4 })
    tube(mesh, [head!, [0.32, 0.95, 0]], 0.014, 8)
    tube(
      mesh,
      [
        [0.24, 0.97, -0.26],
        [0.33, 0.96, 0],
        [0.24, 0.97, 0.26],
      ],
      0.015,
      8,
    )
    tube(mesh, [seat!, [-0.19, 0.88, 0]], 0.014, 8)
    ball(mesh, [-0.18, 0.9, 0], [0.13, 0.03, 0.07], 14)
    tube(
      mesh,
      [
        [-0.04, 0.31, 0.02],
        [-0.04, 0.31, 0.1],
        [0.06, 0.18, 0.1],
        [0.06, 0.18, 0.2],
      ],
      0.013,
      6,
    )
    // The opposite of the arm above: forward and down there, back and up here, on the other side,
    // so the pedals are half a turn apart.
    tube(
      mesh,
      [
        [-0.04, 0.31, -0.02],
        [-0.04, 0.31, -0.1],
        [-0.14, 0.44, -0.1],
        [-0.14, 0.44, -0.2],
      ],
      0.013,
      6,
    )
    return { mesh: new Mesh().add(mesh, { turn: -0.45 }), reach: 0.95, height: 1.02 }
  },
} satisfies Record<string, Build>
