/*
 * Checks that `layoutByWeight` picks the layout whose large panel falls on the longest moment, in
 * both reading directions, and keeps the layout where the second panel is the heaviest.
 */
import { expect, test } from 'vitest'
import { layOutPanels } from '@/cloud/books/chapter-layouts/lay-out-panels'
import { defaultChapterDesign } from '@/frontend/lib/books/pages/chapter-styles'
import { layoutByWeight } from './page-layout'

/**
 * Four times the sentence is far beyond 1.3 times the short one, so the heaviest panel is clear.
 */
const [much, little] = ['The whole harbour burns, and everybody runs. '.repeat(4), 'She waits.']

test.each([
  ['wide-bottom', 'ltr', [much, little, little], 'hero-left'],
  ['hero-right', 'rtl', [little, little, much], 'wide-bottom'],
  // Read last, it would tell the end of the page too early.
  ['hero-left', 'ltr', [little, much, little], 'hero-left'],
] as const)(
  '%s, read %s, has its large panel where most happens',
  (template, direction, moments, expected) => {
    const script = moments.map((moment, at) => `# Panel ${at + 1}: Moment\n${moment}`).join('\n\n')
    const design = defaultChapterDesign(direction === 'rtl' ? 'manga' : 'comic')
    const [page] = layOutPanels(script, {}, { sequence: [template], design, direction })
    // Without a page this is undefined, and the test fails.
    expect(page && layoutByWeight(page, direction)).toBe(expected)
  },
)
