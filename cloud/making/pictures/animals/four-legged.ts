/*
 * Models a four-legged animal from a table of proportions. `fourLegged` shapes trunk, legs, neck
 * and tail in one clay, turns that into a mesh, and then adds a horse's mane and the head from
 * `furryHead`. Almost every measure is a multiple of a few numbers in `Build`, so one routine
 * draws a mouse as well as an elephant. The neck's upper end, `top`, ties the parts together:
 * head, mane, eye level and total height depend on it.
 */
import { dimmed, light, mixed } from '../colour'
import type { Figure } from '../figures/person'
import { Clay, egg, limb } from '../render/clay'
import { type Colour, Mesh } from '../render/mesh'
import type { Vector } from '../render/vector'
import type { Animal } from '../words/subjects'
import { fur } from './eyes'
import { furryHead, type Head } from './heads'

/** A four-legged animal, in metres. */
export interface Build extends Head {
  /** Shoulder height, length of the trunk and its thickness. */
  high: number
  long: number
  thick: number
  /**
   * Leg thickness, which also scales the paws and how far the feet stand apart along the body.
   */
  legs: number
  /**
   * Length of the neck; `proud` divides it between rising and reaching forward.
   */
  neck: number
  /** How steeply the neck rises, from 0 to 1. */
  proud: number
  tail: 'thin' | 'bushy' | 'short' | 'hair'
  /**
   * The usual coat, used when the caller passes no colour.
   */
  colour: string
  /**
   * The usual light colour, also used for the tip of a bushy tail. A coat passed by the caller
   * replaces it with a mixture.
   */
  belly: string
}

/**
 * Partial, because not each animal has four legs: a lookup can give undefined, which the caller
 * has to handle first.
 */
export const builds: Partial<Record<Animal, Build>> = {
  cat: {
    high: 0.29,
    long: 0.34,
    thick: 0.064,
    legs: 0.021,
    neck: 0.06,
    proud: 0.9,
    head: 0.062,
    muzzle: 0.24,
    ears: 'pointed',
    tail: 'thin',
    colour: '#8a6a4a',
    belly: '#e9dcc8',
  },
  dog: {
    high: 0.46,
    long: 0.52,
    thick: 0.12,
    legs: 0.04,
    neck: 0.13,
    proud: 0.85,
    head: 0.085,
    muzzle: 0.85,
    ears: 'floppy',
    tail: 'thin',
    colour: '#b07c46',
    belly: '#ecdfc8',
  },
  fox: {
    high: 0.34,
    long: 0.46,
    thick: 0.082,
    legs: 0.025,
    neck: 0.08,
    proud: 0.75,
    head: 0.066,
    muzzle: 0.85,
    ears: 'pointed',
    tail: 'bushy',
    colour: '#c4602a',
    belly: '#f0e4d2',
  },
  wolf: {
    high: 0.62,
    long: 0.74,
    thick: 0.155,
    legs: 0.046,
    neck: 0.16,
    proud: 0.5,
    head: 0.1,
    muzzle: 0.95,
    ears: 'pointed',
    tail: 'bushy',
    colour: '#77767a',
    belly: '#cfcac2',
  },
  bear: {
    high: 0.92,
    long: 1.1,
    thick: 0.34,
    legs: 0.12,
    neck: 0.2,
    proud: 0.35,
    head: 0.19,
    muzzle: 0.6,
    ears: 'round',
    tail: 'short',
    colour: '#5f4129',
    belly: '#7d5a3c',
  },
  rabbit: {
    high: 0.17,
    long: 0.22,
    thick: 0.078,
    legs: 0.026,
    neck: 0.035,
    proud: 0.9,
    head: 0.048,
    muzzle: 0.3,
    ears: 'long',
    tail: 'short',
    colour: '#a08a70',
    belly: '#efe7da',
  },
  deer: {
    high: 1,
    long: 0.95,
    thick: 0.19,
    legs: 0.042,
    neck: 0.42,
    proud: 1,
    head: 0.1,
    muzzle: 0.95,
    ears: 'long',
    tail: 'short',
    colour: '#9a6a40',
    belly: '#e2d0b4',
  },
  horse: {
    high: 1.45,
    long: 1.35,
    thick: 0.3,
    legs: 0.07,
    neck: 0.66,
    proud: 0.95,
    head: 0.155,
    muzzle: 1.35,
    ears: 'pointed',
    tail: 'hair',
    colour: '#6f432a',
    belly: '#7d4f33',
  },
  lion: {
    high: 0.9,
    long: 1.15,
    thick: 0.235,
    legs: 0.078,
    neck: 0.2,
    proud: 0.6,
    head: 0.165,
    muzzle: 0.5,
    ears: 'round',
    tail: 'thin',
    colour: '#c8924e',
    belly: '#e8cfa2',
  },
  mouse: {
    high: 0.06,
    long: 0.085,
    thick: 0.028,
    legs: 0.007,
    neck: 0.01,
    proud: 0.5,
    head: 0.0215,
    muzzle: 0.75,
    ears: 'round',
    tail: 'thin',
    colour: '#8d8078',
    belly: '#ded5cc',
  },
  elephant: {
    high: 2.3,
    long: 2.1,
    thick: 0.72,
    legs: 0.24,
    neck: 0.3,
    proud: 0.45,
    head: 0.43,
    muzzle: 0.3,
    ears: 'huge',
    tail: 'thin',
    colour: '#8a8784',
    belly: '#98948f',
  },
}

/** Stands on the ground, turned a little aside. */
export function fourLegged(kind: Animal, build: Build, own?: Colour): Figure {
  const { high, long, thick, legs, neck, proud, tail } = build
  const coat = own ?? light(build.colour)
  // A requested coat gets a belly mixed from itself and a light cream tone, so that the usual
  // belly doesn't clash with it.
  const pale = own ? mixed(own, [0.85, 0.8, 0.72], 0.55) : light(build.belly)
  const mesh = new Mesh()
  const clay = new Clay()
  // The middle of the trunk, somewhat below the shoulder. For the cat this is 0.29 - 0.064 * 0.85
  // = 0.2356.
  const trunk = high - thick * 0.85
  const [front, back] = [long * 0.42, -long * 0.42]
  clay.add(limb([0, trunk, back], [0, trunk + thick * 0.12, front], thick * 0.96, thick), coat, thick * 0.5)
  clay.add(
    egg([0, trunk - thick * 0.2, 0], [thick * 0.86, thick * 0.9, long * 0.4]),
    mixed(coat, pale, 0.5),
    thick * 0.6,
  )
  // `side` mirrors the legs and also shifts the feet: where the front foot is set forward, the
  // hind foot is set back, and the reverse on the other side, so the animal seems to stand in
  // mid-step.
  for (const side of [-1, 1]) {
    // The lower legs and paws of a fox stay nearly black, even with a requested coat.
    const dark = kind === 'fox' ? light('#2c1f1a') : dimmed(coat, 0.72)
    const x = side * thick * 0.6
    clay.add(
      limb(
        [x, trunk, front - thick * 0.1],
        [x, trunk * 0.45, front + legs * side * 0.6],
        thick * 0.45,
        legs * 1.05,
      ),
      coat,
      thick * 0.4,
    )
    // Starts where the upper leg ended. The joint's coordinates are written twice and have to
    // change together, or the leg comes apart.
    clay.add(
      limb(
        [x, trunk * 0.45, front + legs * side * 0.6],
        [x, legs * 0.9, front + legs * side * 1.5],
        legs * 1.05,
        legs * 0.9,
      ),
      dark,
      legs,
    )
    clay.add(
      limb([x, trunk, back], [x, trunk * 0.5, back - legs * 1.6], thick * 0.6, legs * 1.15),
      coat,
      thick * 0.4,
    )
    clay.add(
      limb(
        [x, trunk * 0.5, back - legs * 1.6],
        [x, legs * 0.9, back - legs * side * 0.8],
        legs * 1.1,
        legs * 0.9,
      ),
      dark,
      legs,
    )
    // These are the z positions where the lower legs end, moved forward by 0.6 leg thicknesses for
    // the paws. They must follow a change to the legs above.
    for (const z of [front + legs * side * 1.5 + legs * 0.6, back - legs * side * 0.8 + legs * 0.6]) {
      clay.add(egg([x, legs * 0.75, z], [legs * 1.15, legs * 0.8, legs * 1.5]), dark, legs * 0.6)
    }
  }
  // A proud neck gains height and loses reach. The deer, with `proud` 1, gets 0.42 up and 0.21
  // forward from its neck; the wolf, with 0.5, gets 0.08 up and 0.124 forward.
  const top: Vector = [
    0,
    trunk + thick * 0.5 + neck * proud,
    front + thick * 0.55 + neck * (1.05 - proud * 0.55),
  ]
  clay.add(limb([0, trunk + thick * 0.25, front], top, thick * 0.78, build.head * 0.74), coat, thick * 0.45)
  // Points from the root of the tail to its tip. The loop below makes one limb between neighbours,
  // so a curve needs at least two points.
  const ends: Record<Build['tail'], Vector[]> = {
    thin: [
      [0, trunk + thick * 0.5, back - thick * 0.8],
      [thick, trunk + thick * 0.3, back - long * 0.55],
      [thick * 1.8, trunk + high * (kind === 'cat' ? 1 : 0.35), back - long * 0.7],
    ],
    bushy: [
      [0, trunk + thick * 0.4, back - thick * 0.8],
      [thick * 0.9, trunk - thick * 0.4, back - long * 0.45],
      [thick * 1.6, trunk * 0.7, back - long * 0.8],
    ],
    short: [
      [0, trunk + thick * 0.4, back - thick * 0.85],
      [0, trunk + thick * 0.5, back - thick * 1.25],
    ],
    hair: [
      [0, trunk + thick * 0.6, back - thick * 0.9],
      [0, trunk * 0.75, back - thick * 1.7],
      [0, trunk * 0.3, back - thick * 1.7],
    ],
  }
  const curve = ends[tail]
  const width = { thin: legs * 0.55, bushy: thick * 0.62, short: thick * 0.3, hair: thick * 0.28 }[tail]
  // A bushy tail starts at half its width and swells along the first piece; its second piece has
  // the pale colour. The other tails keep the coat to the end.
  for (let index = 1; index < curve.length; index++) {
    clay.add(
      limb(
        curve[index - 1]!,
        curve[index]!,
        width * (tail === 'bushy' && index === 1 ? 0.5 : 1),
        width * 0.8,
      ),
      tail === 'bushy' && index === 2 ? pale : coat,
      width,
    )
  }
  // The step follows the larger of height and length, so detail stays in proportion: 0.34 / 85 =
  // 0.004 for the cat, about 0.027 for the elephant.
  clay.into(mesh, Math.max(high, long) / 85, fur)
  if (kind === 'horse') {
    const mane = new Clay()
    // Nine locks run from the withers (share 0) to just above the top of the neck (share 1), each
    // hanging to one side.
    for (let lock = 0; lock < 9; lock++) {
      const share = lock / 8
      const y = trunk + thick * 0.7 + (top[1] - trunk - thick * 0.35) * share
      const z = front - thick * 0.45 + (top[2] - front - thick * 0.1) * share
      mane.add(
        limb([0, y, z], [thick * 0.42, y - thick * 0.55, z + thick * 0.06], thick * 0.15, thick * 0.06),
        light('#2b1a12'),
        0.03,
      )
    }
    mane.into(mesh, 0.018, { gloss: 0.25 })
  }
  // The head turns back against the body. Together with the 0.78 below, it ends 0.36 radians aside
  // while the body stands at 0.78.
  mesh.add(furryHead(kind, build, coat, pale), { at: top, turn: -0.42 })
  const whole = new Mesh().add(mesh, { turn: 0.78 })
  const height = top[1] + build.head * 1.6
  return { mesh: whole, eyes: top[1], height, hand: [0, high * 1.1, 0] }
}
