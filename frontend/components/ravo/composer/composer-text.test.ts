/*
 * Checks the composer's text and the search for mentions as plain functions, without an editable
 * element. The cases follow a mention through its life: a query is found behind an “@”, records
 * are offered for it, names typed by hand become chips, and chips become tokens or are taken out
 * again.
 */
import { expect, test } from 'vitest'
import type { MentionEntity } from '@/frontend/lib/ravo/chat/use-entity-directory'
import { type ComposerText, composerValue, createChip, wordsOf, withoutChip } from './composer-text'
import { linkTypedMentions, mentionQuery, suggestMentions } from './mention-search'

/**
 * The id is the name in lower case, which is why the tokens expected below hold `row` and `ann`.
 */
const entity = (name: string, type: MentionEntity['type'] = 'character'): MentionEntity => ({
  id: name.toLowerCase(),
  name,
  type,
  universeId: 'abc',
  universeName: 'Emberlane',
})

const [ann, anna, milo, miro] = [entity('Ann'), entity('Anna'), entity('Milo Fenn'), entity('ミロ')]

// `first` is created earlier but stands later in the text. So the words keep the order of the
// text, while the tokens keep the order in which the chips were created.
test('a message names its chips in its words and, behind them, for the service', () => {
  const first = createChip(entity('Row', 'place'))
  const second = createChip(ann)
  expect(composerValue(['Ask ', second, ' of ', first])).toBe(
    'Ask @Ann of @Row @entity:place:row:abc @entity:character:ann:abc',
  )
})

// A query may hold single spaces, as names do. A full stop, two spaces in a row or a line break
// end it, and 63 characters are the most it can have.
test.each([
  ['ask @', ''],
  ['ask @Milo F', 'Milo F'],
  ['ask Milo', undefined],
  ['@a.b', undefined],
  ['@a  b', undefined],
  ['@a\nb', undefined],
  [`@${'x'.repeat(63)}`, 'x'.repeat(63)],
  [`@${'x'.repeat(64)}`, undefined],
])('behind %j, %j is looked for', (words, query) => {
  expect(mentionQuery(words)).toBe(query)
})

// “Ann” is missing from the result because it is passed as already mentioned. “Anna” precedes
// “Joanna”, and “Annex” precedes “Old Anna”, although the input has them the other way round.
test('records are offered kind by kind, first those that begin as typed, and none twice', () => {
  const all = [entity('Old Anna', 'place'), entity('Joanna'), anna, entity('Annex', 'place'), ann]
  expect(suggestMentions(all, 'ann', [ann]).map(({ name }) => name)).toEqual([
    'Anna',
    'Joanna',
    'Annex',
    'Old Anna',
  ])
})

// Square brackets stand for chips in the expected words. A longer name wins over a shorter one
// that it begins with, and capitals don't matter. Latin letters directly behind a name prevent the
// link, while the Japanese name is linked even with more text right behind it.
test.each([
  ['for @Anna', 'for [Anna] '],
  ['for @anna, and @ANN?', 'for [Anna], and [Ann]?'],
  ['not @Annabel, not Anna', 'not @Annabel, not Anna'],
  ['@milo fenn@Ann', '[Milo Fenn] [Ann] '],
  ['@ミロは来た', '[ミロ]は来た'],
])('of names typed by hand, “%s” becomes “%s”', (words, expected) => {
  const text = linkTypedMentions([words], [ann, anna, milo, miro])
  expect(text.map((piece) => (typeof piece === 'string' ? piece : `[${piece.entity.name}]`)).join('')).toBe(
    expected,
  )
})

// The chip lies at place 2, between two spaces. `withoutChip` therefore cuts places 2 and 3, the
// chip and the space behind it, and leaves “a ” and “b”.
test('a chip leaves no double space behind', () => {
  const chip = createChip(ann)
  const text: ComposerText = ['a ', chip, ' b']
  expect(wordsOf(withoutChip(text, chip).text)).toBe('a b')
})
