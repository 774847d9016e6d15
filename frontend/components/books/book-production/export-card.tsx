/*
 * Shows how long a book is, with a hint and an optional warning, beside a button that saves it as
 * a PDF and one that opens its pages. The hook holds the state of the export, and the card turns
 * that state into the button's label, its lock and an alert below. Every text comes from the
 * caller.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useBookPdfExport } from '@/frontend/lib/books/book-export/use-book-pdf-export'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import type { Project } from '@/frontend/lib/records/entity-records'

interface ExportCardProps {
  book: Project
  chapters: readonly Chapter[]
  /** How much there is to print. */
  length: string
  /**
   * Locks the export alone; the pages can still be opened.
   */
  isEmpty: boolean
  hint: string
  /** What the print would lack. */
  warning?: string
  exportLabel: string
  exportingLabel: string
  openLabel: string
  onOpenPages: () => void
  /**
   * Can be passed at all times, since it is shown only while the hook reports a failed export.
   */
  failure: string
}

/** Saves the pages of a book as a PDF. */
export function ExportCard({ book, chapters, length, isEmpty, hint, failure, ...props }: ExportCardProps) {
  // The click doesn't wait for exportPdf; progress and failure come back through exporting and
  // failed.
  const { exporting, failed, exportPdf } = useBookPdfExport(
    { edition: book.id, chapters, bookPages: book.book_pages },
    book.name,
  )
  return (
    <>
      <div className="flex flex-wrap items-center justify-between gap-x-6 gap-y-4">
        <div className="min-w-0">
          <p className="text-ui-15 font-medium tabular-nums">{length}</p>
          <p className="mt-0.5 text-ui-13 text-ink-2">{hint}</p>
          {props.warning && <p className="mt-0.5 text-ui-13 text-attention">{props.warning}</p>}
        </div>
        <div className="flex flex-wrap gap-2">
          <StudioButton variant="primary" disabled={exporting || isEmpty} onClick={() => void exportPdf()}>
            {exporting ? props.exportingLabel : props.exportLabel}
          </StudioButton>
          <StudioButton onClick={props.onOpenPages}>{props.openLabel}</StudioButton>
        </div>
      </div>
      {failed && (
        <p role="alert" className="text-ui-13 text-fault">
          {failure}
        </p>
      )}
    </>
  )
}
