/*
 * Checks how amounts turn into text: which range gets which form, then how each language writes
 * cents, dollars and an amount the service has already written.
 */
import { expect, test } from 'vitest'
import type { LanguageCode } from '@/frontend/lib/language/languages'
import { createTranslator } from '@/frontend/lib/language/translator'
import { formatPrice, translatedDollars } from './format-price'

const copyIn = (language: LanguageCode) => createTranslator({}, language)

// Anything below a tenth of a cent, even a negative amount, shares one floor text; only missing or
// non-finite numbers read N/A.
test.each([
  [null, 'N/A'],
  [Number.NaN, 'N/A'],
  [-1, '< 0.1¢'],
  [0.005, '0.5¢'],
  [12, '$12.000'],
])('a price of %d dollars reads %s', (dollars, text) => {
  expect(formatPrice(dollars, copyIn('en'))).toBe(text)
})

// The last column keeps the two decimals of `$1234.50`, while prices formatted here get three.
test.each([
  ['en', '0.5¢', '$1.000', '$1,234.50'],
  ['de', '0,5¢', '1,000 $', '1.234,50 $'],
  ['fr', '0,5¢', '1,000 $', '1 234,50 $'],
  ['es', '0,5¢', '1,000 $', '1234,50 $'],
  ['it', '0,5¢', '1,000 $', '1234,50 $'],
  ['pt', '0,5¢', 'US$ 1,000', 'US$ 1.234,50'],
  ['ja', '0.5¢', '$1.000', '$1,234.50'],
] as const)('%s: half a cent, a dollar and what the service has written', (language, ...texts) => {
  const copy = copyIn(language)
  const written = [formatPrice(0.005, copy), formatPrice(1, copy), translatedDollars('$1234.50', copy)]
  // Words never break between an amount and its sign.
  expect(written.map((text) => text.replaceAll(/[\u00A0\u202F]/g, ' '))).toEqual(texts)
})
