/*
 * Models the heads of all four-legged animals from one plan: skull, muzzle, cheeks and ears, with
 * additions for single kinds. What is furry melts together in one clay and enters the mesh first.
 * Mane and antlers have clays of their own, nose and eyes are painted balls. Lengths are multiples
 * of the head's size, and x is multiplied by the side to mirror a part.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { dimmed, light, mixed } from '../colour'
import { Clay, egg, limb, rippled, type Form } from '../render/clay'
import { type Colour, Mesh } from '../render/mesh'
import { ball } from '../render/shapes'
import type { Animal } from '../words/subjects'
import type { Build } from './builds'
import { closedEye, eye, fur } from './eyes'

interface Fur {
  coat: Colour
  pale: Colour
  asleep: boolean
}

/** A head at the origin that looks along the z axis. */
export function furryHead(kind: Animal, build: Build, { coat, pale, asleep }: Fur): Mesh {
  const { head: size, muzzle, ears } = build
  const mesh = new Mesh()
  const clay = new Clay()
  // A longer muzzle moves the nose forward and a little down: at a muzzle of 1 it lies 1.85 sizes
  // ahead and 0.37 below the middle.
  const nose: Vector = [0, -size * (0.25 + muzzle * 0.12), size * (0.85 + muzzle)]
  clay.add(egg([0, 0, 0], [size * (muzzle > 1 ? 0.72 : 1), size * 0.95, size]), coat)
  clay.add(
    limb([0, -size * 0.25, size * 0.45], nose, size * 0.52, size * (muzzle > 1 ? 0.36 : 0.27)),
    kind === 'bear' || kind === 'horse' ? mixed(coat, pale, 0.35) : pale,
    size * 0.5,
  )
  // The bridge of the nose, in the colour of the coat on top of the muzzle. It stops 0.15 sizes
  // short of the nose.
  clay.add(
    limb(
      [0, size * 0.2, size * 0.5],
      [0, nose[1] + size * 0.2, nose[2] - size * 0.15],
      size * 0.36,
      size * 0.18,
    ),
    coat,
    size * 0.3,
  )
  for (const side of [-1, 1]) {
    if (kind !== 'horse' && kind !== 'deer')
      clay.add(
        egg([side * size * 0.55, -size * 0.35, size * 0.25], size * 0.5),
        kind === 'fox' || kind === 'cat' ? pale : coat,
        size * 0.4,
      )
    // Every form is made, but only the one that the build names is added. The type demands a form
    // for each kind of ears. Long ones stand up, except on a deer, where they point aside.
    const shape: Record<Build['ears'], Form> = {
      pointed: limb(
        [side * size * 0.58, size * 0.6, -size * 0.1],
        [side * size * 0.86, size * 1.55, -size * 0.12],
        size * 0.34,
        size * 0.06,
      ),
      round: egg([side * size * 0.78, size * 0.78, -size * 0.1], [size * 0.36, size * 0.36, size * 0.16]),
      long: limb(
        [side * size * 0.42, size * 0.7, -size * 0.15],
        [side * size * (kind === 'deer' ? 1.5 : 0.62), size * (kind === 'deer' ? 1.4 : 2.6), -size * 0.3],
        size * 0.2,
        size * 0.17,
      ),
      floppy: limb(
        [side * size * 0.82, size * 0.5, -size * 0.05],
        [side * size * 1.12, -size * 0.6, size * 0.12],
        size * 0.22,
        size * 0.28,
      ),
      huge: egg([side * size * 1.35, size * 0.05, -size * 0.25], [size * 0.85, size * 1.05, size * 0.13]),
    }
    clay.add(shape[ears], coat, size * 0.2)
  }
  // Hardly any blending here, so the pale face keeps a clear edge against the coat.
  if (kind === 'monkey')
    clay.add(egg([0, -size * 0.02, size * 0.56], [size * 0.74, size * 0.7, size * 0.56]), pale, size * 0.05)
  if (kind === 'raccoon') {
    for (const side of [-1, 1])
      clay.add(
        egg([side * size * 0.52, size * 0.12, size * 0.6], [size * 0.36, size * 0.24, size * 0.32]),
        dimmed(coat, 0.12),
        size * 0.03,
      )
  }
  if (kind === 'elephant') {
    const trunk: Vector[] = [
      [0, -size * 0.2, size * 0.8],
      [0, -size * 1.1, size * 1.25],
      [0, -size * 2.3, size * 1.15],
      [0, -size * 2.9, size * 1.5],
    ]
    // Each piece starts about as thick as the last one ended: 0.38 to 0.31, then 0.30 to 0.24,
    // then 0.22 to 0.17.
    for (let index = 1; index < trunk.length; index++)
      clay.add(
        limb(trunk[index - 1]!, trunk[index]!, size * (0.46 - index * 0.08), size * (0.38 - index * 0.07)),
        coat,
        size * 0.25,
      )
  }
  clay.into(mesh, size * 0.062, fur)
  if (kind === 'lion') {
    // The mane needs its own clay, because the carving below would otherwise take the face away
    // too.
    const mane = new Clay()
    // The ripple makes 24 locks around the head. A whole number is needed, or a seam would show
    // where the angle jumps from half a turn to minus half a turn.
    mane.add(
      rippled(
        egg([0, -size * 0.1, -size * 0.5], [size * 1.75, size * 1.8, size * 0.95]),
        (x, y) => size * 0.09 * Math.sin(Math.atan2(y, x) * 24),
        size * 0.1,
      ),
      light('#7a4522'),
    )
    mane.carve(egg([0, 0, size * 0.9], [size * 1.12, size * 1.12, size * 1.3]), size * 0.2, light('#8a5228'))
    mane.into(mesh, size * 0.09, fur)
  }
  // An elephant has its trunk in this place.
  if (kind !== 'elephant') {
    mesh.paint([0.012, 0.01, 0.012], { gloss: 0.7, sheltered: true })
    ball(mesh, [0, nose[1] + size * 0.14, nose[2] + size * 0.2], [size * 0.16, size * 0.115, size * 0.1], 14)
  }
  const iris = light(
    { cat: '#b7c24a', wolf: '#e0b34a', fox: '#b87a2a', lion: '#d9a23c' }[kind as string] ?? '#3a2415',
  )
  // Horses and deer with a long muzzle have eyes at the sides of the head. The checks for more
  // than 0.6 below tell these from the others and set the eyes further back, at 0.52 instead of
  // 0.83.
  const apart = muzzle > 0.9 && (kind === 'horse' || kind === 'deer') ? 0.66 : 0.47
  for (const side of [-1, 1]) {
    if (asleep) {
      closedEye(mesh, [side * size * apart, size * 0.16, size * (apart > 0.6 ? 0.6 : 0.98)], size * 0.2)
      continue
    }
    eye(
      mesh,
      [side * size * apart, size * 0.2, size * (apart > 0.6 ? 0.52 : 0.83)],
      size * (kind === 'cat' ? 0.215 : kind === 'elephant' ? 0.09 : 0.165),
      iris,
    )
  }
  if (kind === 'deer') {
    const horn = new Clay()
    const bone = light('#b8a078')
    for (const side of [-1, 1]) {
      const beam: Vector[] = [
        [side * size * 0.35, size * 0.85, 0],
        [side * size * 1.5, size * 2.6, -size * 0.7],
        [side * size * 2, size * 4.4, size * 0.1],
        [side * size * 1.5, size * 5.6, size * 0.9],
      ]
      for (let index = 1; index < beam.length; index++)
        horn.add(limb(beam[index - 1]!, beam[index]!, size * 0.14, size * 0.1), bone, size * 0.05)
      // Each tine names the point of the beam where it starts, then how far it goes up and
      // outwards. A negative last number points inwards: the second goes from 2 sizes aside to
      // 1.55, and from 4.4 up to 5.3.
      for (const [from, up, out] of [
        [1, 1.1, 1.2],
        [2, 0.9, -0.9],
        [2, 1.2, 1],
      ] as const) {
        const [x, y, z] = beam[from]!
        horn.add(
          limb(
            [x, y, z],
            [x + side * out * size * 0.5, y + up * size, z + size * 0.8],
            size * 0.1,
            size * 0.03,
          ),
          bone,
          size * 0.05,
        )
      }
    }
    // Bone has a surface other than fur, so it can't join the clay of the head.
    horn.into(mesh, size * 0.06, { gloss: 0.2 })
  }
  return mesh
}
