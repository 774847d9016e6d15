/*
 * Checks the pages of layOutProse from two sides: pagesShowText must recognise them as showing
 * exactly the title, number and text they were made from, and the printed words must be those of
 * the manuscript without its signs of emphasis.
 */
import { expect, test } from 'vitest'
import { pagesShowText } from '@/frontend/lib/books/book-production/pages-show-text'
import { createPage } from '@/frontend/lib/books/pages/create-page'
import { DEFAULT_BOOK_DESIGN } from '@/frontend/lib/records/book-design'
import { layOutProse } from './lay-out-prose'

const written = {
  title: 'Low Water',
  number: 2,
  text: 'The tide was *early*.\n\n* * *\n\n“Eleven **minutes**,” she said.',
}

test.each([
  ['their own text', {}, true],
  ['a word that was added', { text: `${written.text} Once.` }, false],
  ['an end that was cut', { text: 'The tide was *early*.' }, false],
  ['a new name', { title: 'High Water' }, false],
  ['another place in the book', { number: 3 }, false],
])('pages are compared with %s', (_, changed, isShown) => {
  const pages = layOutProse(written, DEFAULT_BOOK_DESIGN)
  expect(pagesShowText(pages, { ...written, ...changed })).toBe(isShown)
  // A further page that holds none of the chapter's text must not change the answer.
  const forPicture = createPage({ templateId: 'prose' })
  expect(pagesShowText([...pages, forPicture], { ...written, ...changed })).toBe(isShown)
})

test('emphasis leaves its words on the page, without its signs', () => {
  // Signs go only where they enclose words. The underscore in snake_case, the stars of the sum and
  // the *** between scenes have to stay.
  const text =
    'He was *not* **there**, __never__ in snake_case, 2 * 3 * 4.\r\n\r\n***\r\n\r\n*A whole\r\nthought.*'
  const pages = layOutProse({ ...written, text }, DEFAULT_BOOK_DESIGN)
  // The first page is the opening, with number and title instead of text.
  const printed = pages
    .slice(1)
    .flatMap(({ layers }) => layers.map((layer) => (layer.type === 'text' ? layer.settings.text : '')))
  expect(printed.join('').replace(/\s+/g, ' ').trim()).toBe(
    'He was not there, never in snake_case, 2 * 3 * 4. *** A whole thought.',
  )
})
