/*
 * Checks the arithmetic of moving and resizing on one rectangle. Where the position matters, poses
 * are turned into rectangles or corners first, so the tests compare where the object ends up.
 */
import { expect, test } from 'vitest'
import {
  movedPose,
  type ObjectPose,
  rectCorners,
  resizedPose,
  restingPose,
  transformObjectBounds,
} from './object-pose'

const bounds = { x: 100, y: 200, width: 80, height: 40 }

/** A corner of the object and the one opposite. */
function cornersOf(pose: ObjectPose, corner: number) {
  const corners = rectCorners(transformObjectBounds(bounds, pose))
  // NaN is close to no number, so a missing corner fails the test.
  const none = { x: Number.NaN, y: Number.NaN }
  return { pulled: corners[corner] ?? none, anchor: corners[3 - corner] ?? none }
}

test.each<[number, ObjectPose]>([
  [0, restingPose],
  [1, { x: 30, y: -20, scale: 1.5 }],
  [2, { x: -10, y: 0, scale: 0.4 }],
  [3, { x: 5, y: 5, scale: 2 }],
])('pulling corner %i keeps the one opposite in place', (corner, start) => {
  const { pulled, anchor } = cornersOf(start, corner)
  // The target lies on the diagonal, so the corner can land on it exactly. Scales stay within the
  // limits: 2 becomes 2.5.
  const to = { x: anchor.x + (pulled.x - anchor.x) * 1.25, y: anchor.y + (pulled.y - anchor.y) * 1.25 }
  const after = cornersOf(resizedPose(start, bounds, anchor, pulled, to), corner)
  expect(after.anchor.x).toBeCloseTo(anchor.x)
  expect(after.anchor.y).toBeCloseTo(anchor.y)
  expect(after.pulled.x).toBeCloseTo(to.x)
  expect(after.pulled.y).toBeCloseTo(to.y)
})

test.each([
  [{ x: 0, y: 0 }, 0.1],
  [{ x: 9000, y: 9000 }, 3],
])('a corner pulled to %j leaves the object at %d times its size', (to, scale) => {
  // The anchor is (100, 200) and the reach (80, 40). Pulling to (0, 0) gives a ratio of -2, raised
  // to 0.1; (9000, 9000) gives 133, cut to 3.
  const { pulled, anchor } = cornersOf(restingPose, 3)
  expect(resizedPose(restingPose, bounds, anchor, pulled, to).scale).toBe(scale)
})

test('a moved object goes as far as the pointer, however large it is', () => {
  const pose = movedPose({ x: 10, y: 0, scale: 2 }, { x: 5, y: 5 }, { x: 25, y: 0 })
  expect(transformObjectBounds(bounds, pose)).toEqual({ x: 90, y: 175, width: 160, height: 80 })
})
