/*
 * Checks how a model's facing mode and its distance from the camera decide the yaw and scale it is
 * shown with.
 */
import { expect, test } from 'vitest'
import { shownScale, shownYaw } from './shown-placement'
import { newPlacement, type StagePlacement } from './stage-placement'

const tove = { entityType: 'character', entityId: '', entityName: 'Tove', entryId: '', glbUrl: 'a' } as const
const standing = (fields: Partial<StagePlacement>) => ({ ...newPlacement(tove, [1, 0, 1]), ...fields })

test.each<[Partial<StagePlacement>, number]>([
  [{ facingMode: 'fixed', rotationY: 2 }, 2],
  [{ facingMode: 'left', rotationY: 2 }, -Math.PI / 2],
  [{ facingMode: 'camera', rotationY: 2 }, Math.PI / 2],
  [{ facingMode: 'camera', position: [5, 0, 1] }, 0.5],
])('a model with %j is turned by %d', (fields, yaw) => {
  // The camera is 4 along x from the model, so atan2(4, 0) gives π/2. Right above [5, 0, 1], the
  // last yaw of 0.5 stays.
  expect(shownYaw(standing(fields), [5, 3, 1], 0.5)).toBeCloseTo(yaw)
})

// At 15 metres, 1 + 11 × 0.06 = 1.66 is capped at 1.35, so a base of 2 gives 2.7. The scale of 9
// plays no part.
test.each([
  [4, 2],
  [15, 2.7],
  [0, 1.52],
])('a model that grows with its distance is, %d metres away, %d times as large', (distance, scale) => {
  const growing = standing({ autoPerspectiveScale: true, baseScale: 2, scale: 9 })
  expect(shownScale(growing, [1, 0, 1 + distance])).toBeCloseTo(scale)
})
