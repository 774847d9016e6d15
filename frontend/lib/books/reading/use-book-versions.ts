import { useMutation, useQuery } from '@tanstack/react-query'
import { apiPath } from '@/frontend/lib/api/api-client'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { changeRecord } from '@/frontend/lib/api/record-request'
import { defaultQueryOptions } from '@/frontend/lib/cache/default-query-options'
import { entityDetailApiPath } from '@/frontend/lib/cache/entity-keys'
import { text } from '@/frontend/lib/language/text'
import type { BookPages } from '@/frontend/lib/records/page'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { type Chapter, normalizeChapter } from '../chapters/chapter'
import { saveBookPages } from '../page-editor/save-pages'

/** A book as it was at one moment, to be read and not changed. */
export interface BookVersion {
  id: string
  name: string
  /** What the book was called then. */
  project_name: string
  cover_url: string
  /** The point of the cover that stays in view, in percent. */
  focal_point_x: number | null
  focal_point_y: number | null
  chapter_count: number
  page_count: number
  created_at: string
}

export interface BookVersionDetail extends BookVersion {
  chapters: Chapter[]
  book_pages: BookPages | null
}

const versionsPath = (universeId: string, projectId: string) =>
  `${entityDetailApiPath('book', universeId, projectId)}/versions`

/** It begins the key of every version, so it is invalidated exactly: a deleted version would be read again. */
const versionsKey = (universeId: string, projectId: string) => ['book-versions', universeId, projectId]

/** The saved versions of a book, newest first. */
export function useBookVersions(universeId = '', projectId = '') {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    ...defaultQueryOptions,
    queryKey: versionsKey(universeId, projectId),
    queryFn: () => fetchWithTimeout<BookVersion[]>(versionsPath(universeId, projectId), {}, 10_000),
    enabled: isSignedIn && universeId !== '' && projectId !== '',
  })
}

/** One version with all its pages. */
export function useBookVersion(universeId = '', projectId = '', versionId = '') {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    ...defaultQueryOptions,
    queryKey: [...versionsKey(universeId, projectId), versionId],
    async queryFn() {
      const path = versionsPath(universeId, projectId) + apiPath`/${versionId}`
      const version = await fetchWithTimeout<BookVersionDetail>(path, {}, 20_000)
      return { ...version, chapters: version.chapters.map(normalizeChapter) }
    },
    enabled: isSignedIn && universeId !== '' && projectId !== '' && versionId !== '',
  })
}

export function useCreateBookVersion(universeId: string, projectId: string) {
  return useMutation({
    async mutationFn(name: string) {
      if (!(await saveBookPages(projectId))) {
        throw new Error(text('The pages are still saving. Try again in a moment.'))
      }
      const path = versionsPath(universeId, projectId)
      return fetchWithTimeout<BookVersion>(path, { method: 'POST', body: { name } }, 30_000)
    },
    // Also after a failure: only the answer may have been lost.
    onSettled: (_version, _failure, _name, _shown, { client }) =>
      void client.invalidateQueries({ queryKey: versionsKey(universeId, projectId), exact: true }),
  })
}

export function useDeleteBookVersion(universeId: string, projectId: string) {
  return useMutation({
    async mutationFn(versionId: string) {
      await changeRecord(versionsPath(universeId, projectId) + apiPath`/${versionId}`, {
        method: 'DELETE',
        failure: async () => text('Could not delete this version. Please try again.'),
      })
      return versionId
    },
    onSuccess(versionId, _id, _shown, { client }) {
      const queryKey = versionsKey(universeId, projectId)
      client.setQueryData<BookVersion[]>(queryKey, (versions) =>
        versions?.filter(({ id }) => id !== versionId),
      )
      client.removeQueries({ queryKey: [...queryKey, versionId] })
      void client.invalidateQueries({ queryKey, exact: true })
    },
  })
}
