/*
 * Sends rays at a made-up floor, post and sky, and compares the centre of the splat that is found
 * with the expected one.
 */
import { expect, test } from 'vitest'
import type { Vector } from '@/frontend/lib/space/vector'
import { sortSplats } from './splat-grid'

/** A floor of 10 by 10 metres with a splat every 5 cm, a thin post on it, and a sky far above. */
const splats: number[] = []
const add = (...splat: [x: number, y: number, z: number, reach: number]) => splats.push(...splat)
for (let x = -100; x < 100; x++) for (let z = -100; z < 100; z++) add(x / 20, 0, z / 20, 0.04)
for (let y = 0; y < 40; y++) add(1, y / 20, 1, 0.03)
// These 441 splats are few beside 40,000 on the floor, so the medians stay near the floor and the
// sky gets a grid of its own.
for (let x = -10; x <= 10; x++) for (let z = -10; z <= 10; z++) add(x * 30, 250, z * 30, 20)
const pick = sortSplats(Float32Array.from(splats))

test.each<[string, Vector, Vector, Vector]>([
  ['the floor below', [2.02, 3, -2.02], [0, -1, 0], [2, 0, -2]],
  ['the floor, from far outside', [0, 40, 40], [0, -8, -8], [0, 0, 0]],
  ['the floor at a distance', [-2, 1, 4], [0, -1, -4.5], [-2, 0, -0.5]],
  ['the post before the floor', [1, 1, 4], [0, 0, -1], [1, 1, 1]],
  ['the floor beside the post', [1.4, 1, 4], [0, -1, -4], [1.4, 0, 0]],
  ['the sky', [0, 1, 0], [0, 5, 0], [0, 250, 0]],
])('a ray finds %s', (_, from, direction, expected) => {
  // A ray that finds nothing gives a single NaN, which can't match the three values expected
  // below.
  const found = pick({ from, direction }) ?? [Number.NaN]
  expect(found.map((value, axis) => Math.abs(value - (expected[axis] ?? 0)) < 0.12)).toEqual([
    true,
    true,
    true,
  ])
})

test.each<[string, Vector, Vector]>([
  ['looks past all', [0, 1, 0], [1, 0, 0]],
  ['looks away', [0, -1, 0], [0, -1, 0]],
  ['has no direction', [0, 1, 0], [0, 0, 0]],
])('a ray that %s finds nothing', (_, from, direction) => {
  // The zero direction is turned away by its length, before anything is divided by it.
  expect(pick({ from, direction })).toBeUndefined()
})

test('an empty set holds nothing to find', () => {
  // Without splats no grid is built, so the index stays at -1.
  expect(sortSplats(new Float32Array())({ from: [0, 1, 0], direction: [0, -1, 0] })).toBeUndefined()
})
