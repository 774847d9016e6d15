/*
 * Builds a motorbike and a plane, both with their front towards positive x, and turns them only
 * when the finished mesh is added to a new one. Thin parts such as spokes and pipes are drawn
 * straight into the mesh, while rounded bodies are first gathered as clay and then put into that
 * same mesh. A clay part brings its own colour, and the surface is given once for the whole lump.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { dimmed, light } from '../colour'
import { brick, Clay, egg, limb } from '../render/clay'
import { Mesh } from '../render/mesh'
import { ball, block, tube } from '../render/shapes'
import { type Build, metal } from './built'

/**
 * A closed ring in the plane of x and y: the last of the 37 points falls on the first. Its middle
 * lies at the radius plus 0.07, so a ring of 0.27 has its middle at 0.34 and its lowest point at
 * 0.07, where a tube 0.07 thick just touches the ground.
 */
const tyre = (x: number, radius: number): Vector[] =>
  Array.from({ length: 37 }, (_, index) => {
    const angle = (index / 36) * Math.PI * 2
    return [x + Math.cos(angle) * radius, radius + 0.07 + Math.sin(angle) * radius, 0]
  })

/** Fast vehicles with an engine of their own. */
export const engines = {
  motorbike: ({ random }, colour) => {
    const paint = colour ?? light(['#a8281f', '#22262c', '#2f5f8c'][Math.floor(random() * 3)]!)
    const mesh = new Mesh()
    for (const x of [-0.72, 0.72]) {
      mesh.paint(light('#17181a'), { gloss: 0.25 })
      tube(mesh, tyre(x, 0.27), 0.07, 12)
      mesh.paint(light('#b9bcc0'), metal)
      tube(mesh, tyre(x, 0.18), 0.018, 8)
      ball(mesh, [x, 0.34, 0], [0.06, 0.06, 0.07], 14)
      for (let spoke = 0; spoke < 10; spoke++) {
        // A tenth of a turn for each of the ten spokes.
        const angle = spoke * 0.628
        const end: Vector = [x + Math.cos(angle) * 0.18, 0.34 + Math.sin(angle) * 0.18, 0]
        tube(mesh, [[x, 0.34, 0], end], 0.008, 5)
      }
    }
    for (const side of [-0.1, 0.1]) {
      tube(
        mesh,
        [
          [0.72, 0.34, side],
          [0.46, 0.95, side],
        ],
        0.025,
        8,
      )
      tube(
        mesh,
        [
          [0.05, 0.3, side * 1.4],
          [-0.3, 0.24, side * 1.7],
          [-0.95, 0.3, side * 1.7],
        ],
        0.042,
        10,
      )
    }
    tube(
      mesh,
      [
        [0.36, 1.06, -0.36],
        [0.45, 1, 0],
        [0.36, 1.06, 0.36],
      ],
      0.018,
      8,
    )
    ball(mesh, [0.58, 0.88, 0], [0.08, 0.1, 0.1], 16)
    mesh.paint(light('#fff0c8'), { glow: 1.2, sheltered: true })
    // Sits a little ahead of the dark housing, to 0.675 against 0.66, so the light shows at the
    // front.
    ball(mesh, [0.625, 0.88, 0], [0.05, 0.08, 0.08], 14)
    new Clay().add(brick([0, 0.42, 0], [0.46, 0.34, 0.26], 0.06), light('#55585c')).into(mesh, 0.02, metal)
    // These parts share one lump because they share the paint. The seat follows in a lump of its
    // own, for its lower gloss.
    new Clay()
      .add(limb([0.36, 0.84, 0], [0, 0.74, 0], 0.16, 0.12), paint)
      .add(limb([-0.72, 0.72, 0], [-0.98, 0.6, 0], 0.07, 0.05), paint, 0.02)
      .add(egg([0.72, 0.66, 0], [0.24, 0.05, 0.09]), paint)
      .into(mesh, 0.014, { gloss: 0.85 })
    new Clay()
      .add(limb([-0.12, 0.76, 0], [-0.72, 0.8, 0], 0.09, 0.08), light('#2a1f1a'))
      .into(mesh, 0.014, { gloss: 0.4 })
    return { mesh: new Mesh().add(mesh, { turn: -0.5 }), reach: 1.2, height: 1.15 }
  },
  plane: ({ random }, colour) => {
    const paint = colour ?? light(['#e6e3da', '#c23a2e', '#d9a32c'][Math.floor(random() * 3)]!)
    const mesh = new Mesh()
    const dark = dimmed(paint, 0.6)
    const body = new Clay()
      .add(limb([2.2, 0, 0], [-1, 0.05, 0], 0.62, 0.55), paint)
      .add(limb([-1, 0.05, 0], [-4, 0.35, 0], 0.55, 0.14), paint, 0.2)
      .add(egg([0.1, 0.6, 0], [0.85, 0.42, 0.42]), light('#9fc4d8'), 0.05)
      .add(egg([0.5, -0.2, 0], [0.85, 0.09, 5]), dark, 0.05)
      .add(egg([-3.8, 0.4, 0], [0.45, 0.06, 1.6]), dark, 0.04)
      .add(egg([-3.95, 1, 0], [0.42, 0.85, 0.06]), dark, 0.05)
    body.into(mesh, 0.07, { gloss: 0.6 })
    mesh.paint(light('#2a2a2c'), { gloss: 0.5 })
    ball(mesh, [2.85, 0, 0], [0.22, 0.16, 0.16], 14)
    // The angles are 2.1 apart, close to a third of a turn.
    for (const turn of [0.5, 2.6, 4.7]) {
      // The blades turn in the plane of y and z, since the nose points along x.
      const tip: Vector = [2.9, Math.sin(turn) * 1.15, Math.cos(turn) * 1.15]
      // One thickness for each point of the path, so the blade narrows from 0.09 to 0.05.
      tube(mesh, [[2.9, 0, 0], tip], [0.09, 0.05], 6)
    }
    for (const side of [-0.9, 0.9]) {
      block(mesh, [0.8, -0.9, side], [0.08, 0.75, 0.08])
      // The wheels reach down to -1.25, and the shift of 1.25 at the end brings them to zero. A
      // change to one needs the other.
      ball(mesh, [0.8, -0.95, side], [0.3, 0.3, 0.1], 16)
    }
    return {
      mesh: new Mesh().add(mesh, { turn: -0.65, at: [0, 1.25, 0] }),
      reach: 4.6,
      height: 10,
      floats: 5,
    }
  },
} satisfies Record<string, Build>
