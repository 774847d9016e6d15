/*
 * Checks how pages are grouped into what a reader shows at once, using books written as short
 * strings. `book` turns such a string into chapters, and `read` sends them through grouping,
 * flattening and unit building, then joins the page ids of each unit with "-". Chapters and pages
 * are handed over in reverse, so a right result depends on sorting by `order`.
 */
import { expect, test } from 'vitest'
import type { ChapterPage } from '@/frontend/lib/records/page'
import type { Chapter } from '../chapters/chapter'
import {
  buildReaderUnits,
  flattenReaderItems,
  groupChapterPages,
  readerChapterIndex,
  type ReaderMode,
  readerUnitItems,
  readerUnitSize,
} from './reader-units'

/**
 * `Cover` is missing here and so gets no role: that case passes only if `isCoverPage` recognises
 * the page.
 */
const roles: Record<string, string> = { front: 'front_cover', back: 'back_cover', t: 'transition' }

const pageOf = (name: string, order: number) =>
  ({ id: name, name, order, widthPx: 1988, heightPx: 3056, metadata: { role: roles[name] } }) as ChapterPage

/** `a: front | b: p1 p2` are two chapters with their pages. */
function book(text: string): Chapter[] {
  return text.split(' | ').map((chapter, order) => {
    // Splits at the last colon only, so `book-page:front_cover: front` gives the id
    // `book-page:front_cover` and one page.
    const [id = '', names = ''] = chapter.split(/:(?=[^:]*$)/)
    // Splitting an empty string gives one empty name; the filter drops it, so `a:` is a chapter
    // without pages.
    const pages = names.trim().split(' ').filter(Boolean).map(pageOf)
    // As a service may send them.
    return { id, order, pages: pages.toReversed() } as Chapter
  })
}

function read(text: string, mode: ReaderMode = 'book') {
  const chapters = groupChapterPages(book(text).toReversed())
  const units = buildReaderUnits(flattenReaderItems(chapters), mode)
  return {
    chapters,
    units,
    shown: units.map((unit) =>
      readerUnitItems(unit)
        .map(({ page }) => page.id)
        .join('-'),
    ),
  }
}

// In the third case no page is a cover, so `p1` leads alone, `t` stands alone, and `p2` pairs with
// `p3` across the chapter border.
test.each([
  ['c: front | a: p1 p2 p3 p4 p5 | d: back', 'front p1-p2 p3-p4 p5 back'],
  ['a: front p1 p2 t p3 p4', 'front p1-p2 t p3-p4'],
  ['a: p1 t p2 | b: p3', 'p1 t p2-p3'],
  ['a: p1 p2 Cover p3', 'Cover p1-p2 p3'],
  ['a:', ''],
])('the pages “%s” lie in an open book as “%s”', (pages, units) => {
  expect(read(pages).shown.join(' ')).toBe(units)
})

test('a spread keeps the room of a missing right page', () => {
  const { units } = read('a: front p1 p2 p3')
  // A spread measures 1988 + 1988 + 24 = 4000. `p3` has no right page, so its own width counts
  // twice.
  expect(units.map(readerUnitSize)).toEqual([
    { widthPx: 1988, heightPx: 3056 },
    { widthPx: 4000, heightPx: 3056 },
    { widthPx: 4000, heightPx: 3056 },
  ])
})

test('the contents lead to the first pages of each chapter, also on the right half of a spread', () => {
  // The units are front, p1-p2, p3-p4 and p5, so `b` begins in unit 2 although `p4` is its right
  // half.
  const { chapters, units } = read('book-page:front_cover: front | a: p1 p2 p3 | b: p4 | empty: | c: p5')
  expect(readerChapterIndex(chapters, units)).toMatchObject([
    { chapter: { id: 'a' }, pageCount: 3, unitIndex: 1 },
    { chapter: { id: 'b' }, pageCount: 1, unitIndex: 2 },
    { chapter: { id: 'c' }, pageCount: 1, unitIndex: 3 },
  ])
})
