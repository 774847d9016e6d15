/*
 * Checks rows that depend on the current address: the parts of an open project, and where
 * something new is created. Both functions read the universe or project out of the path, and "new"
 * in the place of an id must not count as one.
 */
import { expect, test } from 'vitest'
import { createTranslator, englishTranslator } from '@/frontend/lib/language/translator'
import { createEntries } from './launcher-entries'
import { projectChildEntries, projectContextFromPath } from './launcher-index'

const book = '/studio/universes/u/books/b'

test.each([
  ['prose', `${book}/chapters/one/write`],
  ['manga', `${book}/chapters/one`],
])('a chapter of %s opens where it is made', (format, href) => {
  const context = projectContextFromPath(`${book}/chapters/two`)
  // The expected order shows that order counts from zero: 1 reads as "Kapitel 2", and the chapter
  // without an order comes first. A title of spaces counts as none.
  const chapters = [
    { id: 'two', title: ' ', order: 1 },
    { id: 'one', title: 'Landfall' },
  ]
  const copy = createTranslator({ 'Chapter {0}': 'Kapitel {0}', 'Untitled chapter': 'Ohne Titel' })
  const entries = context && projectChildEntries({ context, copy, format, chapters })
  expect(entries).toMatchObject([
    { label: 'Landfall', sublabel: 'Kapitel 1', href },
    { label: 'Ohne Titel', sublabel: 'Kapitel 2' },
  ])
})

test.each([
  ['/studio/universes/tide-u1/characters/c', '/studio/universes/tide-u1/movies/new'],
  ['/studio/universes', '/studio/movies'],
  ['/studio/universes/new', '/studio/movies'],
])('from %s a new movie begins at %s', (path, href) => {
  // Rows are found by id, since labels change with the language.
  const movie = createEntries(path, englishTranslator).find(({ id }) => id === 'create-movie')
  expect(movie?.href).toBe(href)
})

test('a project that is being made has no parts yet', () => {
  expect(projectContextFromPath('/studio/universes/u/movies/new')).toBeUndefined()
})
