/*
 * Shows the chapter's pages one at a time in a layer over the editor. It starts at the page that
 * is open and then turns on its own, without changing which page is active in the editor. The
 * pages come live from the store, so the place is fitted to their number on each draw.
 * PreviewedPage measures the room it has and sizes the page to it.
 */
import { ChevronLeft, ChevronRight, X } from 'lucide-react'
import { useState } from 'react'
import { ChapterPageCanvas } from '@/frontend/components/books/pages/chapter-page-canvas'
import { ViewerLayer } from '@/frontend/components/media/viewers/viewer-layer'
import { fitPageToViewport } from '@/frontend/components/ui/fit-page-to-viewport'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useWorkspaceBodySize, WorkspaceShell } from '@/frontend/components/ui/workspace-shell'
import { useOpenPageEditor, usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { ChapterPage } from '@/frontend/lib/records/page'

/** The pages as a reader sees them, one by one, from the open one on. */
export function PagePreview() {
  const copy = useStudioCopy()
  const { getState, actions } = useOpenPageEditor()
  const pages = usePageEditor(({ document }) => document.pages)
  // The function runs on the first draw only, so a later change of the active page doesn't turn
  // the preview. If the active page isn't found, findIndex gives -1 and Math.max makes it 0, the
  // first page.
  const [turned, setTurned] = useState(() =>
    Math.max(
      0,
      pages.findIndex(({ id }) => id === getState().activePageId),
    ),
  )
  // With no pages this would be -1. Kept at 0, it makes index 0 as well, page is undefined, and
  // both arrows are disabled.
  const last = Math.max(0, pages.length - 1)
  // Pages can go while the preview is open. With turned at 4 and three pages left, last is 2 and
  // so is index.
  const index = Math.min(turned, last)
  const page = pages[index]
  const close = () => actions.show({ isPreviewOpen: false })
  // Counts from the index on screen, not from turned: in that case it goes to 1 at once, where
  // turned less one would be 3 and still show the same page.
  const previous = () => setTurned(Math.max(0, index - 1))
  const next = () => setTurned(Math.min(last, index + 1))
  return (
    <ViewerLayer
      label={copy('Preview')}
      onClose={close}
      onPrevious={previous}
      onNext={next}
      className="flex flex-col"
    >
      <div className="flex items-center justify-between px-4 py-2">
        <p role="status" className="text-ui-13 text-ink-2 tabular-nums">
          {page ? copy('Page {0} of {1}', index + 1, pages.length) : copy('No pages yet')}
        </p>
        <StudioButton variant="ghost" size="sm" iconOnly aria-label={copy('Close preview')} onClick={close}>
          <X aria-hidden />
        </StudioButton>
      </div>
      <div className="flex min-h-0 grow items-center gap-2 px-2 pb-4">
        <StudioButton
          variant="glass"
          size="lg"
          iconOnly
          aria-label={copy('Previous page')}
          disabled={index === 0}
          onClick={previous}
        >
          <ChevronLeft aria-hidden />
        </StudioButton>
        <WorkspaceShell className="h-full" bodyClassName="grid place-items-center overflow-hidden">
          {page ? <PreviewedPage page={page} /> : <p>{copy('This chapter has no pages yet.')}</p>}
        </WorkspaceShell>
        <StudioButton
          variant="glass"
          size="lg"
          iconOnly
          aria-label={copy('Next page')}
          disabled={index === last}
          onClick={next}
        >
          <ChevronRight aria-hidden />
        </StudioButton>
      </div>
    </ViewerLayer>
  )
}

function PreviewedPage({ page }: { page: ChapterPage }) {
  // A component of its own, so that the hook runs inside the WorkspaceShell whose body it
  // measures. PagePreview draws that shell and stands outside it.
  const { width, height, measured } = useWorkspaceBodySize()
  // Until the body is measured there is no size to fit to, and nothing is drawn rather than a page
  // at a wrong scale.
  if (!measured) return null
  const scale = fitPageToViewport({
    pageWidth: page.widthPx,
    pageHeight: page.heightPx,
    viewportWidth: width,
    viewportHeight: height,
    padding: 0,
    maxScale: 2,
  })
  // The width alone is set, in whole pixels and at least 1. A page 2079 wide at a scale of 0.4
  // comes to 831.6, so 832.
  return (
    <div style={{ width: Math.max(1, Math.round(page.widthPx * scale)) }}>
      <ChapterPageCanvas page={page} />
    </div>
  )
}
