/*
 * Pins which typed amounts come out as a number and which as NaN. `toBe` compares as `Object.is`
 * does, so an expected NaN matches a NaN.
 */
import { expect, test } from 'vitest'
import { unambiguousAmount, unambiguousDollars } from './unambiguous-amount'

test.each([
  ['12.5', 12.5],
  ['12,5', 12.5],
  ['-0,125', -0.125],
  ['1,200', Number.NaN],
  ['1,200.50', Number.NaN],
  ['1.200,50', Number.NaN],
  ['', 0],
])('what is typed as %s', (typed, number) => expect(unambiguousAmount(typed)).toBe(number))

// `0.125` passes where `1.200` fails because a group of thousands can't begin with a zero.
test.each([
  ['12.50', 12.5],
  ['12,50', 12.5],
  ['１２．５０', 12.5],
  ['１，２００', Number.NaN],
  ['12,50 €', Number.NaN],
  ['0.125', 0.125],
  ['1.200', Number.NaN],
  ['1,200', Number.NaN],
])('what somebody pays who types %s', (typed, dollars) => expect(unambiguousDollars(typed)).toBe(dollars))
