/*
 * Prices keep two decimals at least and a third where needed, and follow the number style of the
 * language.
 */
import { expect, test } from 'vitest'
import { createTranslator } from '@/frontend/lib/language/translator'
import { formatJobPrice } from './job-price'

test.each([
  [0.4, 'en', '$0.40'],
  [2, 'en', '$2.00'],
  [1.125, 'en', '$1.125'],
  [1.125, 'de', '1,125\u00A0$'],
] as const)('%d is written in %s as %s', (amount, language, written) =>
  expect(formatJobPrice(amount, createTranslator({}, language))).toBe(written),
)
