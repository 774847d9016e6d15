import type { Random } from '@/cloud/making/random'
import { dimmed, light, mixed } from '../colour'
import { brick, Clay, egg, limb, turned } from '../render/clay'
import { type Colour, Mesh, type Surface } from '../render/mesh'
import { ball, block, box, cone, cylinder, face, lathe, tube } from '../render/shapes'
import type { Vector } from '../render/vector'
import type { Thing } from '../words/subjects'

const gold: Surface = { gloss: 0.78, metal: true }
const wood: Surface = { pattern: 'planks', gloss: 0.25 }
const glass: Surface = { gloss: 0.95, translucent: 0.8 }
const dull: Surface = { gloss: 0.15 }
const brass = light('#d9a441')
const iron = light('#4a4c52')

const ring = (radius: number, y: number, z = 0, sides = 40): Vector[] =>
  Array.from({ length: sides + 1 }, (_, index) => {
    const angle = (index / sides) * Math.PI * 2
    return [Math.cos(angle) * radius, y + Math.sin(angle) * radius, z]
  })

/** Something that fits a hand or a table, up to half a metre high, standing at the origin. */
export const makeThing: Record<Thing, (colour: Colour | undefined, random: Random) => Mesh> = {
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
  sword: (colour = light('#c3c9d0')) => {
    const mesh = new Mesh().paint(colour, { gloss: 0.85, metal: true })
    const [wide, thick] = [0.027, 0.007]
    for (const side of [-1, 1]) {
      face(mesh, [-wide, 0.2, 0], [0, 0.2, side * thick], [0, 0.98, side * thick], [-wide, 0.94, 0])
      face(mesh, [wide, 0.2, 0], [0, 0.2, side * thick], [0, 0.98, side * thick], [wide, 0.94, 0])
      face(mesh, [-wide, 0.94, 0], [0, 0.98, side * thick], [0, 1.05, 0])
      face(mesh, [wide, 0.94, 0], [0, 0.98, side * thick], [0, 1.05, 0])
    }
    mesh.paint(brass, gold)
    box(mesh, [-0.11, 0.175, -0.014], [0.11, 0.2, 0.014])
    ball(mesh, [0, 0.015, 0], [0.024, 0.024, 0.018], 16)
    mesh.paint(light('#4b2c1c'), dull)
    cylinder(mesh, [0, 0.03, 0], 0.014, 0.15, 12)
    return mesh
  },
  book: (colour = light('#7a2f28')) => {
    const mesh = new Mesh().paint(colour, { gloss: 0.35 })
    box(mesh, [-0.13, 0, -0.18], [0.13, 0.012, 0.18])
    box(mesh, [-0.13, 0.07, -0.18], [0.13, 0.082, 0.18])
    box(mesh, [-0.135, 0, -0.18], [-0.12, 0.082, 0.18])
    mesh.paint(light('#e9ddc2'), dull)
    box(mesh, [-0.12, 0.012, -0.17], [0.122, 0.07, 0.17])
    mesh.paint(brass, gold)
    for (const [x, z] of [
      [-0.11, -0.16],
      [0.11, -0.16],
      [-0.11, 0.16],
      [0.11, 0.16],
    ] as const)
      block(mesh, [x, 0.08, z], [0.035, 0.006, 0.035])
    lathe(
      mesh,
      [0, 0.082, 0],
      [
        [0.045, 0],
        [0.045, 0.004],
        [0.036, 0.006],
        [0.033, 0.002],
      ],
      30,
    )
    ball(mesh, [0, 0.083, 0], [0.02, 0.01, 0.02], 16)
    return mesh
  },
  key: (colour = brass) => {
    const mesh = new Mesh().paint(colour, gold)
    for (const [x, y] of [
      [-0.05, 0.4],
      [0.05, 0.4],
      [0, 0.47],
    ] as const)
      tube(
        mesh,
        ring(0.042, y, 0).map(([px, py, pz]): Vector => [px + x, py, pz]),
        0.011,
        10,
      )
    cylinder(mesh, [0, 0.02, 0], 0.014, 0.34, 16)
    lathe(
      mesh,
      [0, 0.33, 0],
      [
        [0.014, 0],
        [0.026, 0.012],
        [0.014, 0.03],
      ],
      18,
    )
    box(mesh, [0.01, 0.03, -0.008], [0.075, 0.055, 0.008])
    box(mesh, [0.01, 0.075, -0.008], [0.06, 0.1, 0.008])
    box(mesh, [0.055, 0.055, -0.008], [0.075, 0.068, 0.008])
    return mesh
  },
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
  crown: (colour = brass, random) => {
    const mesh = new Mesh().paint(colour, gold)
    lathe(
      mesh,
      [0, 0, 0],
      [
        [0.13, 0],
        [0.14, 0.008],
        [0.14, 0.045],
        [0.13, 0.055],
        [0.125, 0.03],
      ],
      48,
    )
    for (let point = 0; point < 10; point++) {
      const angle = (point / 10) * 6.283
      const [x, z, tall] = [Math.cos(angle), Math.sin(angle), point % 2 ? 0.11 : 0.16]
      tube(
        mesh,
        [
          [x * 0.135, 0.04, z * 0.135],
          [x * 0.145, tall, z * 0.145],
        ],
        [0.022, 0.006],
        8,
      )
      ball(mesh, [x * 0.147, tall + 0.01, z * 0.147], [0.012, 0.012, 0.012], 12)
      mesh.paint(light(['#c22f3a', '#2f6fc2', '#2f9a5a'][Math.floor(random() * 3)]!), glass)
      ball(mesh, [x * 0.14, 0.026, z * 0.14], [0.013, 0.013, 0.013], 12)
      mesh.paint(colour, gold)
    }
    return mesh
  },
  ring: (colour = brass, random) => {
    const mesh = new Mesh().paint(colour, gold)
    tube(mesh, ring(0.12, 0.14, 0, 60), 0.017, 14)
    lathe(
      mesh,
      [0, 0.25, 0],
      [
        [0.02, 0],
        [0.045, 0.03],
        [0.04, 0.035],
      ],
      12,
    )
    const gem = light(['#c8283e', '#2f7fd0', '#33a46a', '#9a5ad0'][Math.floor(random() * 4)]!)
    mesh.paint(gem, glass)
    lathe(
      mesh,
      [0, 0.275, 0],
      [
        [0, 0],
        [0.048, 0.03],
        [0.036, 0.055],
        [0, 0.058],
      ],
      8,
    )
    return mesh
  },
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
  chest: (colour = light('#7a5230')) => {
    const mesh = new Mesh().paint(colour, wood)
    block(mesh, [0, 0, 0], [0.5, 0.2, 0.3])
    const lid = Array.from(
      { length: 11 },
      (_, index) =>
        [Math.cos((index / 10) * Math.PI) * 0.15, Math.sin((index / 10) * Math.PI) * 0.11] as const,
    )
    for (let index = 1; index < lid.length; index++) {
      const [[z1, y1], [z2, y2]] = [lid[index - 1]!, lid[index]!]
      face(mesh, [-0.25, 0.21 + y1, z1], [0.25, 0.21 + y1, z1], [0.25, 0.21 + y2, z2], [-0.25, 0.21 + y2, z2])
      for (const x of [-0.25, 0.25]) face(mesh, [x, 0.21, 0], [x, 0.21 + y1, z1], [x, 0.21 + y2, z2])
      mesh.paint(brass, gold)
      for (const x of [-0.18, 0.15])
        face(
          mesh,
          [x, 0.215 + y1, z1 * 1.03],
          [x + 0.03, 0.215 + y1, z1 * 1.03],
          [x + 0.03, 0.215 + y2, z2 * 1.03],
          [x, 0.215 + y2, z2 * 1.03],
        )
      mesh.paint(colour, wood)
    }
    mesh.paint(brass, gold)
    for (const x of [-0.165, 0.165]) block(mesh, [x, 0, 0], [0.03, 0.205, 0.31])
    block(mesh, [0, 0.14, 0.153], [0.07, 0.09, 0.02])
    mesh.paint(light('#1c1410'), dull)
    block(mesh, [0, 0.165, 0.164], [0.014, 0.03, 0.004])
    return mesh
  },
  barrel: (colour = light('#a06f3a')) => {
    const mesh = new Mesh().paint(colour, wood)
    const outline = Array.from(
      { length: 11 },
      (_, index) => [0.13 + Math.sin((index / 10) * Math.PI) * 0.045, index * 0.044] as const,
    )
    lathe(mesh, [0, 0, 0], [...outline, [0.115, 0.44], [0.115, 0.425], [0, 0.425]], 40)
    mesh.paint(iron, { gloss: 0.4 })
    for (const [y, radius] of [
      [0.05, 0.148],
      [0.13, 0.165],
      [0.29, 0.166],
      [0.37, 0.15],
    ] as const)
      lathe(
        mesh,
        [0, y, 0],
        [
          [radius, 0],
          [radius + 0.004, 0.004],
          [radius + 0.003, 0.024],
          [radius, 0.028],
        ],
        40,
      )
    return mesh
  },
  clock: (colour = brass) => {
    const mesh = new Mesh()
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
  umbrella: (colour = light('#b3262b')) => {
    const mesh = new Mesh().paint(colour, { translucent: 0.5, gloss: 0.2 })
    for (let panel = 0; panel < 8; panel++) {
      const at = (step: number, share: number): Vector => {
        const angle = ((panel + step) / 8) * 6.283
        return [Math.cos(angle) * share * 0.5, 0.98 - share * share * 0.2, Math.sin(angle) * share * 0.5]
      }
      for (let row = 0; row < 6; row++)
        face(mesh, at(0, row / 6), at(1, row / 6), at(1, (row + 1) / 6), at(0, (row + 1) / 6))
    }
    mesh.paint(light('#3a2a20'), { gloss: 0.5 })
    cylinder(mesh, [0, 0.04, 0], 0.008, 0.99, 10)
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
  map: (colour = light('#d9c193')) => {
    const mesh = new Mesh().paint(colour, { translucent: 0.4 })
    const steps = 26
    const rows = Array.from({ length: steps + 1 }, (_, row) =>
      Array.from({ length: steps + 1 }, (_, column) => {
        const [u, v] = [column / steps - 0.5, row / steps - 0.5]
        const curl = Math.max(0, Math.abs(u) - 0.36) * 0.9
        const line = Math.sin(u * 17 + Math.sin(v * 9) * 2) * Math.sin(v * 13 + Math.cos(u * 7) * 2)
        const inked = Math.abs(line) < 0.07 ? 0.45 : line > 0.55 ? 0.78 : 1
        return mesh.point(
          u * 0.56,
          0.012 + curl * curl * 7 + Math.sin(u * 8 + v * 5) * 0.004,
          v * 0.4,
          -Math.sign(u) * curl * 8,
          1,
          0,
          dimmed(colour, inked),
        )
      }),
    )
    for (let row = 1; row <= steps; row++) {
      for (let column = 1; column <= steps; column++) {
        const [a, b, c, d] = [
          rows[row - 1]![column - 1]!,
          rows[row - 1]![column]!,
          rows[row]![column]!,
          rows[row]![column - 1]!,
        ]
        mesh.triangle(a, b, c)
        mesh.triangle(a, c, d)
      }
    }
    mesh.paint(light('#a8282b'), { gloss: 0.4 })
    lathe(
      mesh,
      [0.13, 0.012, 0.11],
      [
        [0.026, 0],
        [0.028, 0.007],
        [0.018, 0.009],
        [0, 0.007],
      ],
      18,
    )
    return mesh
  },
  mask: (colour = light('#e9e2d2')) => {
    const mesh = new Mesh()
    const clay = new Clay()
      .add(egg([0, 0.17, 0], [0.115, 0.16, 0.075]), colour)
      .add(limb([0, 0.19, 0.07], [0, 0.135, 0.1], 0.012, 0.018), colour, 0.03)
    clay.carve(egg([0, 0.17, -0.03], [0.105, 0.15, 0.075]), 0.01, dimmed(colour, 0.5))
    for (const side of [-1, 1])
      clay
        .carve(egg([side * 0.046, 0.205, 0.07], [0.03, 0.0145, 0.07]), 0.008, dimmed(colour, 0.2))
        .add(limb([side * 0.02, 0.236, 0.074], [side * 0.078, 0.244, 0.046], 0.0045), brass, 0.004)
    clay
      .carve(egg([0, 0.09, 0.075], [0.032, 0.0085, 0.06]), 0.008, dimmed(colour, 0.2))
      .add(egg([0, 0.285, 0.055], 0.014), light('#b3262b'), 0.004)
    return clay.into(mesh, 0.0035, { gloss: 0.55 })
  },
  chair: (colour = light('#8a3a34')) => {
    const mesh = new Mesh()
    const clay = new Clay()
      .add(brick([0, 0.21, 0.02], [0.3, 0.07, 0.28], 0.03), colour)
      .add(brick([0, 0.37, -0.11], [0.3, 0.3, 0.06], 0.03), colour, 0.02)
    for (const side of [-1, 1])
      clay.add(brick([side * 0.165, 0.27, 0.01], [0.05, 0.13, 0.28], 0.024), dimmed(colour, 0.85), 0.015)
    clay.into(mesh, 0.006, { pattern: 'cloth' })
    mesh.paint(light('#4a2f1c'), { gloss: 0.4 })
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
  guitar: (colour = light('#b5702f')) => {
    const mesh = new Mesh()
    new Clay()
      .add(egg([0, 0.12, 0], [0.125, 0.115, 0.04]), colour)
      .add(egg([0, 0.27, 0], [0.092, 0.085, 0.038]), colour, 0.09)
      .carve(brick([0, 0.2, 0.07], [0.5, 0.5, 0.08], 0.002), 0.006, mixed(colour, [1, 0.8, 0.5], 0.3))
      .carve(egg([0, 0.2, 0.04], [0.032, 0.032, 0.05]), 0.003, [0.02, 0.012, 0.008])
      .into(mesh, 0.0045, { gloss: 0.6 })
    mesh.paint(light('#3a2417'), { gloss: 0.4 })
    box(mesh, [-0.017, 0.24, 0.028], [0.017, 0.56, 0.044])
    box(mesh, [-0.03, 0.56, 0.022], [0.03, 0.65, 0.038])
    box(mesh, [-0.05, 0.085, 0.028], [0.05, 0.1, 0.042])
    mesh.paint(light('#e8e2d4'), gold)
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
    mesh.add(upright(lens), { at: [0, 0.1, 0.045] })
    return mesh
  },
  telescope: (colour = brass) => {
    const mesh = new Mesh()
    const barrel = new Mesh().paint(colour, gold)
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
  flower: (colour = light('#c22f3f'), random) => {
    const mesh = new Mesh()
    for (let stem = 0; stem < 5; stem++) {
      const angle = stem * 1.257
      const top: Vector = [Math.cos(angle) * 0.09, 0.36 + random() * 0.08, Math.sin(angle) * 0.07]
      mesh.paint(light('#4a7a3a'), dull)
      tube(mesh, [[0, 0.1, 0], [top[0] * 0.5, 0.25, top[2] * 0.5], top], 0.005, 6)
      for (let petal = 0; petal < 22; petal++) {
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
  shield: (colour = light('#8a2f32')) => {
    const mesh = new Mesh()
    new Clay()
      .add(egg([0, 0.26, 0], [0.2, 0.25, 0.06]), colour)
      .carve(brick([0, 0.3, -0.1], [0.6, 0.8, 0.14], 0.01), 0.01, iron)
      .into(mesh, 0.007, { gloss: 0.45 })
    mesh.paint(brass, gold)
    ball(mesh, [0, 0.27, 0.058], [0.045, 0.045, 0.026], 22)
    tube(
      mesh,
      Array.from({ length: 49 }, (_, index): Vector => [
        Math.cos((index / 48) * 6.283) * 0.192,
        0.26 + Math.sin((index / 48) * 6.283) * 0.242,
        0.004,
      ]),
      0.013,
      10,
    )
    return mesh
  },
  staff: (colour = light('#6b4a30'), random) => {
    const mesh = new Mesh().paint(colour, { pattern: 'bark' })
    tube(
      mesh,
      [
        [0, 0, 0],
        [0.012, 0.45, 0],
        [-0.008, 0.9, 0],
        [0.01, 1.35, 0],
      ],
      [0.016, 0.018, 0.018, 0.022],
      10,
    )
    for (let claw = 0; claw < 4; claw++) {
      const angle = claw * 1.57
      tube(
        mesh,
        [
          [0.01, 1.33, 0],
          [Math.cos(angle) * 0.06, 1.4, Math.sin(angle) * 0.06],
          [Math.cos(angle) * 0.032, 1.5, Math.sin(angle) * 0.032],
        ],
        [0.016, 0.012, 0.005],
        6,
      )
    }
    mesh.paint(light(['#5fd6f2', '#f2a03f', '#b07af2'][Math.floor(random() * 3)]!), {
      glow: 2.6,
      sheltered: true,
    })
    ball(mesh, [0.005, 1.43, 0], [0.042, 0.042, 0.042], 20)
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
    mesh.paint([0.01, 0.008, 0.008], { gloss: 0.9 })
    for (const [x, y, z, size] of [
      [-0.028, 0.305, 0.073, 0.008],
      [0.028, 0.305, 0.073, 0.008],
      [0, 0.28, 0.09, 0.0085],
    ] as const)
      ball(mesh, [x, y, z], [size, size, size * 0.7], 12)
    return mesh
  },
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
      const [x, z] = index === 6 ? [0, 0] : [Math.cos(angle) * 0.105, Math.sin(angle) * 0.105]
      const y = index === 6 ? 0.155 : 0.095
      const tone = index % 3 === 1 ? light('#d9a53a') : index % 3 === 2 ? light('#7f9a3a') : colour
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
    for (let hole = 0; hole < 10; hole++)
      cone(dial, [Math.cos(hole * 0.56) * 0.05, 0.0135, Math.sin(hole * 0.56) * 0.05], 0.009, 0.002, 12)
    mesh.add(dial, { at: [0, 0.088, 0.075] })
    return mesh
  },
}

/** A soft line through the points of an outline. */
function curved(outline: readonly (readonly [number, number])[]): [number, number][] {
  const at = (index: number) => outline[Math.max(0, Math.min(outline.length - 1, index))]!
  return Array.from({ length: (outline.length - 1) * 6 + 1 }, (_, step) => {
    const index = Math.floor(step / 6)
    const share = (step % 6) / 6
    const part = (axis: 0 | 1) => {
      const [a, b, c, d] = [at(index - 1)[axis], at(index)[axis], at(index + 1)[axis], at(index + 2)[axis]]
      return b + 0.5 * share * (c - a + share * (2 * a - 5 * b + 4 * c - d + share * (3 * (b - c) + d - a)))
    }
    return [Math.max(0, part(0)), part(1)]
  })
}

/** What lay flat stands up and looks at the viewer. */
function upright(part: Mesh): Mesh {
  const turned = Object.assign(new Mesh(), part)
  turned.points = part.points.slice()
  turned.normals = part.normals.slice()
  for (const numbers of [turned.points, turned.normals]) {
    for (let place = 0; place < part.pointCount * 3; place += 3) {
      const [y, z] = [numbers[place + 1]!, numbers[place + 2]!]
      numbers[place + 1] = -z
      numbers[place + 2] = y
    }
  }
  return turned
}

/** Each triangle gets a plain side of its own, as cut stones have. */
function faceted(part: Mesh): Mesh {
  const mesh = new Mesh()
  for (let index = 0; index < part.triangleCount; index++) {
    const corners = Array.from(part.corners.subarray(index * 3, index * 3 + 3), (corner): Vector => [
      part.points[corner * 3]!,
      part.points[corner * 3 + 1]!,
      part.points[corner * 3 + 2]!,
    ])
    const first = part.corners[index * 3]! * 3
    mesh.paint(
      [part.colours[first]!, part.colours[first + 1]!, part.colours[first + 2]!],
      part.surfaces[part.surfaceOf[index]!],
    )
    face(mesh, ...corners)
  }
  return mesh
}
