import { apiPath } from '@/frontend/lib/api/api-client'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { withBackTab } from '@/frontend/lib/navigation/back-links'
import type { ChapterPage } from '@/frontend/lib/records/page'
import type { ShelfSegment } from '@/frontend/lib/records/shelves'
import { bookHref } from '@/frontend/lib/worlds/projects/books'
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
  return chaptersEndpoint(universeId, projectId, segment) + apiPath`/${chapterId}`
}

export async function fetchChapters(
  universeId: string,
  projectId: string,
  segment?: ShelfSegment,
): Promise<Chapter[]> {
  const path = chaptersEndpoint(universeId, projectId, segment)
  const chapters = await fetchWithTimeout<Chapter[]>(path, {}, 10_000)
  return sortChapters(chapters.map(normalizeChapter))
}

/** A chapter as it is at this moment. */
export async function fetchChapter(
  { universeId, projectId, chapterId }: ChapterAddress,
  segment?: ShelfSegment,
): Promise<Chapter> {
  const path = chapterEndpoint(universeId, projectId, chapterId, segment)
  return normalizeChapter(await fetchWithTimeout<Chapter>(path, { cache: 'no-store' }, 10_000))
}

/** Replaces the pages of a chapter, unless they have changed since its `version`, which is its `updated_at`. */
export async function saveChapterPages(
  { universeId, projectId, chapterId }: ChapterAddress,
  version: string,
  pages: readonly ChapterPage[],
): Promise<Chapter> {
  // Without one, the service would replace them in any case.
  if (!version) throw new Error('Missing chapter version')
  const path = chapterEndpoint(universeId, projectId, chapterId)
  const body = { pages, expected_updated_at: version }
  return normalizeChapter(await fetchWithTimeout<Chapter>(path, { method: 'PUT', body }, 15_000))
}

/** The page editor of a chapter, with the way back to the book's overview. */
export function chapterEditorHref(universeId: string, projectId: string, chapterId: string): string {
  return withBackTab(`${bookHref(universeId, projectId)}/chapters/${chapterId}`, 'overview')
}
