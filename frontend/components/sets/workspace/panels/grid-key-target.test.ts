/*
 * Checks where each key leads in a grid whose last row is not full, and in one without tiles.
 */
import { expect, test } from 'vitest'
import { gridKeyTarget } from './grid-key-target'

// Three rows of three, of which the last has one tile: 0 1 2 / 3 4 5 / 6
test.each([
  ['ArrowLeft', 0, 0],
  ['ArrowRight', 2, 3],
  ['ArrowRight', 6, 6],
  ['ArrowUp', 2, 2],
  ['ArrowUp', 5, 2],
  ['ArrowDown', 1, 4],
  ['ArrowDown', 5, 6],
  ['ArrowDown', 6, 6],
  ['Home', 5, 0],
  ['End', 1, 6],
  ['End', 40, 6],
])('%s leads from tile %i to %i', (key, from, to) => {
  // Seven tiles, three columns. Down from 5 would be 8, past the end, so 6 is expected; 40 is
  // first brought back to 6.
  expect(gridKeyTarget(key, from, 7, 3)).toBe(to)
})

test('a grid without tiles leads nowhere', () => {
  expect(['ArrowLeft', 'ArrowDown', 'Home', 'End'].map((key) => gridKeyTarget(key, 0, 0, 0))).toEqual([
    -1, -1, -1, -1,
  ])
})
