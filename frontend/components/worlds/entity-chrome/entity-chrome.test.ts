/*
 * Pins how stored texts turn into the words shown: Markdown into plain lines, descriptions into
 * blurbs and excerpts, and fields into descriptors, search matches, roles and voices. The tables
 * hold one input and its expected line in each row. The entity tests spread a bare `record` and
 * add only the fields that matter to the case. The functions are called directly, with nothing
 * rendered or stubbed.
 */
import { expect, test } from 'vitest'
import { createTranslator } from '@/frontend/lib/language/translator'
import type { Character, Item, Place, Universe } from '@/frontend/lib/records/entity-records'
import {
  normalizeCharacterVoice,
  resolveCharacterVoice,
} from '@/frontend/lib/worlds/entity-forms/character-voice'
import {
  descriptionBlurb,
  descriptionExcerpt,
  markdownToPlainText,
} from '@/frontend/lib/writing/texts/description-texts'
import { formatCharacterRole } from './character-roles'
import { characterDescriptor, entityDescriptor, sentenceCaseGenre, universeDescriptor } from './descriptors'
import { characterPosterCard, matchesPosterSearch } from './poster-cards'

/**
 * Spread first in the cases, so that their own fields win.
 */
const record = { id: 'r', created_at: '', updated_at: '', universe_id: 'u' }

// A line end becomes a full stop only where the line has no closing mark yet: "quiet" gains one,
// "Wait…" and "(A pause)" do not. Pictures and code blocks vanish whole, while links and inline
// code keep their words. A link's address may hold brackets itself.
test.each([
  ['Tall and quiet\nLoves trains', 'Tall and quiet. Loves trains'],
  ['Wait…\n(A pause)\nThen', 'Wait… (A pause) Then'],
  ['![cover](a.png) See [the map](/m) and `code`', 'See the map and code'],
  ['Born in [Row](/wiki/Row_(street)) (of lamps)', 'Born in Row (of lamps)'],
  ['## Rules\n\n- **No** magic\n2) _Few_ words\n```\nx = 1\n```', 'Rules. No magic. Few words'],
  [undefined, ''],
])('%j becomes one plain line', (markdown, text) => {
  expect(markdownToPlainText(markdown)).toBe(text)
})

// A leading name goes only where something sets it off: "Ann - keeps" loses it, "Ann-Marie" does
// not. Its case does not matter. The name "Ann (" would be an invalid pattern if it went unescaped
// into a regular expression.
test.each([
  ['# Notes', undefined, 'Notes'],
  ['# Mira\nA courier. She never sleeps.', 'Mira', 'A courier'],
  ['MIRA — a courier of the night trains', 'Mira', 'a courier of the night trains'],
  ['Ann-Marie keeps the lighthouse', 'Ann', 'Ann-Marie keeps the lighthouse'],
  ['Ann - keeps the lighthouse', 'Ann', 'keeps the lighthouse'],
  ['Ann (the first) rules.', 'Ann (', 'Ann (the first) rules'],
  ['Who goes there? Nobody.', undefined, 'Who goes there?'],
  ['Version 2.5 is out', undefined, 'Version 2.5 is out'],
])('the blurb of %j', (description, name, blurb) => {
  // The limit of 110 is longer than these texts, so only the end of the first sentence shortens
  // them.
  expect(descriptionBlurb(description, 110, name)).toBe(blurb)
})

// The cut goes back to a word's end, and a comma left there is dropped. In the third row the only
// space comes after 2 characters, so the long word is cut instead. The ellipsis is not counted:
// that row keeps 10 characters before it. The emoji takes two code units and would be split at 10,
// so it goes whole.
test.each([
  ['a word that is long', 12, 'a word that…'],
  ['one, two, three', 10, 'one, two…'],
  ['ab cdefghijklmnop', 10, 'ab cdefghi…'],
  ['123456789🌍 and on', 10, '123456789…'],
])('%j is clipped at %i', (text, length, clipped) => {
  expect(descriptionBlurb(text, length)).toBe(clipped)
})

// "One two three." fills 14 of the 20 characters and may end the excerpt. "One." fills only 4, so
// the text runs on to the end of a word.
test('an excerpt ends with a sentence where that leaves enough of it', () => {
  expect(descriptionExcerpt('One two three. Four five six seven.', 20)).toBe('One two three.')
  expect(descriptionExcerpt('One. Two three four five six seven.', 20)).toBe('One. Two three four…')
})

test('a character is described by role and trait, else by its text', () => {
  const mira: Character = { ...record, name: 'Mira', description: 'Mira: quick. And kind.' }
  const pilot = { ...mira, role: 'main-character', occupation: 'Pilot' }
  const porter = { ...mira, role: 'custom', custom_role: 'night porter' }
  expect(characterDescriptor(pilot)).toBe('Main Character · pilot')
  expect(characterDescriptor(porter)).toBe('Night Porter')
  // An archetype of blanks leaves no trait, and there is no role, so the description speaks,
  // without the name at its start.
  expect(characterDescriptor({ ...mira, archetype: '  ' })).toBe('quick')
  // Other clients store what they like.
  const odd: object = { role: { main: true }, species: 7 }
  // An object gives no text and is left out, while the number is shown. Typed as `object`, these
  // fields can be spread into a character despite their wrong types.
  expect(characterDescriptor({ ...mira, ...odd })).toBe('7')
})

// The last row has no category, rarity or place type and so falls through to the description.
test.each<[Partial<Place & Item>, string]>([
  [{ category: 'weapon', rarity: 'Common' }, 'Weapon'],
  [{ category: 'custom', custom_category: 'old_relic', rarity: 'very_rare' }, 'Old relic · very rare'],
  [{ place_type: 'space_station' }, 'Space station'],
  [{ place_type: 'custom', custom_place_type: 'Tree house' }, 'Tree house'],
  [{ description: 'A long road.' }, 'A long road'],
])('%j is described by %j', (fields, descriptor) => {
  expect(entityDescriptor({ ...record, name: 'It', ...fields })).toBe(descriptor)
})

test('a universe is described by genre and text', () => {
  // "constructor" must come out as an ordinary word: a lookup in a plain object would find the
  // inherited member of that name.
  expect(['SciFi', 'urban-fantasy', 'constructor', undefined].map(sentenceCaseGenre)).toEqual([
    'Science Fiction',
    'Urban fantasy',
    'Constructor',
    '',
  ])
  const universe: Universe = { ...record, name: 'Vell', genre: 'noir', description: 'Rain. More rain.' }
  expect(universeDescriptor(universe)).toBe('Noir · Rain')
})

test('the words of the Studio are translated, those of the person are not', () => {
  const german = createTranslator({
    Lead: 'Hauptfigur',
    Relic: 'Relikt',
    Rare: 'Selten',
    'Urban Fantasy': 'Urbane Fantasy',
  })
  // "Relic" has a translation, yet as an occupation it is the person's own word and stays. As a
  // category, in the next case, it becomes "Relikt".
  const lead = { ...record, name: 'Mira', role: 'lead', occupation: 'Relic' }
  expect(characterDescriptor(lead, german)).toBe('Hauptfigur · relic')
  expect(entityDescriptor({ ...record, name: 'It', category: 'relic', rarity: 'rare' }, german)).toBe(
    'Relikt · selten',
  )
  expect(universeDescriptor({ ...record, name: 'Vell', genre: 'urban-fantasy' }, german)).toBe(
    'Urbane Fantasy',
  )
})

test('a search reads name, line and description, also of a nameless character', () => {
  const nameless = { ...record, role: 'lead', occupation: 'Pilot' } as Character
  // The empty first address is passed over, so the card shows the second picture.
  const card = characterPosterCard({ ...nameless, gallery_images: ['', 'b.png'] }, '/c')
  expect(card).toMatchObject({ title: 'Untitled', imageUrl: 'b.png' })
  expect(matchesPosterSearch(card, null, '  PILOT ')).toBe(true)
  // The description is searched as plain text: "on vell" runs across the asterisks around the
  // name.
  expect(matchesPosterSearch(card, 'Born on **Vell**', 'on vell')).toBe(true)
  expect(matchesPosterSearch(card, null, 'vell')).toBe(false)
  // A search of blanks counts as none, and the card stays.
  expect(matchesPosterSearch(card, null, '  ')).toBe(true)
})

test('roles and voices are read however they were stored', () => {
  expect(formatCharacterRole(' SIDE--kick ')).toBe('Side Kick')
  // A known voice is found despite blanks and capitals, and goes before the gender. Without a
  // known one the gender chooses.
  expect(resolveCharacterVoice(' Cedar ', 'female')).toBe('cedar')
  expect(resolveCharacterVoice('', 'male')).toBe('cedar')
  expect(resolveCharacterVoice('gone', 'nonbinary')).toBe('marin')
  // Normalizing leaves a known voice just as it was stored, blanks included, and replaces only an
  // unknown one.
  expect([' Cedar ', 'gone'].map(normalizeCharacterVoice)).toEqual([' Cedar ', 'marin'])
})
