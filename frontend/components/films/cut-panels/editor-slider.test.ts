/*
 * Checks the fill for values inside, at the end of and beyond the range, for an empty range, and
 * for text that is no number.
 */
import { expect, test } from 'vitest'
import { sliderFill } from './editor-slider'

test.each([
  [{ min: 0, max: 1, value: 0.5 }, '0.50', 50],
  [{ min: 0, max: 1, value: 0 }, '0.08', 0],
  [{ min: '0', max: '1', value: '7' }, '0.95', 100],
  [{ min: 3, max: 3, value: 3 }, '0.08', 0],
  [{ value: 'x' }, '0.08', 0],
  [{ min: -10, max: 10 }, '0.08', 0],
])('a slider of %j is filled as far as its value has come', (range, strength, percent) => {
  expect(sliderFill(range)).toContain(`/ ${strength}) ${percent}%`)
})
