import { useState } from 'react'
import { createPortal } from 'react-dom'
import { useFocusMode } from '@/frontend/components/studio-frame/studio-layout/focus-mode'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { useIsAtLeast } from '@/frontend/components/ui/window-width'
import { useWorkspaceBodySize, WorkspaceShell } from '@/frontend/components/ui/workspace-shell'
import { ChapterOutline } from '@/frontend/components/writing/outlines/chapter-outline'
import { LeaveFocusButton } from '@/frontend/components/writing/writer-frame/leave-focus-button'
import { useListWith } from '@/frontend/components/writing/writer-frame/use-list-with'
import type { ChapterAddress } from '@/frontend/lib/books/chapters/chapter-requests'
import { useChapterOutline } from '@/frontend/lib/books/chapters/use-chapter-outline'
import { chapterScriptKey, useChapterScript } from '@/frontend/lib/books/chapters/use-chapter-script'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { tabHref } from '@/frontend/lib/navigation/back-links'
import { useRouter, useSearchParams } from '@/frontend/lib/navigation/navigation'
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
  // The header tells of the chapter, which is another one at every step, while the outline beside its text stays.
  const [header, setHeader] = useState<HTMLElement | null>(null)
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
  const rowsWithOpen = useListWith(rows, chapterId)
  // The text is read together with the list of chapters, not after it.
  useChapterScript(universeId, projectId, chapterId)
  const [isFocused, setFocused] = useStateOf(chapterId, false)
  const [hasSheet, setSheet] = useStateOf(chapterId, false)
  const isWide = useWorkspaceBodySize().width >= wideBody
  const hasRail = useIsAtLeast(1024) && isWide && !isFocused
  const backHref = tabHref(bookHref(universeId, projectId), 'script')

  const deletion = useChapterDeletion({ ...address, chapters, backHref })
  const { chapter } = deletion
  const creation = useNewChapter({
    universeId,
    projectId,
    hrefOf: (id) => `${chapterWriteHref(universeId, projectId, id)}?rename=1`,
    saveText: () => saveScriptDraft(chapterScriptKey(universeId, projectId, chapterId)),
  })

  const caret = useCaret(useSearchParams().get('continue') === '1')
  useFocusMode(isFocused)

  if (!chapter) {
    return (
      <>
        {createPortal(<ChapterWriterHeader back={{ href: backHref }} />, header)}
        {isLoading ? (
          <LoadingChapter />
        ) : error ? (
          <ErrorStateBlock className="m-auto" onRetry={() => void refetch()} />
        ) : (
          <ErrorStateBlock
            className="m-auto"
            title={copy('This chapter isn’t here')}
            reason={copy('It may have been deleted, or the link is out of date.')}
            retryLabel={copy('Back to Write')}
            onRetry={() => router.push(backHref)}
          />
        )}
      </>
    )
  }
  return (
    <>
      <ChapterWriter
        key={chapterId}
        {...address}
        header={header}
        chapter={chapter}
        rows={rowsWithOpen}
        backHref={backHref}
        caret={caret}
        isFocused={isFocused}
        onFocusChange={(focused) => setFocused(() => focused)}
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
      {isFocused && <LeaveFocusButton onClick={() => setFocused(() => false)} />}
      <DeleteChapterDialog {...deletion} />
    </>
  )
}
