/*
 * Checks which chapters still count as blank. The cases give only the fields that matter and pass
 * through `normalizePage` before the check.
 */
import { expect, test } from 'vitest'
import { chapterHasOnlyBlankPages } from './blank-pages'
import { normalizePage } from './normalize-chapter-page'

const panel = (settings = {}) => ({ layers: [{ type: 'placeholder', settings }] })

// Nine empty pages fail by their number alone, since eight is the most that a blank chapter may
// have.
test.each([
  ['no page', [], true],
  ['empty panels', [panel(), panel({ panelScript: '' })], true],
  ['more pages than a chapter begins with', Array.from({ length: 9 }, () => panel()), false],
  ['a panel with a picture', [panel(), panel({ imageUrl: '/a.png' })], false],
  ['a panel with its script', [panel({ panelScript: 'A lamp goes out.' })], false],
  ['a layout of its own', [{ templateId: 'custom', layers: [] }], false],
  ['words', [{ layers: [{ type: 'text' }] }], false],
])('a chapter with %s', (_pages, pages, isBlank) => {
  expect(chapterHasOnlyBlankPages({ pages: pages.map(normalizePage) })).toBe(isBlank)
})
