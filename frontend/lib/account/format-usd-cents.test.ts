/*
 * Checks that whole dollars drop their cents, other prices keep two decimals and thousands are
 * grouped.
 */
import { expect, test } from 'vitest'
import { englishTranslator } from '../language/translator'
import { formatUsdCents } from './format-usd-cents'

test.each([
  [0, '$0'],
  [5, '$0.05'],
  [150, '$1.50'],
  [500, '$5'],
  [100_000, '$1,000'],
])('%s cents read %s', (cents, price) => {
  expect(formatUsdCents(cents, englishTranslator)).toBe(price)
})
