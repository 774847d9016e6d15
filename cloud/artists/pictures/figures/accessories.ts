/*
 * Builds what a figure can wear over its clothes or on its face, as solids added to an existing
 * mesh. Each function gathers simple forms in a Clay of its own, joins and carves them there, and
 * hands the result to the mesh with `into` as its last step, so a form added after that would not
 * appear. The apron is the one piece that also reads another Clay, that of the clothes, to follow
 * their surface.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { dimmed, light } from '../colour'
import { brick, Clay, limb, rippled, turned } from '../render/clay'
import type { Colour, Mesh, Surface } from '../render/mesh'

export const cloth: Surface = { pattern: 'cloth', gloss: 0.08 }

export function addScarf(mesh: Mesh, colour: Colour, step: number): void {
  const scarf = new Clay()
  const sides = 16
  for (const [radius, height, thick] of [
    [0.094, 1.372, 0.036],
    [0.084, 1.412, 0.031],
  ] as const) {
    // Holds one point more than there are sides, since the last must fall on the first to close
    // the ring. At a quarter turn z is largest and the height 0.018 lower, so the wider roll dips
    // from 1.372 to 1.354 at the front.
    const roll = Array.from({ length: sides + 1 }, (_, index): Vector => {
      const angle = (index / sides) * Math.PI * 2
      return [Math.cos(angle) * radius, height - Math.sin(angle) * 0.018, Math.sin(angle) * radius + 0.004]
    })
    for (let index = 1; index < roll.length; index++) {
      const piece = limb(roll[index - 1]!, roll[index]!, thick)
      scarf.add(
        rippled(piece, (x, y, z) => 0.0032 * Math.sin(Math.atan2(z, x) * 15 + y * 90), 0.004),
        colour,
        0.008,
      )
    }
  }
  const end = brick([0.062, 1.25, 0.128], [0.07, 0.24, 0.026], 0.012, 0.2)
  scarf.add(
    rippled(end, (x) => 0.002 * Math.sin(x * 330), 0.003),
    colour,
    0.02,
  )
  scarf.into(mesh, step, cloth)
}

export function addCape(mesh: Mesh, colour: Colour, wide: number): void {
  const cape = new Clay()
  const fall = turned(
    [0, 0, -0.05],
    [
      [wide * 2.1, 0.2],
      [wide * 1.7, 0.8],
      [wide * 1.28, 1.3],
      [0.09, 1.405],
    ],
    0.62,
  )
  // The folds deepen towards the hem: 0.014 * (1.4 - 0.2) makes 0.0168 there, and almost nothing
  // at the neck. The last argument stays above that greatest depth, as with the other ripples
  // here.
  cape.add(
    rippled(fall, (x, y, z) => 0.014 * Math.sin(Math.atan2(z, x) * 12) * (1.4 - y), 0.02),
    colour,
  )
  // Opens the front: the carved form stands 0.15 further forward than the cape, so the back is
  // what remains.
  cape.carve(
    turned(
      [0, 0, 0.1],
      [
        [wide * 2.4, 0],
        [wide * 1.62, 1.2],
        [0.075, 1.45],
      ],
      0.85,
    ),
    0.02,
    colour,
  )
  cape.into(mesh, 0.013, cloth)
}

export function addTie(mesh: Mesh, colour: Colour, wide: number): void {
  const tie = new Clay()
  const chest = wide * 0.69 + 0.006
  tie.add(limb([0, 1.392, 0.072], [0, 1.36, 0.098], 0.024, 0.018), colour, 0.004)
  tie.add(limb([0, 1.355, 0.1], [0, 1.2, chest], 0.016, 0.024), colour, 0.006)
  // Starts at the point and thickness where the piece above ends, so the two join without a step.
  tie.add(limb([0, 1.2, chest], [0, 1.03, chest - 0.012], 0.024, 0.027), colour, 0.006)
  tie.into(mesh, 0.006, cloth)
}

/** Lies on the front of the clothes. Below a short garment, whose hem is at that height, it hangs free. */
export function addApron(mesh: Mesh, colour: Colour, clothes: Clay, wide: number, hem: number): void {
  const apron = new Clay()
  const front = (x: number, [low, high]: [number, number], width: number) =>
    brick([x, (low + high) / 2, 0.4], [width, high - low, 0.8], 0.006)
  const knees = 0.48
  if (hem > knees) {
    const fall = (radius: number) =>
      turned(
        [0, 0, 0],
        [
          [radius, knees],
          [radius, hem + 0.04],
        ],
        0.74,
      )
    apron.add(fall(wide + 0.03), colour, 0.01).carve(fall(wide + 0.012), 0.004, colour)
    // Takes away whatever lies behind z = 0.03, which is -0.47 plus half the depth of 1, so the
    // hanging part covers only the front.
    apron.carve(brick([0, 0.6, -0.47], [2, 2, 1], 0.01), 0.004, colour)
  }
  apron.add(clothes.layer(0.013, front(0, [knees, 1.01], wide * 1.75)), colour, 0.012)
  apron.add(clothes.layer(0.013, front(0, [0.99, 1.265], 0.2)), colour, 0.008)
  for (const side of [-1, 1])
    apron.add(clothes.layer(0.012, front(side * 0.085, [1.25, 1.42], 0.022)), colour, 0.004)
  // Runs right round the body, and at 0.018 stands out from the 0.013 of the cloth it crosses.
  apron.add(clothes.layer(0.018, brick([0, 1.003, 0], [1, 0.028, 1], 0.004)), dimmed(colour, 0.8), 0.003)
  apron.into(mesh, 0.008, cloth)
}

/**
 * Heights lie around 0 here, not around 1.4 as for the scarf, so the mesh has to be one in the
 * head's own coordinates.
 */
export function addGlasses(mesh: Mesh): void {
  const frame = new Clay()
  for (const side of [-1, 1]) {
    const ring = Array.from({ length: 15 }, (_, index): Vector => {
      const angle = (index / 14) * Math.PI * 2
      return [side * 0.036 + Math.cos(angle) * 0.026, 0.008 + Math.sin(angle) * 0.022, 0.121]
    })
    for (let index = 1; index < ring.length; index++)
      frame.add(limb(ring[index - 1]!, ring[index]!, 0.0024), light('#2a211b'), 0.001)
    frame.add(
      limb([side * 0.062, 0.012, 0.118], [side * 0.097, 0.012, 0.01], 0.0022),
      light('#2a211b'),
      0.001,
    )
  }
  frame.add(limb([-0.012, 0.012, 0.124], [0.012, 0.012, 0.124], 0.0024), light('#2a211b'), 0.001)
  frame.into(mesh, 0.0026, { gloss: 0.7 })
}
