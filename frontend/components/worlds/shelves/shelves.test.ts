/*
 * Checks how entities and projects are searched and where a book is taken up again. The records
 * are casts with few fields, so code under test that reads further ones finds undefined.
 */
import { expect, test } from 'vitest'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import type { Project } from '@/frontend/lib/records/entity-records'
import { continueBook } from './continue-book'
import type { ListedEntity } from './listed-entity'
import { entityMatches, projectMatches } from './shelf-search'

// The query isn't trimmed here: ' ' matches the spaces in the description, while 'ada ' fails
// because nothing follows the name.
test.each([
  ['ADA', true],
  ['of vell', true],
  [' ', true],
  ['ada ', false],
  ['', true],
])('a character is found by %j: %s', (query, isFound) => {
  const character = { name: 'Ada', description: 'Keeper of Vell' } as ListedEntity
  expect(entityMatches(character, query)).toBe(isFound)
})

test('a record without texts is found only while nothing is looked for', () => {
  // A missing text must not be searched as the word "undefined".
  expect([entityMatches({} as ListedEntity, ''), entityMatches({} as ListedEntity, 'undefined')]).toEqual([
    true,
    false,
  ])
})

// Projects do trim: ' ' becomes an empty query and finds everything. `join` writes null as
// nothing, so "null" finds nothing.
test.each<[string, Partial<Project>, boolean]>([
  [' MANGA ', { format: 'manga' }, true],
  ['radio', { format: 'custom', custom_format: 'Radio play' }, true],
  ['null', { description: null }, false],
  [' ', {}, true],
])('%j finds the project %j: %s', (query, project, isFound) => {
  // The name contains none of the words looked for, so a hit comes from the format.
  expect(projectMatches({ name: 'Undertow', ...project } as Project, query)).toBe(isFound)
})

const chapter = (id: string, fields: Partial<Chapter> = {}) =>
  ({ id, pages: [], ...fields }) as unknown as Chapter

// The manga chapter changed last stands first, so taking the last in the list would fail.
test.each<[string, string, Chapter[], string]>([
  [
    'book',
    'what waits for the person',
    [chapter('1'), chapter('2', { script_current_revision_id: 'r' })],
    '2/write?continue=1',
  ],
  [
    'manga',
    'the pages changed last',
    [chapter('1', { updated_at: '2026-05-02' }), chapter('2', { updated_at: '2026-05-01' })],
    '1?backTab=overview',
  ],
])('a %s goes on with %s', (format, _what, chapters, target) => {
  const book = { id: 'b', universe_id: 'u', format } as Project
  expect(continueBook(book, chapters)?.href).toBe(`/studio/universes/u/books/b/chapters/${target}`)
  expect(continueBook(book, [])).toBeUndefined()
})
