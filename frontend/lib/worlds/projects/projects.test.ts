/*
 * Pins down how projects are sorted onto shelves, how paths name a shelf, and how formats,
 * statuses and book subtitles read, mostly for missing, padded or unknown values.
 */
import { expect, test } from 'vitest'
import { projectShelf, shelfFromPath, shelfSegmentFromPath } from '@/frontend/lib/records/shelves'
import { bookSubtitle } from './books'
import { projectFormatLabel, projectStatusLabel } from './project-options'

// A known shelf outranks the format; an unknown one such as "attic" is passed over, and the format
// decides.
test.each([
  [{ shelf: 'book', format: 'feature' }, 'book'],
  [{ shelf: 'movie', format: 'comic' }, 'movie'],
  [{ format: ' Manga ' }, 'book'],
  [{ shelf: 'attic', format: 'custom' }, 'movie'],
  [{ format: 7 }, 'movie'],
])('%o stands on the %s shelf', (project, shelf) => {
  expect(projectShelf(project)).toBe(shelf)
})

test('a path names a shelf only as a folder on the way', () => {
  expect(shelfFromPath('/studio/universes/u/books/b/movies/')).toBe('book')
  // Here "books" is the last segment with nothing below it, so no shelf is named.
  expect(shelfFromPath('/studio/books')).toBeUndefined()
  expect(shelfSegmentFromPath('/studio', 'book')).toBe('books')
})

// The labels are worked out while this table is built, so an error thrown there stops the file
// before its tests run.
test.each([
  [projectFormatLabel('custom', '  Zine '), 'Zine'],
  [projectFormatLabel('custom', ' '), 'Custom...'],
  [projectFormatLabel('opera'), 'opera'],
  [projectFormatLabel(undefined), ''],
  [projectStatusLabel(''), 'Idea'],
  [projectStatusLabel('on_hold', 'unused'), 'On hold'],
  [bookSubtitle({ formatLabel: 'Book', chapterCount: 3 }), '3 chapters'],
  [bookSubtitle({ formatLabel: 'Manga', chapterCount: 0 }), 'Manga · No chapters yet'],
  [bookSubtitle({ formatLabel: 'BOOK', chapterCount: undefined }), ''],
])('a label reads "%s"', (label, expected) => {
  expect(label).toBe(expected)
})
