/*
 * Relights a small picture of two plain colours by a wish and checks that its first tone lands
 * between two bounds.
 */
import { expect, test } from 'vitest'
import { readIdea } from '../idea'
import { sheetOf, tones } from '../styles/sheet'
import { relight } from './edit'

/** Sky above, a wall in lamplight below. */
const sheet = (sky: number[], wall: number[]) =>
  sheetOf(
    Uint8Array.from({ length: 64 * 64 * 3 }, (_, at) => (at < 9000 ? sky : wall)[at % 3]!),
    64,
    64,
  )

// A dark sky has to rise by day and stay above 0.08 at night; a bright one has to fall below 0.35.
test.each([
  ['by day', [18, 30, 80], [0.5, 1]],
  ['at night', [18, 30, 80], [0.08, 0.18]],
  ['at night', [150, 180, 220], [0.1, 0.35]],
])('“%s” makes a sky of %j as light as it is then', async (wish, sky, [least = 0, most = 0]) => {
  const picture = sheet(sky, [200, 170, 120])
  await relight(picture, readIdea(wish, 1, 0))
  const [light = 0] = tones(picture)
  expect(light).toBeGreaterThan(least)
  expect(light).toBeLessThan(most)
})
