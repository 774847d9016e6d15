/*
 * Puts together the middle of the page editor: the filmstrip at the side and one large area for
 * the page. The filmstrip is left out when the address has a side or the editor is focused. The
 * large area shows one of three things: an open summary comes first, then the invitation of an
 * empty chapter, then the page itself. The actions menu and the picture tasks stay in all three
 * cases.
 */
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { cn } from '@/frontend/lib/styling/cn'
import { PageViewport } from './canvas/page-viewport'
import { ChapterSummary } from './chapter-summary'
import { EmptyChapter } from './empty-chapter'
import { PageContextToolbar } from './page-context-toolbar'
import { PageEditorActionsMenu } from './page-editor-actions-menu'
import { PageFilmstrip } from './page-filmstrip'
import { PictureTasks } from './pictures/picture-tasks'
import { useImageDrop } from './pictures/use-image-drop'
import { useEditorShortcuts } from './use-editor-shortcuts'

/** One page large, with its tools, and all pages of the chapter beside it. */
export function EditedPages({ address }: { address: PagesAddress }) {
  useEditorShortcuts()
  const isFocused = usePageEditor((editor) => editor.isFocused)
  const isSummaryOpen = usePageEditor((editor) => editor.isSummaryOpen)
  const isEmpty = usePageEditor(({ document }) => document.pages.length === 0)
  // The toolbar and the left padding both hang on this one value, so the space is kept free
  // exactly while the toolbar is there. An open summary does not change it.
  const hasTools = !isFocused && !isEmpty
  // Only the viewport takes this handler, but a hook has to run on every render, so it is called
  // before the choice below.
  const onImageDrop = useImageDrop(address)
  return (
    <>
      {!address.side && !isFocused && <PageFilmstrip address={address} />}
      <div
        data-onboarding-target={onboardingTargets.chapterCanvas}
        // However wide the page is, none of it lies below the tools.
        className={cn('relative flex min-h-0 min-w-0 grow', hasTools && 'pl-14')}
      >
        {hasTools && <PageContextToolbar address={address} />}
        {isSummaryOpen ? (
          <ChapterSummary address={address} />
        ) : isEmpty ? (
          <EmptyChapter address={address} />
        ) : (
          <PageViewport onImageDrop={onImageDrop} />
        )}
        <PageEditorActionsMenu />
        <PictureTasks address={address} />
      </div>
    </>
  )
}
