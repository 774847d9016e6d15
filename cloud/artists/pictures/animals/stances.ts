/*
 * Turns an animal's proportions into the points that its body is built around, for each of three
 * stances. `jointsOf` picks the stance, and every length is a multiple of a measure in the Build,
 * so one set of formulas serves small and large animals. Sitting and lying share the tail that
 * lies around the body, while standing has its own for each kind of tail. In all stances the foot
 * joints are at `legs * 0.9`, slightly above zero.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import type { Build } from './builds'

export type Stance = 'stands' | 'sits' | 'lies'

export interface Leg {
  from: Vector
  middle: Vector
  to: Vector
  /** Thickness where it leaves the trunk. */
  thick: number
}

/** Where the joints of a four-legged animal are. It looks along the z axis. */
export interface Joints {
  hips: Vector
  chest: Vector
  /** Where the head sits. */
  top: Vector
  legs: Leg[]
  /**
   * From the root to the tip: two points for a short tail, three for the others.
   */
  tail: Vector[]
}

/**
 * `asleep` matters only for an animal that lies; the other stances ignore it.
 */
export function jointsOf(stance: Stance, build: Build, asleep: boolean): Joints {
  if (stance === 'sits') return sitting(build)
  return stance === 'lies' ? lying(build, asleep) : standing(build)
}

function standing({ high, long, thick, legs, neck, proud, tail, raisesTail }: Build): Joints {
  // With a height of 1 and a thickness of 0.2, the trunk's line runs at 0.83.
  const trunk = high - thick * 0.85
  const [front, back] = [long * 0.42, -long * 0.42]
  // All kinds are worked out and one is taken at the end. The Record makes the compiler ask for an
  // entry when a new kind of tail is added. `raisesTail` changes only the tip of the thin one.
  const tails: Record<Build['tail'], Vector[]> = {
    thin: [
      [0, trunk + thick * 0.5, back - thick * 0.8],
      [thick, trunk + thick * 0.3, back - long * 0.55],
      [thick * 1.8, trunk + high * (raisesTail ? 1 : 0.35), back - long * 0.7],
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
  // For the head, `proud` trades reach for height: at 1 the neck adds its full length upwards and
  // half of it ahead, at 0 nothing upwards and 1.05 of it ahead.
  return {
    hips: [0, trunk, back],
    chest: [0, trunk + thick * 0.12, front],
    top: [0, trunk + thick * 0.5 + neck * proud, front + thick * 0.55 + neck * (1.05 - proud * 0.55)],
    legs: [-1, 1].flatMap((side) => {
      const x = side * thick * 0.6
      // A stride: on one side the front foot is ahead and the back foot behind, on the other the
      // reverse. With `legs` at 0.05, the front feet are 0.075 before and behind `front`.
      return [
        {
          from: [x, trunk, front - thick * 0.1],
          middle: [x, trunk * 0.45, front + legs * side * 0.6],
          to: [x, legs * 0.9, front + legs * side * 1.5],
          thick: thick * 0.45,
        },
        {
          from: [x, trunk, back],
          middle: [x, trunk * 0.5, back - legs * 1.6],
          to: [x, legs * 0.9, back - legs * side * 0.8],
          thick: thick * 0.6,
        },
      ] satisfies Leg[]
    }),
    tail: tails[tail],
  }
}

/** A tail that lies around the body. */
const laidTail = ({ long, thick, legs, tail }: Build, back: number): Vector[] => {
  // A bushy tail needs its middle line higher than a thin one to lie on the ground rather than in
  // it.
  const low = tail === 'bushy' ? thick * 0.6 : legs * 0.7
  // A short tail stays in the middle. The others swing to the side of positive x, at 1.5 to 1.9
  // times the thickness, and so pass outside the hind feet, which are at 1.15 at most.
  return tail === 'short'
    ? [
        [0, thick * 0.9, back - thick * 0.7],
        [0, thick * 1.1, back - thick],
      ]
    : [
        [0, thick * 0.5, back - thick * 0.7],
        [thick * 1.5, low, back - thick * 0.5],
        [thick * 1.9, low, back + long * 0.32],
      ]
}

function sitting(build: Build): Joints {
  const { high, long, thick, legs, neck } = build
  const [front, back] = [long * 0.2, -long * 0.28]
  // Far above the hips for a tall animal, since the hips depend on the thickness alone: this is
  // what tilts the back.
  const chest = high - thick * 0.7
  return {
    hips: [0, thick * 1.02, back],
    chest: [0, chest, front],
    top: [0, chest + thick * 0.75 + neck * 0.75, front + thick * 0.35 + neck * 0.4],
    legs: [-1, 1].flatMap((side) => {
      const x = side * thick
      return [
        {
          from: [x * 0.55, chest, front + thick * 0.2],
          middle: [x * 0.55, chest * 0.5, front + thick * 0.45],
          to: [x * 0.55, legs * 0.9, front + thick * 0.5],
          thick: thick * 0.45,
        },
        {
          from: [x * 0.8, thick * 0.85, back + thick * 0.2],
          middle: [x * 1.05, thick * 0.7, back + thick * 0.9],
          to: [x * 1.1, legs * 0.9, back + thick * 1.3],
          thick: thick * 0.72,
        },
      ] satisfies Leg[]
    }),
    tail: laidTail(build, back),
  }
}

function lying(build: Build, asleep: boolean): Joints {
  const { long, thick, legs, neck, proud, head } = build
  const [front, back] = [long * 0.4, -long * 0.4]
  // Where the head is when awake. Asleep, it lies 0.4 of a head further on and just above the
  // ground, whatever the neck's length. Awake, the neck rises by at least half its length, even
  // with a low `proud`.
  const ahead = front + thick * 0.7 + neck * 0.8
  return {
    hips: [0, thick * 0.9, back],
    chest: [0, thick * 0.9, front],
    top: asleep
      ? [0, head * 1.05, ahead + head * 0.4]
      : [0, thick * 1.3 + neck * Math.max(0.5, proud), ahead],
    legs: [-1, 1].flatMap((side) => {
      const x = side * thick
      return [
        {
          from: [x * 0.6, thick * 0.7, front],
          middle: [x * 0.75, legs * 1.3, front + thick * 0.3],
          to: [x * 0.75, legs * 0.9, front + thick * 0.9 + long * 0.12],
          thick: thick * 0.5,
        },
        {
          from: [x * 0.7, thick * 0.75, back],
          middle: [x * 1.05, thick * 0.55, back + thick * 0.9],
          to: [x * 1.15, legs * 0.9, back + thick * 1.4],
          thick: thick * 0.68,
        },
      ] satisfies Leg[]
    }),
    tail: laidTail(build, back),
  }
}
