import { expect, test } from 'vitest'
import { unambiguousAmount } from './unambiguous-amount'

test.each([
  ['12.5', 12.5],
  ['12,5', 12.5],
  ['-0,125', -0.125],
  ['1,200', Number.NaN],
  ['1,200.50', Number.NaN],
  ['1.200,50', Number.NaN],
  ['', 0],
])('what is typed as %s', (typed, number) => expect(unambiguousAmount(typed)).toBe(number))
