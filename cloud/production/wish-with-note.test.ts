/*
 * Checks when a note joins the former wish and when it takes its place.
 */
import { expect, test } from 'vitest'
import type { StoredRecord } from '../records/store'
import { wishWithNote } from './wish-with-note'

const pim = { kind: 'character', fields: { name: 'Pim Harrow' } } as unknown as StoredRecord
const wish = 'Pim sits at a table with a book.'

// A note in which at most one subject is read goes on a line below the wish; with two, such as Pim
// and a baker, it stands alone. An empty note adds no line.
test.each([
  ['', wish],
  ['He should wear a red hat.', `${wish}\nHe should wear a red hat.`],
  [
    'Captain Pim wears a green coat, a yellow scarf and a hat.',
    `${wish}\nCaptain Pim wears a green coat, a yellow scarf and a hat.`,
  ],
  ['Pim greets a baker.', 'Pim greets a baker.'],
  ['Pim small before the lighthouse.', 'Pim small before the lighthouse.'],
  [
    'The ferry in the ice, seen from the lighthouse. No people.',
    'The ferry in the ice, seen from the lighthouse. No people.',
  ],
])('a note that tells of a picture of its own replaces the former wish: %s', (note, expected) => {
  expect(wishWithNote(wish, note, [pim])).toBe(expected)
})
