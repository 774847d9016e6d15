/*
 * Checks that new pictures go last, repeated ones move to the end, blank ones are dropped, twelve
 * at most stay and damaged `takes` count as none.
 */
import { expect, test } from 'vitest'
import { addImageTakes } from './image-takes'

const letters = 'abcdefghijkl'.split('')

test.each([
  [
    ['a', 'b'],
    ['b', 'c'],
    ['a', 'b', 'c'],
  ],
  [
    ['a', 'b'],
    ['a', ' '],
    ['b', 'a'],
  ],
  [letters, ['m'], [...letters.slice(1), 'm']],
  ['damaged', ['a'], ['a']],
])('takes %j and new pictures %j', (takes, added, kept) => {
  expect(addImageTakes({ fit: 'cover', takes }, added)).toEqual({ fit: 'cover', takes: kept })
})
