/*
 * Turns chapters and cover pages into units, which are single pages or spreads, and shows them in
 * the paged or the scrolling view. The kept place holds layout, view and unit; header and views
 * change it through `move`, and the new place comes back down to them as props. Zoom and focus
 * live only as long as this component. Without any unit, a message replaces both views.
 */
import { BookOpen } from 'lucide-react'
import { useMemo, useState } from 'react'
import { useFocusMode } from '@/frontend/components/studio-frame/studio-layout/focus-mode'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { WorkspaceShell } from '@/frontend/components/ui/workspace-shell'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { mergeCoverPagesIntoChapters } from '@/frontend/lib/books/pages/book-pages'
import {
  buildReaderUnits,
  flattenReaderItems,
  groupChapterPages,
  readerChapterIndex,
  type ReaderItem,
  readerUnitItems,
} from '@/frontend/lib/books/reading/reader-units'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { BookPages } from '@/frontend/lib/records/page'
import { PagedView } from './paged-view'
import { ReaderHeader } from './reader-header'
import { ReaderScrollView } from './reader-scroll-view'
import { useReaderExport } from './use-reader-export'
import { useReaderPlace } from './use-reader-place'

interface BookReaderProps {
  chapters: readonly Chapter[]
  bookPages?: BookPages | null
  /** Under which the person's place is kept: a saved version has its own. */
  edition: string
  projectName: string
  /** Which edition this is; without one, the book as it is now. */
  editionLabel?: string
  backHref: string
}

/** Shows finished pages one by one, as spreads or below each other. */
export function BookReader({
  chapters,
  bookPages,
  edition,
  projectName,
  editionLabel,
  backHref,
}: BookReaderProps) {
  const copy = useStudioCopy()
  const { place, move } = useReaderPlace(edition)
  const { readerMode, viewMode } = place
  // Undefined means that the pages are fitted to the window. It is held here and not in
  // `PagedView`, so that a chosen zoom outlasts a visit to the scrolling view.
  const [zoom, setZoom] = useState<number>()
  const [isImmersive, setImmersive] = useState(false)

  // Cover pages are merged in first, so they are grouped and counted like all other pages. The
  // result does not depend on the layout and is kept when only that changes.
  const book = useMemo(() => {
    const grouped = groupChapterPages(mergeCoverPagesIntoChapters(chapters, bookPages))
    return { chapters: grouped, items: flattenReaderItems(grouped) }
  }, [chapters, bookPages])
  const units = useMemo(() => buildReaderUnits(book.items, readerMode), [book, readerMode])
  // The other layout has fewer units, and pages may have gone since the last visit.
  const unitIndex = Math.max(0, Math.min(place.unitIndex, units.length - 1))
  // Undefined for a book without pages: with no units, the limits above give index 0, and there is
  // nothing at it.
  const unit = units[unitIndex]
  // Without a unit the header has to stay, even if focus was switched on before, because the
  // button that leaves focus is part of `PagedView`.
  const isFocused = isImmersive && unit !== undefined
  useFocusMode(isFocused)
  const exporting = useReaderExport({ edition, chapters, bookPages, projectName, editionLabel })

  return (
    <WorkspaceShell
      workspace="reader"
      bodyClassName={viewMode === 'focus' ? 'flex overflow-hidden' : undefined}
      header={
        !isFocused && (
          <ReaderHeader
            projectName={projectName}
            editionLabel={editionLabel ?? copy('Working copy')}
            backHref={backHref}
            pageCount={book.items.length}
            contents={readerChapterIndex(book.chapters, units)}
            unit={unit}
            place={place}
            onMove={move}
            exporting={exporting}
            onFocus={() => {
              // Both changes belong together. Focus hides the header, and the way out of it exists
              // only in the paged view; in the scrolling view, the reader would be stuck without
              // either.
              move({ viewMode: 'focus' })
              setImmersive(true)
            }}
          />
        )
      }
    >
      {!unit ? (
        <EmptyStateMessage
          className="m-auto min-h-full"
          icon={<BookOpen aria-hidden />}
          title={copy('No pages to read yet.')}
          hint={copy('Add pages to a chapter to start reading.')}
          action={
            <Link href={backHref} className={studioButtonVariants({ variant: 'primary' })}>
              {copy('Back to book')}
            </Link>
          }
        />
      ) : viewMode === 'scroll' ? (
        <ReaderScrollView
          readerMode={readerMode}
          chapters={book.chapters}
          items={book.items}
          openPage={readerUnitItems(unit)[0]?.readerPageIndex ?? 0}
          onRead={(page) => {
            // The scrolling view reports a page, but the place counts units. If the units hold
            // pages 0, 1–2 and 3–4, page 2 leads to unit 1, and going on from page 1 to page 2
            // moves nothing.
            const holdsPage = (item: ReaderItem) => item.readerPageIndex === page
            const read = units.findIndex((each) => readerUnitItems(each).some(holdsPage))
            if (read !== unitIndex) move({ unitIndex: read })
          }}
        />
      ) : (
        <PagedView
          units={units}
          unitIndex={unitIndex}
          onTurn={(index) => move({ unitIndex: index })}
          zoom={zoom}
          onZoom={setZoom}
          onLeaveFocus={isFocused ? () => setImmersive(false) : undefined}
        />
      )}
    </WorkspaceShell>
  )
}
