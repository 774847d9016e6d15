/*
 * Checks the fallback sums for text, markup included.
 */
import { expect, test } from 'vitest'
import { calculateTextGenerationCost } from './price-fallbacks'

// Beginning a second 750 characters adds two tokens, for gpt models only; `constructor` must not
// find an inherited property.
test.each([
  ['gpt-5.6-terra', 0, 0.0168],
  ['gpt-unlisted', 0, 0.00072],
  ['gpt-unlisted', 751, 0.00072 + 0.00000024],
  ['another', 751, 0.00072],
  ['constructor', 0, 0.00072],
])('a thousand tokens each way of %s with %i more characters cost %d dollars', (model, extra, dollars) => {
  expect(calculateTextGenerationCost(model, 1000, 1000, extra)).toBeCloseTo(dollars, 10)
})
