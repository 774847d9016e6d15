/*
 * Reads, saves, deletes and applies the chapter templates that a book keeps. The reading needs a
 * session and both ids. The three changes share `useTemplateChange`, which invalidates one list
 * after a success, so that a screen showing it gets it anew.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { apiPath } from '@/frontend/lib/api/api-client'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { changeRecord, plainFailure } from '@/frontend/lib/api/record-request'
import { defaultQueryOptions } from '@/frontend/lib/cache/default-query-options'
import { entityDetailApiPath } from '@/frontend/lib/cache/entity-keys'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import { text } from '@/frontend/lib/language/text'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import type { Chapter } from './chapter'

/** The layout of a chapter, kept for further chapters of the same book. */
export interface ChapterTemplate {
  id: string
  name: string
  pages: ChapterPage[]
}

interface Book {
  universeId: string
  projectId: string
}

type TemplateAddress = Book & { templateId: string }

/**
 * Holds both ids, so the templates of two books don't share a cache entry. Saving and deleting
 * invalidate this same key.
 */
export function chapterTemplatesKey(universeId: string, projectId: string): string[] {
  return ['chapter-sequence-templates', universeId, projectId]
}

const templatesPath = ({ universeId, projectId }: Book) =>
  `${entityDetailApiPath('book', universeId, projectId)}/chapter-templates`

export function useChapterSequenceTemplates(universeId = '', projectId = '', enabled = true) {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    ...defaultQueryOptions,
    queryKey: chapterTemplatesKey(universeId, projectId),
    queryFn: () => fetchWithTimeout<ChapterTemplate[]>(templatesPath({ universeId, projectId }), {}, 10_000),
    enabled: enabled && isSignedIn && universeId !== '' && projectId !== '',
  })
}

/**
 * The pages themselves aren't sent: the body names only the chapter whose layout is kept, and the
 * answer carries the finished template.
 */
export const useSaveChapterTemplate = () =>
  useTemplateChange(
    ({ chapterId, name, ...book }: Book & { chapterId: string; name: string }) =>
      changeRecord<ChapterTemplate>(templatesPath(book), {
        method: 'POST',
        body: { chapter_id: chapterId, name },
        failure: plainFailure(text('Could not save chapter template')),
      }),
    chapterTemplatesKey,
  )

export const useDeleteChapterTemplate = () =>
  useTemplateChange(
    ({ templateId, ...book }: TemplateAddress) =>
      changeRecord(templatesPath(book) + apiPath`/${templateId}`, {
        method: 'DELETE',
        failure: plainFailure(text('Could not delete chapter template')),
      }),
    chapterTemplatesKey,
  )

/**
 * The answer is a chapter, not a template, so the list to refresh is that of the project's
 * chapters. No body is needed, as the path already names the template.
 */
export const useCreateChapterFromTemplate = () =>
  useTemplateChange(
    ({ templateId, ...book }: TemplateAddress) =>
      changeRecord<Chapter>(templatesPath(book) + apiPath`/${templateId}/use`, {
        method: 'POST',
        failure: plainFailure(text('Could not create chapter from template')),
      }),
    queryKeys.chapters,
  )

/** `changedKey` names the list that the change belongs to. */
function useTemplateChange<Input extends Book, Stored>(
  mutationFn: (input: Input) => Promise<Stored>,
  changedKey: (universeId: string, projectId: string) => string[],
) {
  return useMutation({
    mutationFn,
    // The ids come from the input and not from the answer, because a deletion gives no typed
    // record to read them from. The refetch isn't awaited, so a caller sees the success before the
    // new list is there.
    onSuccess(_stored, { universeId, projectId }, _shown, { client }) {
      void client.invalidateQueries({ queryKey: changedKey(universeId, projectId) })
    },
  })
}
