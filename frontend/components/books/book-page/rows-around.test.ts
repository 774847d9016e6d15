/*
 * Checks which eight of twenty rows are shown around a wanted one.
 */
import { expect, test } from 'vitest'
import { rowsAround } from './rows-around'

const rows = Array.from({ length: 20 }, (_, index) => index + 1)

// Row 15 has index 14, so the window starts at index 14 - 8 + 1 = 7, which is row 8.
test.each([
  ['the start, while the next one stands there', 8, [1, 8]],
  ['those up to the next one further down', 15, [8, 15]],
  ['the start, where none comes next', undefined, [1, 8]],
])('shows %s', (_case, next, [first, last]) => {
  const shown = rowsAround(rows, next, 8)
  expect([shown.length, shown[0], shown.at(-1)]).toEqual([8, first, last])
})
