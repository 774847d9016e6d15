/*
 * Checks how a design is completed for a comic or manga, and that the layouts on offer lead to
 * pages with panels.
 */
import { expect, test } from 'vitest'
import { DEFAULT_BOOK_DESIGN } from '@/frontend/lib/records/book-design'
import { applyBookDesignToPage } from './apply-book-design'
import {
  CHAPTER_PAGE_LAYOUT_OPTIONS,
  CHAPTER_STYLE_PRESETS,
  chapterDesignOf,
  defaultChapterDesign,
  withChapterPageSequence,
} from './chapter-styles'
import { createPage } from './create-page'

// In the first case the page that the design names takes the place of the style's own opening, and
// the other three follow from the style. In the second no comic style matches, so the classic one
// fills in. In the third a stored sequence stays as it is, even with one page.
test.each([
  [
    { presetId: 'comic-noir', panelLayoutId: 'grid-2x1' },
    'grid-2x1 dynamic-diagonal-halves grid-1x2 full-bleed',
  ],
  [{}, 'hero-left comic-grid wide-bottom splash'],
  [{ presetId: 'comic-noir', pageSequence: ['splash'] }, 'splash'],
])('the design %j opens a comic with', (design, sequence) => {
  const completed = withChapterPageSequence({ ...DEFAULT_BOOK_DESIGN, ...design }, 'comic')
  expect(completed.pageSequence.join(' ')).toBe(sequence)
  // The ink must still be that of the given design: completing it borrows pages from the style,
  // not colours.
  expect(completed).toMatchObject({
    panelLayoutId: completed.pageSequence[0],
    inkColor: DEFAULT_BOOK_DESIGN.inkColor,
  })
})

test('a manga in the style of a comic is laid out in the first style for manga', () => {
  expect(chapterDesignOf(defaultChapterDesign('comic'), 'manga').presetId).toBe('manga-classic')
  expect(chapterDesignOf({ ...defaultChapterDesign('manga'), inkColor: '#123456' }, 'manga').inkColor).toBe(
    '#123456',
  )
})

test('every layout that a style or a person can choose has panels', () => {
  const layouts = [
    ...CHAPTER_STYLE_PRESETS.flatMap(({ design }) => design.pageSequence),
    ...CHAPTER_PAGE_LAYOUT_OPTIONS.map(({ value }) => value),
  ]
  // Collects the ids of layouts without panels, so that a failure names them.
  const empty = layouts.filter((templateId) => {
    const page = applyBookDesignToPage(createPage({ templateId }), defaultChapterDesign('comic'))
    return page.layers.length === 0
  })
  expect(empty).toEqual([])
})
