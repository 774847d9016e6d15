/*
 * Puts together the page on which one chapter of a comic is written: the script writer, the list
 * of chapters beside it and the dialog for deleting one. The outer component supplies the frame;
 * the inner one reads the book and its chapters, and shows a loading state or a message when there
 * is no chapter to open. The width of the workspace, together with whether details are open,
 * decides if the list stands beside the script or is opened as a sheet.
 */
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { useWorkspaceBodySize } from '@/frontend/components/ui/workspace-shell'
import { ChaptersBeside } from '@/frontend/components/writing/chapter-writer/chapters-beside'
import { DeleteChapterDialog } from '@/frontend/components/writing/chapter-writer/delete-chapter-dialog'
import { useChapterDeletion } from '@/frontend/components/writing/chapter-writer/use-chapter-deletion'
import { useNewChapter } from '@/frontend/components/writing/chapter-writer/use-new-chapter'
import { ScriptOutline } from '@/frontend/components/writing/outlines/script-outline'
import { LoadingScript } from '@/frontend/components/writing/panel-scripts/loading-script'
import { MissingText } from '@/frontend/components/writing/writer-frame/missing-text'
import { useWriterFrame, WriterFrame } from '@/frontend/components/writing/writer-frame/writer-frame'
import { chapterTitle } from '@/frontend/lib/books/chapters/chapter-outline'
import type { ChapterAddress } from '@/frontend/lib/books/chapters/chapter-requests'
import { chapterScriptKey } from '@/frontend/lib/books/chapters/use-chapter-script'
import { useProjectChapters } from '@/frontend/lib/books/chapters/use-project-chapters'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { tabHref } from '@/frontend/lib/navigation/back-links'
import { bookHref, chapterScriptHref } from '@/frontend/lib/worlds/projects/books'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'
import { saveScriptDraft } from '@/frontend/lib/writing/scripts/use-script-draft'
import { ChapterScriptHeader } from './chapter-script-header'
import { ChapterScriptWriter } from './chapter-script-writer'
import { roomBeside } from './room-beside'

/** Where a comic is written, chapter by chapter. */
export function WrittenComic(address: ChapterAddress) {
  return (
    <WriterFrame workspace="chapter-script" textId={address.chapterId}>
      <OpenChapter {...address} />
    </WriterFrame>
  )
}

function OpenChapter(address: ChapterAddress) {
  const { universeId, projectId, chapterId } = address
  const copy = useStudioCopy()
  const { project: book } = useProject(universeId, projectId, 'book')
  const { chapters, isLoading, error, refetch } = useProjectChapters(universeId, projectId)
  const { isFocused } = useWriterFrame()
  // Kept under the chapter's id, as are the details below, and not for the page as a whole.
  const [hasSheet, setSheet] = useStateOf(chapterId, false)
  const [hasDetails, setDetails] = useStateOf(chapterId, false)
  // Opening details can take the rail away: at 1200 pixels, 1200 − 240 − 400 leaves 560, which is
  // under 720, so `hasRail` turns false. With details closed it is true at the same width.
  const { hasRail, areDetailsDocked } = roomBeside(useWorkspaceBodySize().width, hasDetails)
  const backHref = tabHref(bookHref(universeId, projectId), 'script')
  const hrefOf = (id: string) => chapterScriptHref(universeId, projectId, id)

  // Also the source of the chapter on this page: the hook gets the whole list and hands back the
  // one to show.
  const deletion = useChapterDeletion({ ...address, chapters, backHref })
  const { chapter } = deletion
  const creation = useNewChapter({
    universeId,
    projectId,
    hrefOf,
    // Reaches the draft by its key, because the writer that edits it is a child and its state
    // can't be read from here.
    saveText: () => saveScriptDraft(chapterScriptKey(universeId, projectId, chapterId)),
  })

  // Covers a list still loading, one that failed and one without this chapter. Loading is told
  // apart so that no chapter is called missing before the list has been read.
  if (!chapter) {
    return (
      <>
        <ChapterScriptHeader
          title={isLoading ? '' : copy('Chapter')}
          backHref={backHref}
          status={isLoading ? 'loading' : undefined}
        />
        {isLoading ? (
          <LoadingScript />
        ) : (
          <MissingText
            failure={error}
            onRetry={() => void refetch()}
            title={copy('This chapter isn’t here')}
            reason={copy('It may have been removed, or the link is out of date.')}
            backLabel={copy('Back to Script')}
            backHref={backHref}
          />
        )}
      </>
    )
  }
  const rows = chapters.map((each, index) => ({
    id: each.id,
    number: index + 1,
    title: chapterTitle(each, copy),
    href: hrefOf(each.id),
    status: '',
    stats: [],
  }))
  // The `key` makes a new writer for each chapter, so no component state passes from one script to
  // the next. `indexOf` compares objects; where it finds none, −1 + 1 gives 0, which is raised to
  // 1. The sheet needs `hasRail` to be false, both to be offered and to be shown, so the list
  // can't appear twice after the page grows wider, and focus hides it in either form.
  return (
    <>
      <ChapterScriptWriter
        key={chapterId}
        {...address}
        chapter={chapter}
        number={Math.max(1, chapters.indexOf(chapter) + 1)}
        // Until the book is read, it is taken for what is written here.
        bookFormat={book ? book.format : 'comic'}
        backHref={backHref}
        hasDetails={hasDetails}
        areDetailsDocked={areDetailsDocked}
        onDetailsChange={(isOpen) => setDetails(() => isOpen)}
        onOpenChapters={hasRail ? undefined : () => setSheet(() => true)}
        onDelete={() => deletion.ask({ id: chapterId, title: chapterTitle(chapter, copy) })}
      />
      <ChaptersBeside
        hasRail={hasRail && !isFocused}
        hasSheet={hasSheet && !hasRail && !isFocused}
        onCloseSheet={() => setSheet(() => false)}
        count={rows.length}
        creation={creation}
      >
        {(onNavigate) => (
          <ScriptOutline
            compact
            kind="chapter"
            rows={rows}
            currentId={chapterId}
            onNavigate={onNavigate}
            onDelete={deletion.ask}
          />
        )}
      </ChaptersBeside>
      <DeleteChapterDialog {...deletion} />
    </>
  )
}
