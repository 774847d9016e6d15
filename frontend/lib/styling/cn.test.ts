/*
 * Checks how `cn` merges strings, conditions and lists, including the named radius classes.
 */
import { expect, test } from 'vitest'
import { cn } from './cn'

test('a later class wins, a false condition drops its class', () => {
  expect(cn('p-2', { 'p-4': true, 'p-8': false }, [undefined, 'rounded-control'], 'rounded-sheet')).toBe(
    'p-4 rounded-sheet',
  )
})
