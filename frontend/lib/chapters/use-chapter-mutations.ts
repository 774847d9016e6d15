/*
 * Creates, changes and deletes chapters on the service and keeps two cached places in step: the
 * chapter's own entry and its book's list. Creating waits for the answer before it touches the
 * list, whereas a change shows at once and is corrected by the answer or taken back on failure.
 * Edits move single fields, not whole chapters, so that changes running side by side don't undo
 * each other. Afterwards the entries concerned are marked as old, so the service has the last
 * word.
 */
import { type QueryClient, useMutation } from '@tanstack/react-query'
import { changeRecord, plainFailure } from '../api/record-request'
import { breadcrumbTreeKey } from '../breadcrumbs/breadcrumb-tree'
import { queryKeys } from '../cache/query-keys'
import { optimisticEdit } from '../entities/optimistic-edit'
import { createPage } from '../pages/create-page'
import { type Chapter, normalizeChapter, sortChapters } from './chapter'
import { type ChapterAddress, chapterEndpoint, chaptersEndpoint } from './chapter-requests'
import { useChapterSegment } from './use-chapter-segment'

type BookAddress = Omit<ChapterAddress, 'chapterId'>

interface NewChapter extends BookAddress {
  title: string
  description?: string
  /** The format of its first page; without one, the chapter begins without pages. */
  firstPagePresetId?: string
}

const listKey = ({ universeId, projectId }: BookAddress) => queryKeys.chapters(universeId, projectId)
const chapterKey = ({ universeId, projectId, chapterId }: ChapterAddress) =>
  queryKeys.chapter(universeId, projectId, chapterId)

/** Puts a new chapter at the end of its book. */
export function useCreateChapter() {
  const segment = useChapterSegment()
  return useMutation({
    async mutationFn({ title, description = '', firstPagePresetId, ...book }: NewChapter, { client }) {
      const { universeId, projectId } = book
      const chapter = await changeRecord<Chapter>(chaptersEndpoint(universeId, projectId, segment), {
        method: 'POST',
        body: {
          title: title.trim() || 'Untitled Chapter',
          description,
          order: nextPlace(client.getQueryData<Chapter[]>(listKey(book))),
          context: { characters: [], places: [], items: [] },
          pages: firstPagePresetId ? [createPage({ presetId: firstPagePresetId })] : [],
        },
        failure: plainFailure('Failed to create chapter'),
      })
      return normalizeChapter(chapter)
    },
    onSuccess(chapter, book, _shown, { client }) {
      // A list that isn't cached stays that way: returning undefined writes nothing. A list made
      // of the new chapter alone would pass for the whole book.
      client.setQueryData<Chapter[]>(
        listKey(book),
        (chapters) => chapters && sortChapters([...chapters, chapter]),
      )
      refreshLists(client, book)
    },
  })
}

/** Unknown while the other chapters are: the service then puts the new one at the end by itself. */
function nextPlace(chapters: readonly Chapter[] | undefined): number | undefined {
  // Orders 0, 1 and 4 give 5, so gaps aren't filled. The `-1` makes an empty book start at 0,
  // where `Math.max` without arguments would give `-Infinity`.
  return chapters && Math.max(-1, ...chapters.map(({ order }) => order)) + 1
}

export interface ChapterChange extends ChapterAddress {
  /** Only these fields are changed. All others may be newer on the service than here. */
  updatedData: Partial<Chapter>
}

export function useUpdateChapter() {
  const segment = useChapterSegment()
  return useMutation({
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
    // Shows the change before the service has answered. The returned `before` reaches `onError` as
    // `shown`, and has to be taken before the edit, or there would be nothing old to go back to.
    async onMutate({ updatedData, ...address }: ChapterChange, { client }) {
      // A read that is under way would bring the old chapter back.
      for (const queryKey of [chapterKey(address), listKey(address)]) {
        await client.cancelQueries({ queryKey, exact: true })
      }
      const before = cachedChapter(client, address)
      editCachedChapter(client, address, updatedData)
      return { before }
    },
    // Takes over just the fields this change has sent, as the service stored them. If a title and
    // a description are saved at the same time, the answer to the title can't overwrite the
    // description that is already shown.
    onSuccess(stored, { updatedData, ...address }, _shown, { client }) {
      // Other fields may be changing at this moment.
      editCachedChapter(client, address, fieldsOf(stored, updatedData))
    },
    onError(_failure, { updatedData, ...address }, shown, { client }) {
      // Puts back the changed fields alone, so another edit made meanwhile stays. If the chapter
      // was in neither cached place there is no `before`, and nothing to restore.
      if (shown?.before) editCachedChapter(client, address, fieldsOf(shown.before, updatedData))
    },
    // Runs after success and failure alike. The reads aren't awaited, so the mutation doesn't stay
    // pending for them.
    onSettled(_stored, _failure, address, _shown, { client }) {
      void client.invalidateQueries({ queryKey: chapterKey(address), exact: true })
      refreshLists(client, address)
      const { universeId, projectId, chapterId } = address
      const path = chapterEndpoint(universeId, projectId, chapterId, segment)
      // The breadcrumb files its entry under the request path, so this must be the same endpoint,
      // segment included, as the one the change went to.
      void client.invalidateQueries({ queryKey: ['breadcrumb-entity', path] })
    },
  })
}

export function useDeleteChapter() {
  const segment = useChapterSegment()
  return useMutation({
    mutationFn: ({ universeId, projectId, chapterId }: ChapterAddress) =>
      changeRecord(chapterEndpoint(universeId, projectId, chapterId, segment), {
        method: 'DELETE',
        failure: plainFailure('Failed to delete chapter'),
      }),
    onSuccess(_nothing, address, _shown, { client }) {
      // The page of the chapter may still be leaving, and would ask for it again.
      client.removeQueries({ queryKey: chapterKey(address), type: 'inactive' })
    },
    ...optimisticEdit<Chapter[], ChapterAddress>({
      keyOf: listKey,
      // Edits the cached list without the deleted chapter; the others keep their order values, so
      // a gap may remain.
      edit: (chapters, { chapterId }) => chapters.filter(({ id }) => id !== chapterId),
      alsoRefresh: (address) => [siblingsKey(address)],
    }),
  })
}

/**
 * Prefers the chapter's own entry and falls back to its place in the list, so a chapter that was
 * never opened can still be restored after a failure.
 */
function cachedChapter(client: QueryClient, address: ChapterAddress): Chapter | undefined {
  const chapters = client.getQueryData<Chapter[]>(listKey(address))
  return (
    client.getQueryData<Chapter>(chapterKey(address)) ?? chapters?.find(({ id }) => id === address.chapterId)
  )
}

function editCachedChapter(client: QueryClient, address: ChapterAddress, changes: Partial<Chapter>) {
  // An updater that returns undefined leaves the cache as it is, so neither place is created from
  // a few changed fields.
  client.setQueryData<Chapter>(chapterKey(address), (chapter) => chapter && { ...chapter, ...changes })
  // Sorted again because a change may carry a new `order`, which moves the chapter within the
  // list.
  client.setQueryData<Chapter[]>(
    listKey(address),
    (chapters) =>
      chapters &&
      sortChapters(
        chapters.map((chapter) => (chapter.id === address.chapterId ? { ...chapter, ...changes } : chapter)),
      ),
  )
}

/** Those fields of a chapter that a change names. */
function fieldsOf(chapter: Chapter, change: Partial<Chapter>): Partial<Chapter> {
  // For a stored chapter with title "A" and order 2 and a change `{ title: 'B' }`, this gives `{
  // title: 'A' }`: the names come from the change, the values from the chapter.
  return Object.fromEntries(Object.keys(change).map((field) => [field, chapter[field as keyof Chapter]]))
}

const siblingsKey = ({ universeId, projectId }: BookAddress) =>
  breadcrumbTreeKey('chapters', { universes: universeId, books: projectId })

/**
 * Both the list and the breadcrumb's siblings show chapters of this book, so they are marked
 * together. Screens that show them read again in the background.
 */
function refreshLists(client: QueryClient, book: BookAddress) {
  void client.invalidateQueries({ queryKey: listKey(book) })
  void client.invalidateQueries({ queryKey: siblingsKey(book) })
}
