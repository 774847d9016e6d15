/*
 * Pins down how words are counted, when two texts count as the same, which chapter the outline
 * offers next, and which chapter was changed last.
 */
import { expect, test } from 'vitest'
import { countWords, formatCount, formatWordCount } from '@/frontend/lib/language/counts'
import { sameText } from '@/frontend/lib/values/same-text'
import { type Chapter, latestUpdatedChapter } from './chapter'
import { buildChapterOutlineRows, nextOutlineRow } from './chapter-outline'

// Punctuation alone counts nothing. An apostrophe or a hyphen doesn't split a word, but the comma
// in a number does, so '12,345' makes 2. A cut mark parts words without being counted, in either
// case of its letters.
test.each([
  [null, 0],
  ['', 0],
  ['— * * * —\n---', 0],
  ["Don’t, rock'n'roll well-known", 3],
  ['12,345', 2],
  ['## Two words\n   # One', 3],
  ['north[CUT]south [cut] east', 3],
  ['吾輩は猫である。名前はまだ無い。', 2],
  ['Война и мир', 3],
  ['#hashtag', 1],
])('%j counts %i', (text, count) => {
  expect(countWords(text)).toBe(count)
})

test('only one of a thing is singular', () => {
  expect([0, 1, 12_345].map((count) => formatWordCount(count))).toEqual(['0 words', '1 word', '12,345 words'])
  expect(formatCount(2, 'chapter')).toBe('2 chapters')
})

// Line endings and space around the whole text don't matter, and a missing text equals a blank
// one. Space between words and the case of letters do matter.
test.each([
  ['a\r\nb', '\n a\nb \n', true],
  [undefined, '  ', true],
  ['a b', 'a  b', false],
  ['A', 'a', false],
])('%j and %j are the same text: %s', (one, other, same) => {
  expect(sameText(one, other)).toBe(same)
})

/**
 * The blank title is there for the fallback to 'Untitled chapter'.
 */
const chapter = (id: string, current?: string, approved?: string) =>
  ({
    id,
    title: ' ',
    pages: [],
    script_current_revision_id: current,
    script_approved_revision_id: approved,
  }) as unknown as Chapter
const next = (...chapters: Chapter[]) => nextOutlineRow(buildChapterOutlineRows(chapters))?.id

test('the chapter to go on with is one that waits for the person, else the first unwritten one', () => {
  // In 'done' the current revision is the approved one. In 'changed' the current 'b' differs from
  // the approved 'a', so it waits for the person and wins although it stands last.
  const [done, unwritten, changed] = [
    chapter('done', 'a', 'a'),
    chapter('unwritten'),
    chapter('changed', 'b', 'a'),
  ]
  expect(next(done, unwritten, changed)).toBe('changed')
  expect(next(done, unwritten)).toBe('unwritten')
  // With nothing left to write or approve, the last chapter is offered.
  expect(next(done, { ...done, id: 'last' })).toBe('last')
  expect(next()).toBeUndefined()
  expect(buildChapterOutlineRows([unwritten])).toMatchObject([
    { number: 1, title: 'Untitled chapter', state: 'empty' },
  ])
})

test('the chapter changed last is found among missing and equal times', () => {
  // 'first' and 'second' name the same instant in different spellings, so the earlier in the list
  // must win. 'unknown' has no time and must lose although it comes first.
  const chapters = [
    { id: 'unknown' },
    { id: 'first', updated_at: '2026-05-01T00:00:00Z' },
    { id: 'second', updated_at: '2026-05-01T00:00:00.000Z' },
  ]
  expect(latestUpdatedChapter(chapters as Chapter[])?.id).toBe('first')
  expect(latestUpdatedChapter([])).toBeUndefined()
})
