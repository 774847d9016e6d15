/*
 * Makes a sword, a shield and a staff, each standing upright on its lower end. Blade faces are
 * placed corner by corner, the shield is carved from clay, and the staff is a set of tapered
 * tubes. The colour argument covers the main material, while fittings, grip and orb have colours
 * of their own.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { light } from '../colour'
import { brick, Clay, egg } from '../render/clay'
import { Mesh } from '../render/mesh'
import { ball, box, cylinder, face, tube } from '../render/shapes'
import { brass, dull, gold, iron, type Make } from './materials'

/** What heroes carry. */
export const weapons = {
  sword: (colour = light('#c3c9d0')) => {
    const mesh = new Mesh().paint(colour, { gloss: 0.85, metal: true })
    const [wide, thick] = [0.027, 0.007]
    // Each pass builds one side of the blade around a ridge 0.007 from the middle. Both sides
    // share the edges at z 0, so they close into a flat diamond section.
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
    // The grip runs from 0.03 to 0.18, so it ends inside the guard, which starts at 0.175.
    cylinder(mesh, [0, 0.03, 0], 0.014, 0.15, 12)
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
} satisfies Record<string, Make>
