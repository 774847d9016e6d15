/*
 * Lays out the page on which one chapter of a book is written. The outer component draws the shell
 * with an empty header, and the inner one looks the addressed chapter up in the book's outline and
 * passes it to the text editor. The same outline feeds a list of chapters, shown beside the text
 * or in a sheet. Requests to delete, from the list or the editor, meet in `rowToDelete`, which
 * opens the dialog; its confirmation runs `remove`.
 */
import { useState } from 'react'
import { useFocusMode } from '@/frontend/components/studio-layout/focus-mode'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { useIsAtLeast } from '@/frontend/components/ui/window-width'
import { WorkspaceSheet } from '@/frontend/components/ui/workspace-sheet'
import { useWorkspaceBodySize, WorkspaceShell } from '@/frontend/components/ui/workspace-shell'
import { LeaveFocusButton } from '@/frontend/components/writer-frame/leave-focus-button'
import type { Chapter } from '@/frontend/lib/chapters/chapter'
import type { ChapterAddress } from '@/frontend/lib/chapters/chapter-requests'
import { useDeleteChapter } from '@/frontend/lib/chapters/use-chapter-mutations'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { tabHref } from '@/frontend/lib/navigation/back-links'
import { useRouter } from '@/frontend/lib/navigation/navigation'
import { bookHref } from '@/frontend/lib/projects/books'
import { chapterScriptKey } from '@/frontend/lib/scripts/use-chapter-script'
import { discardScriptDraft, saveScriptDraft } from '@/frontend/lib/scripts/use-script-draft'
import type { OutlineRow } from '@/frontend/lib/writing/chapter-outline'
import { useChapterOutline } from '@/frontend/lib/writing/use-chapter-outline'
import { ChapterList } from './chapter-list'
import { ChapterWriter } from './chapter-writer'
import { DeleteChapterDialog } from './delete-chapter-dialog'
import { LoadingChapter } from './loading-chapter'
import { useCaret } from './use-caret'
import { useNewChapter } from './use-new-chapter'

/** Where a book is written, chapter by chapter. */
export function ChapterWriterPage(address: ChapterAddress) {
  // The header tells of the chapter, which is another one at every step, while the outline beside its text stays.
  const [header, setHeader] = useState<HTMLElement | null>(null)
  // On the first drawing `header` is still null, so `WrittenBook` waits. React then hands the div
  // to `setHeader`, and the second drawing mounts it with an element that exists.
  return (
    <WorkspaceShell
      workspace="chapter-writer"
      header={<div ref={setHeader} />}
      bodyClassName="relative flex overflow-hidden"
    >
      {header && <WrittenBook {...address} header={header} />}
    </WorkspaceShell>
  )
}

/** Room for the chapters beside the text. */
const wideBody = 1080

function WrittenBook({ header, ...address }: ChapterAddress & { header: HTMLElement }) {
  const { universeId, projectId, chapterId } = address
  const copy = useStudioCopy()
  const router = useRouter()
  const { chapters, rows, isLoading, error, refetch } = useChapterOutline(universeId, projectId)
  // Both setters are given a function from the old value to the new one, even where the new value
  // is already known.
  const [isFocused, setFocused] = useStateOf(chapterId, false)
  const [hasSheet, setSheet] = useStateOf(chapterId, false)
  const isWide = useWorkspaceBodySize().width >= wideBody
  // A body of 1079 pixels has no rail, and the editor gets a callback that opens the sheet
  // instead. From 1080 on that callback is undefined and the sheet stays shut, even if `hasSheet`
  // is still true. Focus hides both.
  const hasRail = useIsAtLeast(1024) && isWide && !isFocused
  const backHref = tabHref(bookHref(universeId, projectId), 'script')

  // Holds the whole row, not its id, so the dialog keeps its title when the outline has already
  // dropped the chapter.
  const [rowToDelete, setRowToDelete] = useState<OutlineRow>()
  const [deletedId, setDeletedId] = useState<string>()
  const { mutateAsync: deleteChapter } = useDeleteChapter()
  const remove = async ({ id }: OutlineRow) => {
    // Set before the request, because the outline may lose the chapter while the deletion is still
    // awaited.
    setDeletedId(id)
    await deleteChapter({ universeId, projectId, chapterId: id })
    // Reached only once the deletion has succeeded: a rejected request leaves the draft and the
    // page as they are, and the error goes to whoever awaits `remove`.
    discardScriptDraft(chapterScriptKey(universeId, projectId, id))
    // Deleting another chapter from the list leaves the open one on screen. Replacing the address
    // keeps the Back button from leading to a chapter that is gone.
    if (id === chapterId) router.replace(backHref)
  }
  const creation = useNewChapter({
    universeId,
    projectId,
    saveText: () => saveScriptDraft(chapterScriptKey(universeId, projectId, chapterId)),
  })

  const listed = chapters.find(({ id }) => id === chapterId)
  const chapter = useLastWhile(deletedId === chapterId, listed)
  const list = { universeId, projectId, rows, currentId: chapterId, creation, onDelete: setRowToDelete }
  // Held here, above the editor that is remounted for each chapter, so a caret awaited by the next
  // text outlives the change.
  const caret = useCaret()

  useFocusMode(isFocused)

  // Loading fills the page only while there is no chapter to show; a later refetch leaves the text
  // in place.
  if (!chapter && isLoading) return <LoadingChapter />
  if (!chapter) {
    return error ? (
      <ErrorStateBlock className="m-auto" onRetry={() => void refetch()} />
    ) : (
      <ErrorStateBlock
        className="m-auto"
        title={copy('This chapter isn’t here')}
        reason={copy('It may have been deleted, or the link is out of date.')}
        retryLabel={copy('Back to Write')}
        onRetry={() => router.push(backHref)}
      />
    )
  }
  return (
    <>
      <ChapterWriter
        key={chapterId}
        {...address}
        header={header}
        chapter={chapter}
        rows={rows}
        backHref={backHref}
        caret={caret}
        isFocused={isFocused}
        onFocusChange={(focused) => setFocused(() => focused)}
        onToggleChapters={isWide ? undefined : () => setSheet((isOpen) => !isOpen)}
        onDelete={() => setRowToDelete(rows.find(({ id }) => id === chapterId))}
      />
      {/* After the text, which people reach by keyboard before all the chapters. */}
      {hasRail && (
        <aside className="order-first w-60 shrink-0 overflow-y-auto overscroll-contain border-r border-hairline pt-2 pr-2 pb-6">
          <ChapterList {...list} title={copy('Chapters')} />
        </aside>
      )}
      <WorkspaceSheet
        open={hasSheet && !isWide && !isFocused}
        onClose={() => setSheet(() => false)}
        title={copy('Chapters')}
        side="left"
        width={320}
        modal
      >
        <ChapterList
          {...list}
          title={copy(rows.length === 1 ? '{0} chapter' : '{0} chapters', rows.length)}
          onNavigate={() => setSheet(() => false)}
        />
      </WorkspaceSheet>
      {isFocused && <LeaveFocusButton onClick={() => setFocused(() => false)} />}
      {rowToDelete && (
        <DeleteChapterDialog
          title={rowToDelete.title}
          onDelete={() => remove(rowToDelete)}
          onClose={() => setRowToDelete(undefined)}
        />
      )}
    </>
  )
}

/** A chapter that is being deleted has left the list, and its page not yet the screen. */
function useLastWhile(isLeaving: boolean, chapter: Chapter | undefined): Chapter | undefined {
  // The state is set while drawing, which React allows for a component's own state. The comparison
  // stops it from repeating without end.
  const [last, setLast] = useState(chapter)
  if (chapter && chapter !== last) setLast(chapter)
  // When chapter A leaves the list during its deletion, A is still returned until the route
  // changes. Without a deletion the result is undefined, and the page says that the chapter isn't
  // there.
  return chapter ?? (isLeaving ? last : undefined)
}
