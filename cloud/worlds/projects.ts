/*
 * Defines movies and books as two families built from one recipe, and a third group of routes that
 * reaches both by a common address. The common routes store nothing themselves: they pick a shelf,
 * by the body for a new project and by the record's kind for an existing one, and hand the call to
 * that shelf's own route. Both addresses therefore follow the same rules.
 */
import { DEFAULT_BOOK_DESIGN } from '@/frontend/lib/records/book-design'
import type { Project } from '@/frontend/lib/records/entity-records'
import { projectShelf, type Shelf } from '@/frontend/lib/records/shelves'
import { renewCovers } from '../books/book-covers'
import type { Fields } from '../records/store'
import { type Call, type Family, type Route, type RouteGroup, shownRecord } from '../requests/family'
import { familyRoutes } from '../requests/family-routes'
import { entityFamily } from './entity-family'

export const movies = shelf('movie', 'feature', 'A movie needs a name.')
export const books = withCovers(shelf('book', 'book', 'A book needs a title.'))

/** What stands on a shelf stays there, whatever its format: "custom" is a format of both. */
function shelf(kind: Shelf, format: string, nameless: string): Family<Project> {
  // The shelf is fixed by the kind, so a book sent with the shelf "movie" is still stored as a
  // book.
  return entityFamily<Project>(kind, {
    nameless,
    defaults: { format, custom_format: '' },
    examples: {
      book_design: { ...DEFAULT_BOOK_DESIGN, panelLayoutId: '', pageSequence: [''], panelStyleId: '' },
    },
    fixed: { shelf: kind },
  })
}

function withCovers(family: Family<Project>): Family<Project> {
  return {
    ...family,
    after: {
      ...family.after,
      // Takes the place of a change hook the family may already have; its other hooks are kept by
      // the spread above.
      change: (book, _previous, { store }) => renewCovers(store, book),
    },
  }
}

/**
 * Built from the finished families, so a book changed by the common address renews its covers too.
 */
const movieRoutes = operations(movies)
const bookRoutes = operations(books)

/** Movies and books by one address, for clients that don't know the shelf. */
export const projects: RouteGroup = {
  routes: [
    {
      method: 'GET',
      path: '/universes/:universe/projects',
      // Movies come first and books after them, whichever was made last.
      run: ({ store, record }) =>
        [movies, books].flatMap(({ kind }) => store.children(kind, record).map(shownRecord)),
    },
    {
      method: 'POST',
      path: '/universes/:universe/projects',
      run: (call) => (projectShelf(call.body) === 'book' ? bookRoutes : movieRoutes).create(call),
    },
    ...(['read', 'change', 'remove'] as const).map((operation): Route => ({
      method: operation === 'read' ? 'GET' : operation === 'change' ? ['PUT', 'PATCH'] : 'DELETE',
      path: '/universes/:universe/projects/:project',
      run: (call) => (call.record.kind === 'book' ? bookRoutes : movieRoutes)[operation](call),
    })),
  ],
}

type Answer = (call: Call) => unknown

/** How the shelf's own addresses answer. */
function operations(family: Family<Fields>) {
  const answers = familyRoutes(family).map(
    (route): Answer =>
      (call) =>
        route.run?.(call),
  )
  // Taken by position, so this relies on familyRoutes giving list, create, read, change and remove
  // in that order. The types are all alike and wouldn't reveal a swap.
  const [, create, read, change, remove] = answers as [Answer, Answer, Answer, Answer, Answer]
  return { create, read, change, remove }
}
