/*
 * Builds the addresses of a book's chapters and reads the list. The endpoint of one chapter
 * extends that of the list, and the fetch uses the same list endpoint, so a change of path is made
 * in one place.
 */
import { apiPath } from '../api/api-client'
import { fetchWithTimeout } from '../api/fetch-with-timeout'
import { withBackTab } from '../navigation/back-links'
import { bookHref } from '../projects/books'
import type { ShelfSegment } from '../projects/shelves'
import { type Chapter, normalizeChapter, sortChapters } from './chapter'

export interface ChapterAddress {
  universeId: string
  projectId: string
  chapterId: string
}

export function chaptersEndpoint(
  universeId: string,
  projectId: string,
  segment: ShelfSegment = 'books',
): string {
  return apiPath`/api/universes/${universeId}/${segment}/${projectId}/chapters`
}

export function chapterEndpoint(
  universeId: string,
  projectId: string,
  chapterId: string,
  segment?: ShelfSegment,
): string {
  // An undefined segment is passed on as it is, and the default `'books'` of the list endpoint
  // then applies.
  return chaptersEndpoint(universeId, projectId, segment) + apiPath`/${chapterId}`
}

export async function fetchChapters(
  universeId: string,
  projectId: string,
  segment?: ShelfSegment,
): Promise<Chapter[]> {
  const path = chaptersEndpoint(universeId, projectId, segment)
  const chapters = await fetchWithTimeout<Chapter[]>(path, {}, 10_000)
  // Normalised first, so that the sorting works on the same shape that callers receive.
  return sortChapters(chapters.map(normalizeChapter))
}

/** The page editor of a chapter, with the way back to the book's overview. */
export function chapterEditorHref(universeId: string, projectId: string, chapterId: string): string {
  return withBackTab(`${bookHref(universeId, projectId)}/chapters/${chapterId}`, 'overview')
}
