/*
 * Sorts projects onto the book or movie shelf and turns that choice into labels, filtered lists
 * and address segments. A project's shelf comes from its own `shelf` value or else from its
 * format, while a page's shelf is read from its path. Both ways end in the same two values, so
 * either result can pick a segment.
 */
import { text } from '../language/text'

/** Every project stands on one of two shelves. */
export type Shelf = 'book' | 'movie'

const bookFormats = new Set(['book', 'comic', 'manga'])

const segments = { book: 'books', movie: 'movies' } as const

export type ShelfSegment = (typeof segments)[Shelf]

export function normalizeFormat(format: string | null | undefined): string {
  return format?.trim().toLowerCase() ?? ''
}

export function shelfForFormat(format: unknown): Shelf {
  // Whatever isn't a known book format lands on the movie shelf, a missing format included: '
  // Manga ' gives 'book', null gives 'movie'.
  return typeof format === 'string' && bookFormats.has(normalizeFormat(format)) ? 'book' : 'movie'
}

/** A shelf that was chosen for the project outranks its format: "custom" is a format of both. */
export function projectShelf(project: { shelf?: unknown; format?: unknown }): Shelf {
  return project.shelf === 'book' || project.shelf === 'movie'
    ? project.shelf
    : shelfForFormat(project.format)
}

export function shelfLabel(shelf: Shelf): string {
  return shelf === 'book' ? text('Book') : text('Movie')
}

export function filterProjectsByShelf<Project extends { shelf?: unknown; format?: unknown }>(
  projects: readonly Project[],
  shelf: Shelf,
): Project[] {
  return projects.filter((project) => projectShelf(project) === shelf)
}

export function shelfFromPath(path: string | null | undefined): Shelf | undefined {
  // The closing slash counts: '/books/7' is a book, but a path that ends in '/books' gives
  // undefined.
  if (path?.includes('/books/')) return 'book'
  if (path?.includes('/movies/')) return 'movie'
  return undefined
}

export function shelfSegmentFromPath(
  path: string | null | undefined,
  fallback: Shelf = 'movie',
): ShelfSegment {
  return segments[shelfFromPath(path) ?? fallback]
}

/** The address of a project's page. */
export function projectPath(universeId: string, projectId: string, shelf: Shelf): string {
  return `/studio/universes/${universeId}/${segments[shelf]}/${projectId}`
}

export const projectHref = projectPath
