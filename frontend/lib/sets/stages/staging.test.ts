/*
 * Checks that edits of a stage give a new staging when something changes and the very same object
 * when nothing does, and that models follow a changed floor. The tests share one stage with a
 * single model, which works because the edits return new values instead of writing to it.
 */
import { expect, test } from 'vitest'
import { levelFloorAt } from './ground-plane'
import type { StageModel } from './stage-placement'
import {
  addPlacement,
  changeFloor,
  duplicatePlacement,
  patchPlacement,
  removePlacement,
  type Staging,
} from './staging'

const tove: StageModel = {
  entityType: 'character',
  entityId: 'tove',
  entityName: 'Tove',
  entryId: 'tove-model',
  glbUrl: '/api/models/tove.glb',
}
const near = (vector: readonly number[]) => vector.map((value) => expect.closeTo(value, 6))
const empty: Staging = { placements: [], groundPlane: levelFloorAt(0) }
const one = addPlacement(empty, tove, [1, 0, 2])

test('a copy stands beside its model, as far as that is large', () => {
  // The turn of −π/2 is kept as 1.5π, and the copy moves by 0.35 × 2 = 0.7, here along z from 2 to
  // 2.7.
  const large = patchPlacement(one.staging, one.id, { scale: 2, rotationY: -Math.PI / 2 })
  expect(large.placements[0]?.rotationY).toBeCloseTo(1.5 * Math.PI)
  const copy = duplicatePlacement(large, one.id)
  expect(copy?.staging.placements[1]).toMatchObject({ id: copy?.id, scale: 2, position: near([1, 0, 2.7]) })
})

test('edits of a model that is gone, or that change nothing, leave no step behind', () => {
  const { staging, id } = one
  // `toBe` compares identity, so even an equal copy of the staging would fail.
  expect(patchPlacement(staging, 'gone', { scale: 2 })).toBe(staging)
  expect(patchPlacement(staging, id, { scale: 1 })).toBe(staging)
  expect(removePlacement(staging, 'gone')).toBe(staging)
  expect(duplicatePlacement(staging, 'gone')).toBeUndefined()
  // A normal that points down is turned up before the floors are compared.
  expect(changeFloor(staging, { ...staging.groundPlane, normal: [0, -1, 0] })).toBe(staging)
  expect(removePlacement(staging, id).placements).toEqual([])
})

test('whatever stands on the floor moves with it, and what stands elsewhere stays', () => {
  const { staging } = addPlacement(one.staging, tove, [0, 0.8, 0])
  // Its height of 0.2 equals its foot offset, so it counts as standing on the floor; the model at
  // 0.8 has no offset and doesn't.
  const lifted = patchPlacement(staging, one.id, { position: [1, 0.2, 2], footOffset: 0.2 })
  const tilted = { ...levelFloorAt(0.5), normal: [0.1, 1, 0] as const }
  const [standing, onTable] = changeFloor(lifted, tilted).placements
  // The foot at [1, 0, 2] lies 0.4 / 1.005 ≈ 0.398 under the tilted floor, so the model ends near
  // [1.06, 0.595, 2].
  const upright = Math.hypot(0.1, 1)
  // Straight down from its old place to the new floor, and up again by its feet.
  const toFloor = (0.1 * 1 - 0.5) / upright
  expect(standing?.position).toEqual(
    near([1 + ((0.2 - toFloor) * 0.1) / upright, (0.2 - toFloor) / upright, 2]),
  )
  expect(onTable?.position).toEqual([0, 0.8, 0])
})
