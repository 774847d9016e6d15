/*
 * Checks the names that joints get, and that each pose starts from the recorded rest angle and not
 * from the pose before.
 */
import { Bone, Group } from 'three'
import { expect, test } from 'vitest'
import { PosableSkeleton } from './posable-skeleton'

test('one joint is bent at a time, from where it rests', () => {
  const [hip, knee, foot] = [new Bone(), new Bone(), new Bone()]
  knee.name = 'left_knee'
  knee.userData['name'] = 'Left knee'
  // Set before the skeleton is built, because the constructor records it as rest: 0.5 plus 45°
  // (0.785) gives 1.285.
  knee.rotation.z = 0.5
  const skeleton = new PosableSkeleton(new Group().add(hip.add(knee.add(foot))))
  expect(skeleton.joints).toEqual(['Joint 1', 'Left knee', 'Joint 3'])

  const angles = () => [hip, knee, foot].map(({ rotation }) => Number(rotation.z.toFixed(3)))
  skeleton.pose('Left knee', 45)
  expect(angles()).toEqual([0, 1.285, 0])
  skeleton.pose('Joint 3', -90)
  expect(angles()).toEqual([0, 0.5, -1.571])
  skeleton.pose(undefined, 30)
  expect(angles()).toEqual([0, 0.5, 0])
})
