/*
 * Checks which queries a studio path leads to: the named entity's own, else the four lists of its
 * universe, else none.
 */
import { expect, test } from 'vitest'
import { readingsOfPath } from './use-prefetch'

const universe = '11111111-1111-4111-8111-111111111111'
const ada = '22222222-2222-4222-8222-222222222222'

test.each([
  [`/studio/universes/arda-${universe}/characters/ada-${ada}?tab=media`, ['character']],
  [`/studio/universes/${universe}/books/${ada}/chapters/x/write`, ['book']],
  [`/studio/universes/${universe}/places/new`, ['characters', 'places', 'items', 'movies']],
  ['/studio/universes/new', []],
  ['/studio/characters', []],
])('%s reads ahead: %j', (path, names) => {
  const keys = readingsOfPath(path).map(({ queryKey }) => queryKey)
  expect(keys.map(([name]) => name)).toEqual(names)
  // `every` also holds for an empty list, so paths without a universe are judged by the names
  // alone.
  expect(keys.every(([, id]) => id === `universeId:${universe}`)).toBe(true)
})
