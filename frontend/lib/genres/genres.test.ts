/*
 * Pins down which spellings of a genre are understood, and that anything else, text or not, gives
 * an empty text.
 */
import { expect, test } from 'vitest'
import { normalizeGenre } from './genres'

test.each([
  [' FANTASY ', 'fantasy'],
  ['SCIFI', 'scifi'],
  ['science  fiction', 'scifi'],
  ['Sci-Fi', 'scifi'],
  ['sci fi', ''],
  ['Slice  of   Life', 'slice-of-life'],
  ['Post-Apocalyptic', 'postapocalyptic'],
  ["Children's Stories", 'children'],
  ['Real Life', 'realism'],
  ['Select a genre', ''],
  [undefined, ''],
  [5, ''],
])('%j means the genre %j', (genre, value) => {
  // 'sci fi' stays unknown, though 'Sci-Fi' is known.
  expect(normalizeGenre(genre)).toBe(value)
})
