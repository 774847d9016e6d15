/*
 * Checks how prices read at the edges: unknown, below the smallest step, cents and dollars.
 */
import { expect, test } from 'vitest'
import { formatPrice } from './format-price'

test.each([
  [null, 'N/A'],
  [Number.NaN, 'N/A'],
  [-1, '< 0.1¢'],
  [0.005, '0.5¢'],
  [12, '$12.000'],
])('a price of %d dollars reads %s', (dollars, text) => {
  expect(formatPrice(dollars)).toBe(text)
})
