/*
 * Makes a closed book and a curling map as meshes, with no use of the random source. The book is
 * stacked from boxes and fittings whose heights must agree, while the map is a grid of points,
 * each with its own height and ink tone, woven into one sheet.
 */
import { dimmed, light } from '../colour'
import { Mesh } from '../render/mesh'
import { ball, block, box, lathe, weave } from '../render/shapes'
import { brass, dull, gold, type Make } from './materials'

/** Things to read. */
export const papers = {
  book: (colour = light('#7a2f28')) => {
    const mesh = new Mesh().paint(colour, { gloss: 0.35 })
    box(mesh, [-0.13, 0, -0.18], [0.13, 0.012, 0.18])
    box(mesh, [-0.13, 0.07, -0.18], [0.13, 0.082, 0.18])
    box(mesh, [-0.135, 0, -0.18], [-0.12, 0.082, 0.18])
    mesh.paint(light('#e9ddc2'), dull)
    // The pages fill the gap between the covers, 0.012 to 0.07, and stop 0.01 short at both ends.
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
  map: (colour = light('#d9c193')) => {
    const mesh = new Mesh().paint(colour, { translucent: 0.4 })
    const steps = 26
    const rows = Array.from({ length: steps + 1 }, (_, row) =>
      Array.from({ length: steps + 1 }, (_, column) => {
        const [u, v] = [column / steps - 0.5, row / steps - 0.5]
        // The sheet stays flat until u passes 0.36 on either side. At the edge curl is 0.14 * 0.9
        // = 0.126, which lifts the paper by 0.126 * 0.126 * 7, about 0.11.
        const curl = Math.max(0, Math.abs(u) - 0.36) * 0.9
        const line = Math.sin(u * 17 + Math.sin(v * 9) * 2) * Math.sin(v * 13 + Math.cos(u * 7) * 2)
        // Values near zero trace thin dark contour lines, and peaks above 0.55 become lightly
        // shaded patches.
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
    weave(mesh, rows)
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
} satisfies Record<string, Make>
