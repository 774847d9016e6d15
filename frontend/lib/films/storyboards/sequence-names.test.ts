/*
 * Checks that a copy takes the first free number, starting at 2, and that nameless sequences get a
 * name.
 */
import { expect, test } from 'vitest'
import { copiedSequenceName } from './sequence-names'

test.each([
  ['Opening', ['Opening', 'Opening (copy)', 'Opening (copy) 2'], 'Opening (copy) 3'],
  ['', [''], 'Untitled sequence (copy)'],
])('a copy of “%s” beside %j', (name, taken, copy) => {
  expect(copiedSequenceName(name, taken)).toBe(copy)
})
