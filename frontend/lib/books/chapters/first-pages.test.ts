/*
 * Checks with which pages a chapter starts: none for prose, one blank page where a comic or manga
 * has no design with a panel layout, and otherwise one page for each layout in the design's
 * sequence.
 */
import { expect, test } from 'vitest'
import { DEFAULT_BOOK_DESIGN } from '@/frontend/lib/records/book-design'
import { defaultChapterDesign } from '../pages/chapter-styles'
import { firstPages } from './first-pages'

test.each([
  ['book', DEFAULT_BOOK_DESIGN, []],
  ['comic', null, ['us-comic blank 0']],
  ['manga', DEFAULT_BOOK_DESIGN, ['manga-b5 blank 0']],
  [
    'comic',
    defaultChapterDesign('comic'),
    ['us-comic hero-left 3', 'us-comic comic-grid 4', 'us-comic wide-bottom 3', 'us-comic splash 1'],
  ],
])('a new chapter of a %s in the design %j begins with', (format, book_design, pages) => {
  const first = firstPages({ format, book_design })
  expect(first.map(({ preset, templateId, layers }) => `${preset} ${templateId} ${layers.length}`)).toEqual(
    pages,
  )
})
