/*
 * Creates, changes and deletes chapters on the service and keeps the cached chapter and lists in
 * step. A new chapter enters the list once the service has answered, whereas a change is shown at
 * once and then settled with the answer, or taken back on failure. Changes run in turn, and
 * whatever an earlier one brings back is merged with regard to those that still follow it. The
 * shelf given to a hook decides the segment of the paths it uses.
 */
import { type QueryClient, useMutation } from '@tanstack/react-query'
import { changeRecord, plainFailure } from '@/frontend/lib/api/record-request'
import { forgetWordsOf } from '@/frontend/lib/autosave/unsaved-forms'
import type { ChapterPage } from '@/frontend/lib/records/page'
import type { Shelf } from '@/frontend/lib/records/shelves'
import { newestFields, inTurn, laterChanges } from '@/frontend/lib/worlds/entities/changes-in-turn'
import { optimisticEdit } from '@/frontend/lib/worlds/entities/optimistic-edit'
import { type Chapter, normalizeChapter, sortChapters } from './chapter'
import {
  type BookAddress,
  cachedChapter,
  chapterKey,
  chapterListKey,
  editCachedChapter,
  refreshChapterLists,
  siblingChaptersKey,
  stopReadingChapter,
} from './chapter-cache'
import { type ChapterAddress, chapterEndpoint, chaptersEndpoint } from './chapter-requests'
import { useChapterSegment } from './use-chapter-segment'

interface NewChapter extends BookAddress {
  title: string
  description?: string
  pages?: ChapterPage[]
}

/** Puts a new chapter at the end of its book. */
export function useCreateChapter(shelf?: Shelf) {
  const segment = useChapterSegment(shelf)
  return useMutation({
    async mutationFn({ title, description = '', pages = [], ...book }: NewChapter, { client }) {
      const { universeId, projectId } = book
      const chapter = await changeRecord<Chapter>(chaptersEndpoint(universeId, projectId, segment), {
        method: 'POST',
        body: {
          title: title.trim() || 'Untitled Chapter',
          description,
          order: nextPlace(client.getQueryData<Chapter[]>(chapterListKey(book))),
          context: { characters: [], places: [], items: [] },
          pages,
        },
        failure: plainFailure('Failed to create chapter'),
      })
      return normalizeChapter(chapter)
    },
    onSuccess(chapter, book, _shown, { client }) {
      // A list that isn't cached stays so: the updater then returns undefined, which writes
      // nothing. Otherwise a list of this one chapter would pass for the whole book.
      client.setQueryData<Chapter[]>(
        chapterListKey(book),
        (chapters) => chapters && sortChapters([...chapters, chapter]),
      )
      refreshChapterLists(client, book)
    },
  })
}

/** Unknown while the other chapters are: the service then puts the new one at the end by itself. */
function nextPlace(chapters: readonly Chapter[] | undefined): number | undefined {
  // One more than the highest place, not the number of chapters, since deleting leaves gaps:
  // places 0 and 2 give 3, where counting would give 2 again. The -1 makes an empty book start at
  // 0.
  return chapters && Math.max(-1, ...chapters.map(({ order }) => order)) + 1
}

export interface ChapterChange extends ChapterAddress {
  /** Only these fields are changed. All others may be newer on the service than here. */
  updatedData: Partial<Chapter>
}

/**
 * Changes of other chapters stand in the same line, but have no bearing on the fields of this one.
 */
const laterThan = (change: ChapterChange, client: QueryClient) =>
  laterChanges(client, 'chapter', change, ({ chapterId }) => chapterId === change.chapterId)

export function useUpdateChapter(shelf?: Shelf) {
  const segment = useChapterSegment(shelf)
  return useMutation({
    ...inTurn('chapter'),
    async mutationFn({ updatedData, universeId, projectId, chapterId }: ChapterChange) {
      const chapter = await changeRecord<Chapter>(
        chapterEndpoint(universeId, projectId, chapterId, segment),
        {
          method: 'PUT',
          body: updatedData,
          failure: plainFailure('Failed to update chapter'),
        },
      )
      return normalizeChapter(chapter)
    },
    async onMutate({ updatedData, ...address }: ChapterChange, { client }) {
      // A read still under way could otherwise end after the edit and put the old record back on
      // the screen.
      await stopReadingChapter(client, address)
      // Has to be taken before the edit below, or a failure would restore the very values that
      // were refused.
      const before = cachedChapter(client, address)
      editCachedChapter(client, address, updatedData)
      return { before }
    },
    onSuccess(stored, change, _shown, { client }) {
      // Other fields may be changing at this moment.
      editCachedChapter(client, change, newestFields(stored, change, laterThan(change, client)))
    },
    onError(_failure, change, shown, { client }) {
      // Without a cached chapter there was nothing to remember, and so there is nothing to
      // restore.
      if (!shown?.before) return
      editCachedChapter(client, change, newestFields(shown.before, change, laterThan(change, client)))
    },
    // Runs after success and failure alike, so a change that was taken back is also compared with
    // the service again. Of several changes in line, only the last gets past the check.
    onSettled(_stored, _failure, address, _shown, { client }) {
      // The service doesn't know yet what is shown.
      if (laterThan(address, client).length > 0) return
      // Only the chapter's own query; others whose keys merely begin with the same parts are left
      // alone.
      void client.invalidateQueries({ queryKey: chapterKey(address), exact: true })
      refreshChapterLists(client, address)
      const { universeId, projectId, chapterId } = address
      const path = chapterEndpoint(universeId, projectId, chapterId, segment)
      // The breadcrumb is cached under the path of the chapter, so this has to be built with the
      // same segment.
      void client.invalidateQueries({ queryKey: ['breadcrumb-entity', path] })
    },
  })
}

export function useDeleteChapter(shelf?: Shelf) {
  const segment = useChapterSegment(shelf)
  return useMutation({
    mutationFn: ({ universeId, projectId, chapterId }: ChapterAddress) =>
      changeRecord(chapterEndpoint(universeId, projectId, chapterId, segment), {
        method: 'DELETE',
        failure: plainFailure('Failed to delete chapter'),
      }),
    onSuccess(_nothing, address, _shown, { client }) {
      // Only after success: if the deletion fails, unsaved words are still there.
      forgetWordsOf(address.chapterId)
      // The page of the chapter may still be leaving, and would ask for it again.
      client.removeQueries({ queryKey: chapterKey(address), type: 'inactive' })
    },
    ...optimisticEdit<Chapter[], ChapterAddress>({
      keyOf: chapterListKey,
      // The remaining chapters keep their `order`; nobody moves up into the gap.
      edit: (chapters, { chapterId }) => chapters.filter(({ id }) => id !== chapterId),
      alsoRefresh: (address) => [siblingChaptersKey(address)],
    }),
  })
}
