/*
 * Lays out the prose of a book and can put the former pages back. A preview holds for each chapter
 * its text, its version and its pages before and after; replacing writes the new pages and keeps
 * the old ones as a backup, from which restoring takes them. These steps all go through `build`,
 * which first clears up any layout whose answer was lost. Those that write pages also go through
 * `write`, which drops the previews and refreshes the lists however the work ends.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { entityDetailQueryKey } from '@/frontend/lib/cache/entity-keys'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Project } from '@/frontend/lib/records/entity-records'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { toggled } from '@/frontend/lib/values/toggled'
import type { Chapter } from '../chapters/chapter'
import { chapterListKey, editCachedChapter, refreshChapterLists } from '../chapters/chapter-cache'
import { chapterTitle } from '../chapters/chapter-outline'
import { fetchChapter, saveChapterPages } from '../chapters/chapter-requests'
import { BuildFailure } from './build-failure'
import { readWrittenText, saveChapterWork } from './fresh-scripts'
import {
  beginLayout,
  finishLayout,
  finishRestore,
  isStorageFull,
  type LayoutBackup,
  samePages,
} from './layout-backups'
import { previewProse, type ProsePagePreview, standingPreviews } from './preview-prose'
import type { BookStyle } from './use-book-style'
import { useBuildStep } from './use-build-step'
import { useLayoutBackups } from './use-layout-backups'

/** Turns what is written in a book into its pages, chapter by chapter, and takes that back. `chapters` are in order. */
export function useProseProduction(
  book: Project,
  chapters: readonly Chapter[],
  style: Pick<BookStyle, 'design' | 'save'>,
) {
  const copy = useStudioCopy()
  const client = useQueryClient()
  const [previews, setPreviews] = useState<readonly ProsePagePreview[]>([])
  // Ids of the chapters that the next preview leaves out: those somebody has toggled off and those
  // built already.
  const [excluded, setExcluded] = useState<readonly string[]>([])
  const [status, setStatus] = useState('')
  const { running, error, run } = useBuildStep<'build' | 'refresh'>(book.id)

  const address = { universeId: book.universe_id, projectId: book.id }
  const addressOf = (chapterId: string) => ({ ...address, chapterId })
  // While a build runs, the hook doesn't settle lost layouts by itself, since `build` does so at
  // its start and after a failure.
  const { key, backups, settle } = useLayoutBackups(book, chapters, running === 'build')

  const build = (work: () => Promise<void>, otherwise: string) =>
    run(
      'build',
      async () => {
        setStatus('')
        // If this fails, the step ends before anything is written, as the outcome of an earlier
        // build is still open.
        await settle()
        await work()
      },
      async (failure) => {
        // The write that failed may have been stored all the same; settling now lets its backup
        // appear. A failure to settle is dropped, so that the sentence tells of the first one.
        await settle().catch(() => undefined)
        if (failure instanceof BuildFailure) return failure.message
        // Full storage gets its own sentence, because building fewer chapters at a time can help.
        return isStorageFull(failure)
          ? copy('There isn’t enough storage for a backup. Build fewer chapters at a time.')
          : otherwise
      },
    )

  async function saveWork(of: readonly { id: string }[]) {
    if (await saveChapterWork(of.map(({ id }) => addressOf(id)))) return
    throw new BuildFailure(copy('Writing is still saving. Please try again in a moment.'))
  }

  const preview = () =>
    build(async () => {
      await saveWork(chapters.filter(({ id }) => !excluded.includes(id)))
      // Turned into a `BuildFailure`, so that the reader learns that the style was the cause and
      // not the preview.
      await style.save().catch(() => {
        throw new BuildFailure(copy('Could not save book style.'))
      })
      const { design } = style
      setPreviews(await previewProse(client, { ...address, chapters, excluded, design }, copy))
    }, copy('Could not preview this book. Your current pages are unchanged.'))

  /** For what writes pages. Previews that are left then are no longer true. */
  const write = (work: () => Promise<void>) =>
    build(async () => {
      // A failure may come after some chapters were written, so the cleanup below runs in either
      // case.
      try {
        await work()
      } finally {
        setPreviews([])
        refreshChapterLists(client, address)
        // The first pages of a book bring its covers.
        void client.invalidateQueries({ queryKey: entityDetailQueryKey('book', book.universe_id, book.id) })
      }
    }, copy('Could not confirm the page update. Check Pages and preview any remaining chapters again.'))

  async function savePages(chapterId: string, version: string, pages: readonly ChapterPage[]) {
    const chapter = await saveChapterPages(addressOf(chapterId), version, pages)
    // The cache gets the service's answer at once, with the new `updated_at` that callers store
    // beside the backup.
    editCachedChapter(client, addressOf(chapterId), chapter)
    return chapter
  }

  // Previews whose chapter was deleted or has another place by now are dropped; the rest can be
  // built.
  const standing = standingPreviews(previews, chapters)
  const replace = () =>
    write(async () => {
      await saveWork(standing)
      // One chapter after another: if the third fails, the first two keep their new pages and
      // their backups.
      for (const { id, title, text, version, before, after } of standing) {
        // The pages in `after` were made from `text`, so any difference means they would lack the
        // latest writing.
        if ((await readWrittenText(client, addressOf(id))) !== text) {
          throw new BuildFailure(copy('Writing changed. Preview the remaining chapters again.'))
        }
        const backup = { id, title, before, version }
        // Noted before the pages are sent. If the answer is lost, this record is what `settle` has
        // to go by; if there is no room for it, the old pages haven't been touched yet.
        beginLayout(key, { ...backup, after })
        const chapter = await savePages(id, version, after)
        // The version after the build goes with the backup, since restoring is allowed only while
        // the chapter still has it.
        finishLayout(key, backup, chapter.updated_at)
        // The next preview goes on with the remaining chapters instead of laying this one out
        // again.
        setExcluded((ids) => [...ids, id])
        setStatus(copy('Pages updated · {0}', chapterTitle({ title }, copy)))
      }
    })

  const restore = ({ id, title, version, before }: LayoutBackup) =>
    write(async () => {
      // Fetched anew, because the cached chapter may not show edits made elsewhere.
      let chapter = await fetchChapter(addressOf(id))
      // Where only the answer to an earlier try was lost, the old pages are back already.
      if (!samePages(chapter.pages, before)) {
        // If the build left version '5' and an edit has made it '7', the two differ and the edit
        // stays. A backup without a version is refused as well.
        if (!version || chapter.updated_at !== version) {
          throw new BuildFailure(
            copy('This chapter changed after the build. Restore is blocked to protect newer edits.'),
          )
        }
        chapter = await savePages(id, version, before)
      }
      // Restoring gives the chapter yet another version. It is handed on, so that an older backup
      // can be restored next.
      finishRestore(key, id, chapter.updated_at)
      setStatus(copy('Restored {0}', chapterTitle({ title }, copy)))
    })

  /** Shows what became of the pages, where a failure has left that open. */
  const refresh = (onFresh: () => void) =>
    run(
      'refresh',
      async () => {
        const queryKey = chapterListKey(address)
        // Without `throwOnError` a failed refetch would pass as a success, and `onFresh` would run
        // on old pages.
        await client.refetchQueries({ queryKey, exact: true }, { throwOnError: true })
        onFresh()
      },
      () => copy('Could not refresh Pages. Check your connection and try again.'),
    )

  return {
    previews: standing,
    backups,
    excluded,
    running,
    status,
    error,
    preview,
    replace,
    restore,
    refresh,
    discardPreviews: () => setPreviews([]),
    toggle: (chapterId: string) => {
      // The previews were made for another choice of chapters, so they go whenever it changes.
      setPreviews([])
      setExcluded((ids) => toggled(ids, chapterId))
    },
  }
}

export type ProseProduction = ReturnType<typeof useProseProduction>
