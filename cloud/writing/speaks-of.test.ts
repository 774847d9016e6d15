/*
 * Checks how a character is called for short and whether a text mentions somebody by that name,
 * with rows in several languages and scripts.
 */
import { expect, test } from 'vitest'
import { shortName, speaksOf } from './speaks-of'

test.each([
  ['Tove Aldern', 'Tove'],
  ['Frau Ohm', 'Frau Ohm'],
  ['Señora Vidal', 'Señora Vidal'],
  ['Dr Voss', 'Dr Voss'],
  ['Großmutter Ilse', 'Großmutter Ilse'],
  ['Der Wärter', 'Der Wärter'],
])('%s is called %s', (name, called) => {
  expect(shortName({ kind: 'character', name })).toBe(called)
})

test('whoever has a title is also meant without it', () => {
  const ilse = { kind: 'character', name: 'Großmutter Ilse' }
  // The first text leaves the title out; the second is in capitals, where ß becomes SS.
  for (const text of ['Ilse gesteht.', 'GROSSMUTTER ILSE: Ja.']) expect(speaksOf(text, ilse)).toBe(true)
})

test.each([
  ['Adam greets Ada.', 'Ada', true],
  ['Adam waits.', 'Ada', false],
  ['The end of the road.', 'King of Thieves', false],
  ['ミラが鐘を鳴らす。', 'ミラ', true],
])('%s speaks of %s: %s', (text, name, isSo) => {
  expect(speaksOf(text, { kind: 'character', name })).toBe(isSo)
})
