/*
 * Checks the chapter search on a small book of two chapters between two covers. The table varies
 * the query and the pages-only switch, and each row lists the expected titles, followed by the
 * place in the book where a chapter has one.
 */
import { expect, test } from 'vitest'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { mergeCoverPagesIntoChapters } from '@/frontend/lib/books/pages/book-pages'
import { createPage } from '@/frontend/lib/books/pages/create-page'
import { englishTranslator } from '@/frontend/lib/language/translator'
import { findChapters } from './find-chapters'

const chapter = (order: number, title: string, pages = [createPage()]) =>
  ({ id: title, order, title, description: '', pages }) as unknown as Chapter
/**
 * Dawn has no pages, so the pages-only rows drop it, while Under cover still keeps its index 1.
 */
const book = mergeCoverPagesIntoChapters([chapter(0, 'Dawn', []), chapter(1, 'Under cover')], {
  front_cover: createPage(),
  back_cover: createPage(),
})

test.each([
  ['', false, ['Front cover', 'Dawn 0', 'Under cover 1', 'Back cover']],
  ['', true, ['Front cover', 'Under cover 1', 'Back cover']],
  [' COVER', false, ['Front cover', 'Under cover 1', 'Back cover']],
  ['front', false, ['Front cover']],
  ['dawn', true, []],
])('“%s”, only with pages: %s', (query, onlyWithPages, expected) => {
  const found = findChapters(book, query, englishTranslator, onlyWithPages)
  expect(
    found.map(({ chapter: { title }, index }) =>
      [title, index].filter((part) => part !== undefined).join(' '),
    ),
  ).toEqual(expected)
})
