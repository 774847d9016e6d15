/*
 * Makes keepsakes from turned profiles, tubes, flat faces and, for the mask, carved clay. The mesh
 * carries its current paint from shape to shape, so loops that switch material must switch back
 * before the next round. Crown and ring draw gem colours from the random source, and the others
 * depend on the colour alone. Many parts overlap or stand slightly proud of their neighbours on
 * purpose, so sizes within one maker have to change together.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { dimmed, light } from '../colour'
import { Clay, egg, limb } from '../render/clay'
import { Mesh } from '../render/mesh'
import { ball, block, box, cylinder, face, lathe, tube } from '../render/shapes'
import { brass, dull, glass, gold, iron, ring, wood, type Make } from './materials'

/** Things worth keeping. */
export const treasures = {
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
    // The shaft ends at 0.36, just above the lower edge of the side circles at 0.358.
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
    // The teeth start at x 0.01, inside the shaft's radius of 0.014, so they are joined to it.
    box(mesh, [0.01, 0.03, -0.008], [0.075, 0.055, 0.008])
    box(mesh, [0.01, 0.075, -0.008], [0.06, 0.1, 0.008])
    box(mesh, [0.055, 0.055, -0.008], [0.075, 0.068, 0.008])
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
      // Even points are tall and odd ones short; with ten points the pattern also alternates where
      // the circle closes.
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
      // Back to metal, or the next spike would come out in this gem's coloured glass.
      mesh.paint(colour, gold)
    }
    return mesh
  },
  ring: (colour = brass, random) => {
    const mesh = new Mesh().paint(colour, gold)
    // The name here means the imported circle helper, since an object's property name is not in
    // scope inside its own function. The band's lowest point is 0.14 - 0.12 - 0.017 = 0.003, just
    // above the ground.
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
    // Eight sides give the gem visible facets, and its start at 0.275 sets it inside the mount,
    // which ends at 0.285.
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
  chest: (colour = light('#7a5230')) => {
    const mesh = new Mesh().paint(colour, wood)
    block(mesh, [0, 0, 0], [0.5, 0.2, 0.3])
    // The lid's outline is half an ellipse from front to back: index 0 is z 0.15, index 5 the peak
    // at 0.11, index 10 z -0.15.
    const lid = Array.from(
      { length: 11 },
      (_, index) =>
        [Math.cos((index / 10) * Math.PI) * 0.15, Math.sin((index / 10) * Math.PI) * 0.11] as const,
    )
    // Starting at 1 pairs each point with the one before it, so eleven points make ten strips.
    for (let index = 1; index < lid.length; index++) {
      const [[z1, y1], [z2, y2]] = [lid[index - 1]!, lid[index]!]
      face(mesh, [-0.25, 0.21 + y1, z1], [0.25, 0.21 + y1, z1], [0.25, 0.21 + y2, z2], [-0.25, 0.21 + y2, z2])
      // Each strip also adds a triangle at both ends, all meeting at the middle of the lid's base,
      // so together they close the half-round sides.
      for (const x of [-0.25, 0.25]) face(mesh, [x, 0.21, 0], [x, 0.21 + y1, z1], [x, 0.21 + y2, z2])
      mesh.paint(brass, gold)
      // The bands are raised by 0.005 and widened by 3 percent, which keeps them off the wood's
      // surface. They cover the same widths as the straps on the box below.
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
    // The keyhole's front at 0.166 stands 0.003 ahead of the lock plate, or the plate would hide
    // it.
    block(mesh, [0, 0.165, 0.164], [0.014, 0.03, 0.004])
    return mesh
  },
  barrel: (colour = light('#a06f3a')) => {
    const mesh = new Mesh().paint(colour, wood)
    // The radius swells from 0.13 at the ends to 0.175 halfway up. The points added in the lathe
    // call turn inward and drop by 0.015, which makes a rim around a sunken top.
    const outline = Array.from(
      { length: 11 },
      (_, index) => [0.13 + Math.sin((index / 10) * Math.PI) * 0.045, index * 0.044] as const,
    )
    lathe(mesh, [0, 0, 0], [...outline, [0.115, 0.44], [0.115, 0.425], [0, 0.425]], 40)
    mesh.paint(iron, { gloss: 0.4 })
    // These radii were matched to the bulge by hand, so a change to the outline needs new ones
    // here.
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
  mask: (colour = light('#e9e2d2')) => {
    const mesh = new Mesh()
    const clay = new Clay()
      .add(egg([0, 0.17, 0], [0.115, 0.16, 0.075]), colour)
      .add(limb([0, 0.19, 0.07], [0, 0.135, 0.1], 0.012, 0.018), colour, 0.03)
    // Hollows the mask from behind with a slightly smaller egg set further back, which leaves the
    // front about 0.03 thick at its middle.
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
} satisfies Record<string, Make>
