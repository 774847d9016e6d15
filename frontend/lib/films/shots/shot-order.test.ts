/*
 * Checks how a Shot is moved within a sequence, how its new place is told by its neighbours, and
 * when a wanted order replaces the stored one.
 */
import { expect, test } from 'vitest'
import type { Shot } from './shot'
import { movedOrder, orderedShots, placeInOrder } from './shot-order'

test.each([
  ['c', 'a', 'cabd', { toFirst: true }],
  ['a', 'd', 'bcda', { toLast: true }],
  ['a', 'c', 'bcad', { beforeShotId: 'd', afterShotId: 'c' }],
  ['a', 'a', undefined, undefined],
  ['a', 'gone', undefined, undefined],
])('%s in the place of %s gives %s', (shotId, targetId, order, place) => {
  const moved = movedOrder(['a', 'b', 'c', 'd'], shotId, targetId)
  expect(moved?.join('')).toBe(order)
  if (moved) expect(placeInOrder(moved, shotId)).toEqual(place)
})

test('a wanted order counts only while it names exactly the shots that are there', () => {
  const shots = ['b', 'a'].map((id): Shot => ({
    id,
    scene_id: 's',
    semantic_version: 1,
    position: id === 'a' ? 0 : 1,
  }))
  const ids = (wanted?: string[]) =>
    orderedShots(shots, wanted)
      .map(({ id }) => id)
      .join('')
  // The third list names an unknown c and the fourth leaves out a, so both fall back to the stored
  // positions, which put a first.
  expect([ids(), ids(['b', 'a']), ids(['b', 'c']), ids(['b'])]).toEqual(['ab', 'ba', 'ab', 'ab'])
})
