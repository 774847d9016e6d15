/*
 * Checks how an answer to “What is she called?” becomes a name: nameGiven decides whether the
 * words hold one, and withName puts it into a wish that has none.
 */
import { expect, test } from 'vitest'
import { nameGiven, withName } from './name-given'

const character = { do: 'create', kind: 'character', name: '', lore: '' } as const

test.each<[string, string | undefined, string?]>([
  ['Mara, a smith.', 'Mara', 'A smith.'],
  ['mara voss', 'Mara Voss'],
  ['The Baker', 'The Baker'],
  ['She’s Vera', 'Vera'],
  ['I’d call her Vera', 'Vera'],
  ['Let’s go with Rose of the North', 'Rose of the North'],
  ['Yes, Vera', 'Vera'],
  ['a girl named Tilda', 'Tilda', 'A girl.'],
  ['Name him after my grandfather', undefined],
  ['Undo that', undefined],
  ['Who knows', undefined],
  ['A fisherman', undefined],
  ['She is tall', undefined],
  ['Surprise me', undefined],
])('“%s” names %s', (said, name, lore = '') => {
  // Where no name is expected, both sides are undefined, so withName is not called for a refused
  // answer.
  const given = nameGiven(said)
  expect(given && withName(character, given)).toEqual(name && { ...character, name, lore })
})

test('a title may be a whole phrase', () => {
  // withName puts a work's title in quotation marks before reading it. Without them, “ in ” would
  // end the name after “Alone”.
  const film = { ...character, kind: 'movie' } as const
  expect(nameGiven('Alone in the dark', true)).toBeDefined()
  expect(withName(film, 'Alone in the dark, about a miner')).toMatchObject({
    name: 'Alone in the dark',
    lore: 'A story about a miner.',
  })
})
