/*
 * Builds a small graveyard and a fountain, each in a given colour or a default stone one. Both are
 * put together from simple shapes around the middle of the ground, and heights are chosen so that
 * one piece starts where another ends. Only the graveyard draws on the random source, for shade
 * and tilt.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { dimmed, light } from '../colour'
import { Mesh } from '../render/mesh'
import { ball, block, cylinder, face, lathe, tube } from '../render/shapes'
import { type Build, stone } from './built'

/** What people set up outside, and come back to. */
export const monuments = {
  graves: ({ random }, colour = light('#8f8d86')) => {
    const mesh = new Mesh()
    for (const [index, [x, z]] of [
      [0, 0.6],
      [-1.5, -0.2],
      [1.5, -0.1],
      [-0.75, -1.9],
      [0.9, -2],
      [-2.5, -2.2],
      [2.6, -1.9],
    ].entries() as ArrayIterator<[number, [number, number]]>) {
      // Each stone gets its own mesh at the origin, so that it can tilt around its own foot before
      // it is moved into place.
      const part = new Mesh().paint(dimmed(colour, 0.75 + random() * 0.4), { pattern: 'stones', gloss: 0.05 })
      // Places 1 and 4 of the list become crosses and the other five rounded slabs.
      if (index % 3 === 1) {
        block(part, [0, 0, 0], [0.16, 1.25, 0.14])
        block(part, [0, 0.8, 0], [0.66, 0.16, 0.14])
      } else {
        block(part, [0, 0, 0], [0.66, 0.75, 0.14])
        // Half an ellipse on top of the slab: 0.33 to either side, which is half the slab's width,
        // and 0.24 high. Step 0 is one edge and step 12 the other.
        const arch = (step: number, depth: number): Vector => {
          const angle = (step / 12) * Math.PI
          return [Math.cos(angle) * 0.33, 0.75 + Math.sin(angle) * 0.24, depth]
        }
        for (let step = 0; step < 12; step++) {
          face(part, [0, 0.75, 0.07], arch(step, 0.07), arch(step + 1, 0.07))
          face(part, arch(step, 0.07), arch(step + 1, 0.07), arch(step + 1, -0.07), arch(step, -0.07))
        }
      }
      mesh.add(part, { at: [x, 0, z], turn: (random() - 0.5) * 0.3, lean: (random() - 0.5) * 0.1 })
    }
    return { mesh, reach: 3, height: 1.25 }
  },
  fountain: (_idea, colour = light('#b5aa98')) => {
    const mesh = new Mesh().paint(colour, stone)
    // The outline climbs the outside, crosses the rim and comes back to a floor at 0.7 of the
    // height. The large bowl has its floor at 0.42 and its rim at 0.6, so the water at 0.5 lies
    // between them.
    const bowl = (y: number, radius: number, high: number) =>
      lathe(
        mesh,
        [0, y, 0],
        [
          [radius * 0.8, 0],
          [radius, high],
          [radius * 0.93, high],
          [radius * 0.9, high * 0.7],
          [0, high * 0.7],
        ],
        36,
      )
    bowl(0, 1.7, 0.6)
    cylinder(mesh, [0, 0.4, 0], 0.17, 1.2, 18)
    bowl(1.45, 0.75, 0.24)
    cylinder(mesh, [0, 1.6, 0], 0.08, 0.5, 12)
    mesh.paint(light('#cfe4ec'), { gloss: 0.9, translucent: 0.9 })
    ball(mesh, [0, 0.5, 0], [1.53, 0.02, 1.53], 30)
    for (let jet = 0; jet < 26; jet++) {
      const angle = (jet / 26) * 6.283
      const path = Array.from({ length: 9 }, (_, step): Vector => {
        const out = step / 8
        // A jet leaves the top of the upper pillar at 2.1 and falls to 0.55 at a distance of 1,
        // just above the water.
        return [Math.cos(angle) * out, 2.1 + out * 1.3 - out * out * 2.85, Math.sin(angle) * out]
      })
      tube(mesh, path, 0.009, 6)
    }
    return { mesh, reach: 1.8, height: 2.4 }
  },
} satisfies Record<string, Build>
