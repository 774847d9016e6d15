/*
 * Checks where tiles land in the columns and how a tile's shape is limited.
 */
import { expect, test } from 'vitest'
import { placeTiles, tileRatio } from './tile-wall'

// Columns within 50 / 8 = 6.25 pixels of the shortest count as equal: the third tile goes to the
// left at 54, though the right ends at 50. It ends at 154 with its gap, hence the height of 144.
test('tiles fill the shortest column, and of equal ones the first', () => {
  const { tiles, height } = placeTiles([44, 40, 90, 10], (height) => height, {
    columns: 2,
    width: 50,
    gap: 10,
  })
  expect(tiles.map(({ left, top }) => [left, top])).toEqual([
    [0, 0],
    [60, 0],
    [0, 54],
    [60, 50],
  ])
  expect(height).toBe(144)
  expect(placeTiles([], () => 1, { columns: 3, width: 50, gap: 10 }).height).toBe(0)
})

test.each([
  [{ width: 1600, height: 900 }, undefined, 16 / 9],
  [{ width: 4000, height: 1000 }, undefined, 2.2],
  [{}, 0.3, 0.55],
  [{ width: 100, height: 0 }, Number.NaN, 4 / 3],
])('a tile for %j that loads as %s has the shape %d', (asset, loaded, ratio) => {
  expect(tileRatio(asset, loaded)).toBe(ratio)
})
