/*
 * Opens the writer frame for one chapter and decides what it shows: a sketch while loading, a
 * notice when the chapter can't be found, or the writer with the book's chapters beside it. The
 * outline query supplies chapters and rows, and the deletion hook picks the open chapter from
 * them. That one deletion object also serves the writer, the outline and the dialog, so a request
 * from either place ends in the same question.
 */
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { useIsAtLeast } from '@/frontend/components/ui/window-width'
import { useWorkspaceBodySize } from '@/frontend/components/ui/workspace-shell'
import { ChapterOutline } from '@/frontend/components/writing/outlines/chapter-outline'
import { MissingText } from '@/frontend/components/writing/writer-frame/missing-text'
import { useListWith } from '@/frontend/components/writing/writer-frame/use-list-with'
import { useWriterFrame, WriterFrame } from '@/frontend/components/writing/writer-frame/writer-frame'
import type { ChapterAddress } from '@/frontend/lib/books/chapters/chapter-requests'
import { useChapterOutline } from '@/frontend/lib/books/chapters/use-chapter-outline'
import { chapterScriptKey, useChapterScript } from '@/frontend/lib/books/chapters/use-chapter-script'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { tabHref } from '@/frontend/lib/navigation/back-links'
import { useSearchParams } from '@/frontend/lib/navigation/navigation'
import { bookHref, chapterWriteHref } from '@/frontend/lib/worlds/projects/books'
import { saveScriptDraft } from '@/frontend/lib/writing/scripts/use-script-draft'
import { ChapterWriter } from './chapter-writer'
import { ChapterWriterHeader } from './chapter-writer-header'
import { ChaptersBeside } from './chapters-beside'
import { DeleteChapterDialog } from './delete-chapter-dialog'
import { LoadingChapter } from './loading-chapter'
import { useCaret } from './use-caret'
import { useChapterDeletion } from './use-chapter-deletion'
import { useNewChapter } from './use-new-chapter'

/** Where a book is written, chapter by chapter. */
export function ChapterWriterPage(address: ChapterAddress) {
  return (
    <WriterFrame workspace="chapter-writer" textId={address.chapterId}>
      <WrittenBook {...address} />
    </WriterFrame>
  )
}

/** Room for the chapters beside the text. */
const wideBody = 1080

/**
 * A component of its own because it calls useWriterFrame, which belongs inside the WriterFrame
 * that ChapterWriterPage renders around it.
 */
function WrittenBook(address: ChapterAddress) {
  const { universeId, projectId, chapterId } = address
  const copy = useStudioCopy()
  const { chapters, rows, isLoading, error, refetch } = useChapterOutline(universeId, projectId)
  const rowsWithOpen = useListWith(rows, chapterId)
  // The text is read together with the list of chapters, not after it.
  useChapterScript(universeId, projectId, chapterId)
  const { isFocused } = useWriterFrame()
  const [hasSheet, setSheet] = useStateOf(chapterId, false)
  const isWide = useWorkspaceBodySize().width >= wideBody
  // With the frame unfocused, a body of 1080 pixels in a window of 1400 gets the rail, while one
  // of 1079 has to use the sheet. Focusing takes both away.
  const hasRail = useIsAtLeast(1024) && isWide && !isFocused
  const backHref = tabHref(bookHref(universeId, projectId), 'script')

  const deletion = useChapterDeletion({ ...address, chapters, backHref })
  const { chapter } = deletion
  const creation = useNewChapter({
    universeId,
    projectId,
    // ChapterWriter reads rename=1 from the address and passes it to the page as startsWithTitle.
    hrefOf: (id) => `${chapterWriteHref(universeId, projectId, id)}?rename=1`,
    saveText: () => saveScriptDraft(chapterScriptKey(universeId, projectId, chapterId)),
  })

  // The caret is held here because ChapterWriter is mounted anew for each chapter id: what
  // toNextText notes in the old chapter has to be there when the next field attaches. The continue
  // parameter counts only on the first render, since it merely sets the initial value of a ref.
  const caret = useCaret(useSearchParams().get('continue') === '1')

  // The chapter comes from the deletion hook and not straight from the query, so the writer stays
  // up while its own chapter is being deleted. Once loading has ended, a failed request and an
  // unknown id both lead to the notice, which is handed the error.
  if (!chapter) {
    return (
      <>
        <ChapterWriterHeader title={isLoading ? '' : copy('Chapter')} back={{ href: backHref }} />
        {isLoading ? (
          <LoadingChapter />
        ) : (
          <MissingText
            failure={error}
            onRetry={() => void refetch()}
            title={copy('This chapter isn’t here')}
            reason={copy('It may have been deleted, or the link is out of date.')}
            backLabel={copy('Back to Write')}
            backHref={backHref}
          />
        )}
      </>
    )
  }
  // The key gives each chapter its own writer, so draft, title and open panels don't carry over.
  // The writer finds its place in rowsWithOpen, while the outline draws the plain rows. A sheet
  // left open is hidden when the body grows wide or the frame is focused. If the open chapter has
  // no row, ask receives undefined and no dialog opens.
  return (
    <>
      <ChapterWriter
        key={chapterId}
        {...address}
        chapter={chapter}
        rows={rowsWithOpen}
        backHref={backHref}
        caret={caret}
        onToggleChapters={isWide || isFocused ? undefined : () => setSheet((isOpen) => !isOpen)}
        onDelete={() => deletion.ask(rows.find(({ id }) => id === chapterId))}
      />
      <ChaptersBeside
        hasRail={hasRail}
        hasSheet={hasSheet && !isWide && !isFocused}
        onCloseSheet={() => setSheet(() => false)}
        count={rows.length}
        creation={creation}
      >
        {(onNavigate) => (
          <ChapterOutline
            variant="rail"
            rows={rows}
            currentId={chapterId}
            hrefFor={({ id }) => chapterWriteHref(universeId, projectId, id)}
            onNavigate={onNavigate}
            onDelete={deletion.ask}
          />
        )}
      </ChaptersBeside>
      <DeleteChapterDialog {...deletion} />
    </>
  )
}
