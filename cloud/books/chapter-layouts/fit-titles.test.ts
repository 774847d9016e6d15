/*
 * Checks, with the letter measure that the layout itself uses, that a title too wide for its box
 * shrinks until its longest word stands whole on one line.
 */
import { expect, test } from 'vitest'
import { measureLetters } from '@/cloud/artists/lettering/measure-letters'
import { normalizePage } from '@/frontend/lib/books/pages/normalize-chapter-page'
import { setText } from '@/frontend/lib/books/pages/wrap-text'
import { fitTitles } from './fit-titles'

test('no word of a title is broken', () => {
  const settings = { text: 'Die Donaudampfschifffahrt', fontSize: 150 }
  // Only text layers whose name ends in "title" are fitted.
  const title = { type: 'text', name: 'Chapter title', width: 990, height: 800, settings }
  const [fitted] = fitTitles(normalizePage({ layers: [title] })).layers
  const lines = fitted?.type === 'text' ? setText(fitted.settings, fitted, measureLetters).lines : []
  expect(lines).toEqual(['Die', 'Donaudampfschifffahrt'])
})
