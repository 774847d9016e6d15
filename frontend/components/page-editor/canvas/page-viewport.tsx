/*
 * Fits the open page into the space it is given, keeping its proportions.
 */
import { ChapterPageCanvas } from '@/frontend/components/pages/chapter-page-canvas'
import { usePageEditor } from '@/frontend/lib/page-editor/use-page-editor'

/** The open page, as large as there is room. */
export function PageViewport() {
  // Undefined when no page has the active id; the frame is then drawn empty.
  const page = usePageEditor(({ document, activePageId }) =>
    document.pages.find(({ id }) => id === activePageId),
  )
  // A page of 800 by 1200 pixels gets the ratio 800 / 1200; its height fills the frame.
  return (
    <div className="grid min-h-0 min-w-0 grow place-items-center overflow-hidden p-2">
      {page && (
        <div className="h-full max-w-full" style={{ aspectRatio: `${page.widthPx} / ${page.heightPx}` }}>
          <ChapterPageCanvas page={page} />
        </div>
      )}
    </div>
  )
}
