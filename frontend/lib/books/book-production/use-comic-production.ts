/*
 * Lays out the scripts of a comic in two steps that depend on each other. The preview saves the
 * writing and the style, then keeps for each chapter the script it read and the layouts that came
 * of it. The build takes those previews, checks all of them against what is stored now, and only
 * then writes chapter by chapter. Both run as steps of `useBuildStep`, where a `BuildFailure`
 * carries a sentence ready to be shown. After a build, failed or not, the chapter list is
 * refreshed; chapters that got pages then drop out of `ready` and take their previews with them.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { entityDetailQueryKey } from '@/frontend/lib/cache/entity-keys'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { Project } from '@/frontend/lib/records/entity-records'
import type { Chapter } from '../chapters/chapter'
import { chapterListKey } from '../chapters/chapter-cache'
import { applyChapterLayout, previewChapterLayout } from '../chapters/chapter-layout'
import { chapterTitle } from '../chapters/chapter-outline'
import { fetchChapter, fetchChapters } from '../chapters/chapter-requests'
import { chapterHasOnlyBlankPages } from '../pages/blank-pages'
import { BuildFailure } from './build-failure'
import { readWrittenText, saveChapterWork } from './fresh-scripts'
import type { BookStyle } from './use-book-style'
import { useBuildStep } from './use-build-step'

/** How the panels of a chapter's script would lie on its pages. */
export interface ScriptPagePreview {
  chapter: Chapter
  /**
   * The script as it was read for the preview. The build compares it with the present one and lays
   * out exactly this text.
   */
  body: string
  /** The layout of each page. */
  layouts: string[]
}

/** Turns the panel scripts of a comic into pages, where nobody has worked on these yet. `chapters` are in order. */
export function useComicProduction(
  book: Project,
  chapters: readonly Chapter[],
  { design, save: saveStyle }: Pick<BookStyle, 'design' | 'save'>,
) {
  const copy = useStudioCopy()
  const client = useQueryClient()
  const [previews, setPreviews] = useState<readonly ScriptPagePreview[]>([])
  const { running, error, clearError, run } = useBuildStep<'preview' | 'build'>(book.id)

  // Follows the chapters given at each render, so a chapter leaves as soon as the list shows pages
  // with content.
  const ready = chapters.filter(chapterHasOnlyBlankPages)
  const address = { universeId: book.universe_id, projectId: book.id }
  // Preview and build ask with the same fields, so that what is built can match what was shown. A
  // design without a panel layout falls back to 'comic-grid'.
  const layoutOf = ({ id: chapterId }: Chapter, body: string) => ({
    ...address,
    chapterId,
    body,
    presetId: design.pagePresetId,
    templateId: design.panelLayoutId ?? 'comic-grid',
  })
  const readScript = ({ id: chapterId }: Chapter) => readWrittenText(client, { ...address, chapterId })
  // The message of a `BuildFailure` has been through `copy` already; other failures are put into
  // words first and translated here.
  const sentenceOf = (failure: unknown, otherwise: string) =>
    failure instanceof BuildFailure ? failure.message : copy(humanizeError(failure, otherwise))

  // Throws instead of answering, so that no step goes on to read scripts while some writing is
  // unsaved.
  async function saveWork(of: readonly Chapter[]) {
    if (await saveChapterWork(of.map(({ id: chapterId }) => ({ ...address, chapterId })))) return
    throw new BuildFailure(copy('The script is still saving. Try again in a moment.'))
  }

  const preview = () =>
    run(
      'preview',
      async () => {
        // Old previews go first: if this one fails, none are left that could be built.
        setPreviews([])
        await saveWork(ready)
        await saveStyle()
        // Gathered here and shown only when every chapter has succeeded, so a failure half-way
        // leaves no partial set.
        const made: ScriptPagePreview[] = []
        for (const chapter of ready) {
          const body = await readScript(chapter)
          // A chapter without a script is passed over. Only when this leaves nothing at all does
          // the preview fail.
          if (!body) continue
          const { pages } = await previewChapterLayout(layoutOf(chapter, body))
          if (pages.length === 0) {
            throw new BuildFailure(copy('Could not preview {0}.', chapterTitle(chapter, copy)))
          }
          made.push({ chapter, body, layouts: pages.map(({ templateId }) => templateId) })
        }
        if (made.length === 0) {
          throw new BuildFailure(copy('Write a chapter with panel directions before building pages.'))
        }
        setPreviews(made)
      },
      (failure) => sentenceOf(failure, text('Could not preview these pages.')),
    )

  /** Without those that were built or deleted since. */
  const standing = previews.filter(({ chapter }) => ready.some(({ id }) => id === chapter.id))

  const changedSince = (chapter: Chapter) =>
    new BuildFailure(
      copy('{0} changed since the preview. Review its pages before building.', chapterTitle(chapter, copy)),
    )

  /** Nothing is written while a single chapter is no longer what was reviewed. */
  async function checkAll() {
    await saveWork(standing.map(({ chapter }) => chapter))
    // Asked from the service, because the chapters of the last render may be older than somebody
    // else's work.
    const present = await fetchChapters(book.universe_id, book.id, 'books')
    for (const { chapter, body } of standing) {
      const now = present.find(({ id }) => id === chapter.id)
      // A chapter that was deleted isn't in the list and counts as changed.
      if (!now || !chapterHasOnlyBlankPages(now)) throw changedSince(chapter)
      if ((await readScript(chapter)) !== body) {
        throw new BuildFailure(
          copy('{0} has a newer script. Preview its pages again.', chapterTitle(chapter, copy)),
        )
      }
    }
  }

  const build = (onBuilt: () => void) => {
    // This and `awaited` belong to a single run; they tell the failure handler below how far it
    // got.
    let hasBuilt = false
    /** The chapter for which an answer is awaited. */
    let awaited: Chapter | undefined
    return run(
      'build',
      async () => {
        await checkAll()
        for (const { chapter, body, layouts } of standing) {
          // The others took their time.
          const now = await fetchChapter({ ...address, chapterId: chapter.id })
          // `checkAll` looked at this chapter before the earlier ones were built, so it is looked
          // at once more. The version sent along covers the moment between this look and the
          // write.
          if (!chapterHasOnlyBlankPages(now)) throw changedSince(chapter)
          // Set just before the request and cleared just after it: if the request throws, it still
          // names the chapter whose outcome is open.
          awaited = chapter
          const { pages } = await applyChapterLayout({
            ...layoutOf(chapter, body),
            expectedUpdatedAt: now.updated_at,
          })
          awaited = undefined
          // By now the pages are written. A count other than the previewed one ends the run, and
          // the chapters after it stay as they are.
          if (pages.length !== layouts.length) {
            throw new BuildFailure(
              copy('The page count changed while building {0}.', chapterTitle(chapter, copy)),
            )
          }
          // From here on, a failure is told as a partly finished build. If the first of two
          // chapters succeeds and the second fails, the sentence says that some were built, not
          // why the second wasn't.
          hasBuilt = true
        }
        await refreshBook()
        onBuilt()
      },
      async (failure) => {
        // Has to come before the cache is read, or the list would still show the chapter as it was
        // before the build.
        await refreshBook()
        const shown = client.getQueryData<Chapter[]>(chapterListKey(address))
        // Only its answer was lost, maybe.
        const last = awaited && shown?.find(({ id }) => id === awaited?.id)
        return hasBuilt || (last && !chapterHasOnlyBlankPages(last))
          ? copy('Some chapters were built. Check Chapters before retrying.')
          : sentenceOf(failure, text('Could not build pages.'))
      },
    )
  }

  async function refreshBook() {
    // The first pages of a book bring its covers.
    void client.invalidateQueries({ queryKey: entityDetailQueryKey('book', book.universe_id, book.id) })
    // Awaited, unlike the book above, because the failure handler reads this list next and
    // `onBuilt` should find it fresh.
    await client.invalidateQueries({ queryKey: chapterListKey(address) })
  }

  return {
    /** The chapters that may get pages. */
    ready,
    previews: standing,
    running,
    error,
    preview,
    build,
    // Also removes the error of the last step, which would otherwise outlast the previews it was
    // about.
    discardPreviews() {
      setPreviews([])
      clearError()
    },
  }
}
