/*
 * Gives the places of the joints for a pose and a gesture, in the measures of a standing grown
 * person whose feet are near y = 0. Scaling and the lowering of a sitting body happen in `person`,
 * so the hip stays at 0.86 in every pose. A `side` of -1 is the figure's right and 1 its left.
 */
import type { Vector } from '@/frontend/lib/space/vector'

/** On a seat, on the ground or on an animal's back. */
export type Pose = 'stands' | 'walks' | 'sits' | 'rests' | 'rides'

/** Where the right hand is. */
export type Gesture = 'down' | 'holds' | 'shows' | 'plays' | 'spreads' | 'raises' | 'hip'

interface Leg {
  hip: Vector
  knee: Vector
  foot: Vector
}

export function legOf(pose: Pose, side: number): Leg {
  // When walking, the leg of side 1 goes ahead and the other stays behind: the feet stand at z =
  // 0.16 and -0.18.
  const forth = pose === 'walks' ? side * 0.17 : 0
  const [knee, foot] = {
    stands: [
      [0.092, 0.47, 0.02],
      [0.098, 0.1, -0.01],
    ] as const,
    walks: [
      [0.092, 0.47, 0.02 + forth * 0.5],
      [0.098, 0.1, forth - 0.01],
    ] as const,
    sits: [
      [0.105, 0.84, 0.42],
      [0.1, 0.5, 0.44],
    ] as const,
    rests: [
      [0.13, 1.04, 0.37],
      [0.13, 0.8, 0.66],
    ] as const,
    rides: [
      [0.34, 0.68, 0.18],
      [0.37, 0.3, 0.08],
    ] as const,
  }[pose]
  return {
    hip: [side * 0.085, 0.86, 0],
    knee: [side * knee[0], knee[1], knee[2]],
    foot: [side * foot[0], foot[1], foot[2]],
  }
}

interface Arm {
  shoulder: Vector
  elbow: Vector
  wrist: Vector
}

/** The right arm first: it stands at the viewer's left. */
export function armsOf({ gesture, pose }: { gesture: Gesture; pose: Pose }, wide: number): [Arm, Arm] {
  const swing = pose === 'walks' ? 0.14 : 0
  const hanging = (side: number): Arm => ({
    shoulder: [side * wide, 1.295, -0.005],
    elbow: [side * (wide + 0.05), 1.05, -0.02 + side * swing * 0.5],
    wrist: [side * (wide + 0.062), 0.83, 0.045 + side * swing],
  })
  // Each call makes a fresh arm, which the steps below may change in place.
  const right = hanging(-1)
  const left = hanging(1)
  // The pose comes first and the gesture after it, so a sitting figure that holds something keeps
  // its left hand on the knee while the right one is moved.
  if (pose !== 'stands' && pose !== 'walks') {
    // The hands lie on the knees.
    for (const [side, arm] of [
      [-1, right],
      [1, left],
    ] as const) {
      arm.elbow = [side * (wide + 0.07), 1.06, 0.04]
      arm.wrist = [side * 0.12, 0.98 + (pose === 'rests' ? 0.1 : 0), 0.27]
    }
  }
  // 'down' has no branch and leaves the arms as the pose put them. The left arm moves just for
  // 'plays' and 'spreads'.
  if (gesture === 'holds') {
    right.elbow = [-(wide + 0.06), 1.09, 0.03]
    right.wrist = [-(wide + 0.02), 1.1, 0.25]
  } else if (gesture === 'plays') {
    right.elbow = [-(wide + 0.1), 1.07, 0.06]
    right.wrist = [-0.1, 1.06, 0.29]
    left.elbow = [wide + 0.11, 1.08, 0.1]
    left.wrist = [wide + 0.13, 1.24, 0.27]
  } else if (gesture === 'spreads') {
    for (const [side, arm] of [
      [-1, right],
      [1, left],
    ] as const) {
      arm.elbow = [side * (wide + 0.25), 1.3, 0]
      arm.wrist = [side * (wide + 0.48), 1.3, 0.01]
    }
  } else if (gesture === 'shows') {
    right.elbow = [-(wide + 0.1), 1.1, 0.08]
    right.wrist = [-(wide + 0.1), 1.33, 0.25]
  } else if (gesture === 'raises') {
    right.elbow = [-(wide + 0.15), 1.3, 0.1]
    right.wrist = [-(wide + 0.16), 1.54, 0.17]
  } else if (gesture === 'hip') {
    right.elbow = [-(wide + 0.17), 1.12, -0.02]
    right.wrist = [-(wide + 0.02), 0.98, 0.07]
  }
  return [right, left]
}
