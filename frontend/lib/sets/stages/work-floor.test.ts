/*
 * Checks how a floor is fitted, levelled, raised and picked, and where a model held over the stage
 * is put. The cases build on one level floor at height 0 and pass changed copies of it. Views are
 * plain objects, so no 3D engine is needed.
 */
import { expect, test } from 'vitest'
import type { Vector } from '@/frontend/lib/space/vector'
import type { Ray } from '@/frontend/lib/space/view-ray'
import { levelFloorAt } from './ground-plane'
import { intersectRayWithPlane, snapToPlaneGrid } from './plane'
import { createStagePicker, pickStagePoint } from './stage-picker'
import { calibratedFloor, detectedFloor, levelGroundPlane, pickFloorPoint, raisedFloor } from './work-floor'

const floor = levelFloorAt(0)
const near = (vector: readonly number[]) => vector.map((value) => expect.closeTo(value, 6))
const slope = (degrees: number) => Math.tan((degrees * Math.PI) / 180)

test.each<[string, number, boolean]>([
  ['keeps a slight slope', 5, true],
  ['is level where nobody could stand', 20, false],
])('a floor through three points %s', (_what, degrees, keepsSlope) => {
  const at = (x: number, z: number): Vector => [x, x * slope(degrees), z]
  // Two steps of 0.05 add up in the origin and in `heightOffset`; calibrating starts the offset at
  // 0 again.
  const raised = raisedFloor(raisedFloor(floor, 0.05), 0.05)
  expect(raised).toMatchObject({ origin: near([0, 0.1, 0]), heightOffset: 0.1 })
  const fit = calibratedFloor(raised, [at(0, 0), at(3, 0), at(0, 3)])
  expect(fit).toMatchObject({ id: floor.id, source: 'calibrated', heightOffset: 0 })
  expect(fit?.normal[1]).toBeCloseTo(keepsSlope ? Math.cos((degrees * Math.PI) / 180) : 1)
  // A kept slope passes through the mean of the points, (0 + 3 + 0) / 3 = 1 along x and z. The
  // levelled floor is expected at height 0, not at that mean's height of about 0.36.
  expect(fit?.origin).toEqual(near(keepsSlope ? at(1, 1) : [0, 0, 0]))
})

test('points of one line give no floor', () => {
  // A plane can turn freely about a single line, so no normal follows from these points.
  expect(
    calibratedFloor(floor, [
      [0, 0, 0],
      [1, 0, 0],
      [2, 0, 0],
    ]),
  ).toBeUndefined()
})

test('the floor is found among furniture, walls and strays', () => {
  // Heights of 0, 0.01 and 0.02 in turn average 0.01, as expected below. The ground has 30 of the
  // 56 points.
  const ground = Array.from({ length: 30 }, (_, i): Vector => [i % 6, 0.01 * (i % 3), Math.floor(i / 6)])
  const table = Array.from({ length: 15 }, (_, i): Vector => [
    1 + (i % 5) / 5,
    0.8,
    1 + Math.floor(i / 5) / 5,
  ])
  const wall = Array.from({ length: 10 }, (_, i): Vector => [i / 2, i / 4, -1])
  // A single NaN in a sum would make the whole fit NaN, so that point must not count.
  const found = detectedFloor(floor, [...wall, ...table, ...ground, [Number.NaN, 0, 0]])
  expect(found?.origin[1]).toBeCloseTo(0.01, 2)
  expect(found?.normal[1]).toBeGreaterThan(0.999)
  expect(detectedFloor(floor, table.slice(0, 2))).toBeUndefined()
})

// In turn: a normal that points down is flipped, one without length becomes up, a lean of 30° is
// levelled, and one of about 5.7° stays and is only brought to length 1.
test.each<[Vector, Vector]>([
  [
    [0, -1, 0],
    [0, 1, 0],
  ],
  [
    [0, 0, 0],
    [0, 1, 0],
  ],
  [
    [0.5, 0.866, 0],
    [0, 1, 0],
  ],
  [
    [0, 2, 0.2],
    [0, 0.995037, 0.099504],
  ],
])('a floor that faces %j stands as %j', (normal, level) => {
  expect(levelGroundPlane({ ...floor, normal }).normal).toEqual(near(level))
})

test('a point snaps along the floor and keeps its height', () => {
  // The grid starts at the floor's origin: 0.42 is 0.39 away from 0.03, which rounds to 0.4 and
  // gives 0.43.
  const raised = { ...floor, origin: [0.03, 1, 0] as const }
  expect(snapToPlaneGrid([0.42, 1.3, -0.27], raised)).toEqual(near([0.43, 1.3, -0.3]))
})

test('whoever looks up picks no floor', () => {
  // The camera looks level from height 1, so y = 50 is the horizon, where the ray runs parallel to
  // the floor. Above it, rays lead away from the floor.
  const view = { position: [0, 1, 4], target: [0, 1, 0], fov: 50, width: 100, height: 100 } as const
  expect(pickFloorPoint(view, { x: 50, y: 90 }, floor)?.[1]).toBeCloseTo(0)
  expect(pickFloorPoint(view, { x: 50, y: 50 }, floor)).toBeUndefined()
  expect(pickFloorPoint(view, { x: 50, y: 10 }, floor)).toBeUndefined()
  expect(pickFloorPoint({ ...view, width: 0 }, { x: 0, y: 90 }, floor)).toBeUndefined()
})

test.each([
  ['a wall stands in front of it', 3, 0.3],
  ['a table stands behind it', 0.7, -1.33],
])('whoever is put behind %s', (_what, height, expected) => {
  // The middle ray falls 0.3 per unit: it crosses z = 0 at height 0.4, which both obstacles cover,
  // and meets the floor at z = −1.33.
  const view = { position: [0, 1.6, 4], target: [0, 0.4, 0], fov: 50, width: 100, height: 100 } as const
  /** It stands across the floor at z = 0. */
  const pickSplat = (ray: Ray) => {
    const hit = intersectRayWithPlane(ray, { origin: [0, 0, 0], normal: [0, 0, 1] })
    // A ray that passes over the top edge, or crosses z = 0 under the floor, goes on to the floor.
    return hit && hit[1] >= 0 && hit[1] <= height ? hit : intersectRayWithPlane(ray, floor)
  }
  const picker = createStagePicker(view, floor, pickSplat)
  const place = pickStagePoint(picker, { x: 50, y: 50 }, { target: 'ground', floor, snaps: false })
  expect(place).toEqual([0, 0, expected].map((value) => expect.closeTo(value, 1)))
})
