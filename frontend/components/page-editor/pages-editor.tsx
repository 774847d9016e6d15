/*
 * Loads a chapter or a cover, makes an editor store from it and hands that store to the layout
 * through context. Until the store exists, either the loading view or an error with a retry is
 * shown.
 */
import { useState } from 'react'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { useChapter } from '@/frontend/lib/chapters/use-chapter'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PageDocument } from '@/frontend/lib/page-editor/page-editor-state'
import { createPageEditor, type PageEditor } from '@/frontend/lib/page-editor/page-editor-store'
import type { PagesAddress } from '@/frontend/lib/page-editor/pages-address'
import { PageEditorContext } from '@/frontend/lib/page-editor/use-page-editor'
import type { ChapterPage } from '@/frontend/lib/pages/page'
import { useProject } from '@/frontend/lib/projects/use-project'
import { LoadingPages } from './loading-pages'
import { PageEditorLayout } from './page-editor-layout'

/** Opens what is laid out. Nobody works on a copy that may be older than what the service has. */
export function PagesEditor({ address }: { address: PagesAddress }) {
  const copy = useStudioCopy()
  const { editor, hasFailed, retry } = useOpenedPages(address)
  if (editor) {
    return (
      <PageEditorContext value={editor}>
        <PageEditorLayout address={address} />
      </PageEditorContext>
    )
  }
  if (!hasFailed) return <LoadingPages />
  return (
    <ErrorStateBlock
      className="m-auto"
      title={copy(address.side ? 'This cover couldn’t be opened' : 'This chapter couldn’t be opened')}
      reason={copy('Nothing has been lost. It may have been deleted, or the connection dropped.')}
      onRetry={retry}
    />
  )
}

function useOpenedPages(address: PagesAddress) {
  const { universeId, projectId, chapterId, side } = address
  const chapter = useChapter(universeId, projectId, chapterId)
  const { project: book, ...reading } = useProject(universeId, projectId, 'book')
  // Made once and then kept. Data fetched later doesn't replace it, since that would drop the
  // edits it holds.
  const [editor, setEditor] = useState<PageEditor>()
  const cover = side && book?.book_pages?.[side]
  // Set while rendering; the check for an existing editor keeps this from looping.
  if (!editor && cover) setEditor(createPageEditor(coverDocument(cover)))
  // Cached chapter data isn't enough: the editor waits for a fetch that finished after mounting.
  if (!editor && chapter.data && chapter.isFetchedAfterMount) setEditor(createPageEditor(chapter.data))
  // A missing cover counts as a failure only once the book is there, so loading doesn't flash an
  // error.
  const isWithoutCover = side !== undefined && book !== undefined && !cover
  return {
    editor,
    hasFailed: side ? isWithoutCover || reading.error.project !== null : chapter.error !== null,
    retry: () => void (side ? reading.refetch.project() : chapter.refetch()),
  }
}

/**
 * Wraps a cover as a document of one page with empty texts and context, so the same editor can
 * work on it.
 */
const coverDocument = (cover: ChapterPage): PageDocument => ({
  title: '',
  description: '',
  context: { characters: [], places: [], items: [] },
  pages: [cover],
})
