/*
 * Compares the camera calculations with those of three.js, which serves as the reference for
 * rotation, field of view and projection. The other tests cover the change between axis
 * conventions, the row of cameras added beside a view, and the smallest distance at which views
 * count as separate.
 */
import { Matrix4, PerspectiveCamera, Quaternion, Vector3 } from 'three'
import { expect, test } from 'vitest'
import type { Vector } from '@/frontend/lib/space/vector'
import {
  type AtlasCamera,
  cameraLookingAt,
  lateralCameraTargets,
  projectionOf,
  uprightRotation,
  verticalFov,
  viewsHaveDistinctPositions,
} from './atlas-camera'

const close = (numbers: readonly number[]) => numbers.map((value) => expect.closeTo(value, 6))

// The second and third places are straight above and below the target, where the line of sight is
// parallel to the upward axis.
test.each([
  [7, 5, 9],
  [0, 5, 0],
  [0, -5, 0],
  [0, 1, -3],
  [-4, 0, 0.1],
])('a camera at %d, %d, %d sees what one of the 3D engine sees', (...position) => {
  const target: Vector = [0, 1, 0]
  const camera = cameraLookingAt(position, target, 55)
  const engine = new PerspectiveCamera(55, 16 / 9, 0.05, 200)
  engine.position.set(...position)
  engine.lookAt(...target)
  const turned = new Quaternion(...uprightRotation(camera))
  expect(turned.angleTo(engine.quaternion)).toBeLessThan(0.001)
  expect(verticalFov(camera.intrinsics)).toBeCloseTo(55)
  // The engine reads arrays column by column, but the projection is given row by row.
  const projection = new Matrix4().fromArray(projectionOf(camera.intrinsics, 0.05, 200)).transpose()
  expect(projection.elements).toEqual(close(engine.projectionMatrix.elements))
})

test('a camera whose y points down looks the same way once it is turned upright', () => {
  const camera = cameraLookingAt([1, 2, 3], [0, 1, 0], 55)
  const upright = new Quaternion(...uprightRotation(camera))
  // Half a turn around x reverses y and z, which is the difference between "rub" and "rdf".
  const aroundX = new Quaternion(1, 0, 0, 0)
  const [x, y, z, w] = upright.clone().multiply(aroundX).toArray()
  const down: AtlasCamera = {
    ...camera,
    extrinsics: { ...camera.extrinsics, quaternion: [x, y, z, w], coordinateSystem: 'rdf' },
  }
  const ahead = new Vector3(0, 0, -1).applyQuaternion(new Quaternion(...uprightRotation(down)))
  expect(ahead.toArray()).toEqual(close(new Vector3(0, 0, -1).applyQuaternion(upright).toArray()))
})

test('cameras are added on both sides, in the plane of the picture', () => {
  const camera = cameraLookingAt([0, 1, 4], [0, 1, 0], 55)
  // An off-centre principal point, to show that the added cameras get theirs back in the middle,
  // at 640 and 360.
  const lens = { ...camera.intrinsics, cx: 600, cy: 300 }
  const cameras = lateralCameraTargets({ ...camera, intrinsics: lens }, 0.3)
  expect(cameras.map(({ extrinsics }) => extrinsics.position)).toEqual(
    [-0.3, -0.2, -0.1, 0.1, 0.2, 0.3].map((x) => close([x, 1, 4])),
  )
  expect(cameras[0]?.intrinsics).toEqual(camera.intrinsics)
})

// Distances are measured from the first camera and must exceed 0.001: 0.0005 is too near, 0.002 is
// enough.
test.each([
  [[], false],
  [[0], false],
  [[0, 0.0005], false],
  [[0, 0.0005, 0.002], true],
])('cameras at %j stand apart: %s', (places, isApart) => {
  const cameras = places.map((x) => cameraLookingAt([x, 1, 4], [x, 1, 0], 55))
  expect(viewsHaveDistinctPositions(cameras)).toBe(isApart)
})
