/*
 * Writes diffs in a short notation, with [removed] and {added} words, to check how changes are
 * grouped, counted and split.
 */
import { expect, test } from 'vitest'
import { diffWords, splitDiffParagraphs, summarizeDiff } from './word-diff'

/** "a [-b-] {+c+} d" */
const marked = (current: string, proposed: string) =>
  diffWords(current, proposed)
    .map(({ kind, text }) => ({ same: text, del: `[${text}]`, ins: `{${text}}` })[kind])
    .join('')

// Three unchanged words between two changes are drawn into one change, four are not. A blank line
// keeps changes apart, an unchanged end stays unchanged, and line endings alone make no
// difference.
test.each([
  ['The old house stood.', 'The new house stood.', 'The [old]{new} house stood.'],
  ['a one b c d two e', 'a ONE b c d TWO e', 'a [one b c d two]{ONE b c d TWO} e'],
  ['a one b c d e two f', 'a ONE b c d e TWO f', 'a [one]{ONE} b c d e [two]{TWO} f'],
  ['one\n\ntwo', 'ONE\n\nTWO', '[one]{ONE}\n\n[two]{TWO}'],
  ['one b', 'ONE b', '[one]{ONE} b'],
  ['', 'New.', '{New.}'],
  ['Same\r\ntext', 'Same\ntext', 'Same\ntext'],
])('%j against %j reads %j', (current, proposed, diff) => {
  expect(marked(current, proposed)).toBe(diff)
})

test('a diff holds both texts whole, and counts what it changes', () => {
  const current = 'Rain fell on the harbour. Nobody came.\n\nMara waited.'
  const proposed = 'Snow fell on the quiet harbour.\n\nMara waited, and waited.'
  const segments = diffWords(current, proposed)
  const without = (kind: string) =>
    segments.flatMap((segment) => (segment.kind === kind ? [] : [segment.text])).join('')
  // Leaving out the added parts must give the current text, and leaving out the removed ones the
  // proposed text.
  expect([without('ins'), without('del')]).toEqual([current, proposed])
  // "fell on the" and "harbour." are folded into the first change, so it counts 7 words out and 6
  // in; "waited, and" adds the other 2.
  expect(summarizeDiff(segments)).toEqual({ removed: 7, added: 8, changes: 2 })
  expect(splitDiffParagraphs(segments)).toHaveLength(2)
  expect(summarizeDiff(diffWords('a', 'a')).changes).toBe(0)
})

test('two long texts without a common word count as one change', () => {
  const [one, other] = ['a', 'b'].map((name) => `${name} `.repeat(3000))
  // The spaces between the words may match, but a gap without words is folded too.
  expect(diffWords(`${one}end`, `${other}END`).map(({ kind }) => kind)).toEqual(['del', 'ins'])
})
