/*
 * Shows how a book's PDF stands, with buttons to read and export it and a folded list of its
 * chapters. What it says and offers comes from the BookFileState it is given; the card only
 * translates and lays it out. With a page count of 0, only the cover and the status remain.
 */
import { MediaFrame } from '@/frontend/components/media/tiles/media-frame'
import { Card } from '@/frontend/components/ui/card'
import { CollapsibleSection } from '@/frontend/components/ui/collapsible-section'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { chapterTitle } from '@/frontend/lib/books/chapters/chapter-outline'
import { formatPageCount } from '@/frontend/lib/language/counts'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { FocalPoint } from '@/frontend/lib/records/entity-records'
import type { BookFileState } from './book-file-state'

interface BookFileCardProps {
  state: BookFileState
  /**
   * An empty string is treated like null: both reach MediaFrame as undefined.
   */
  coverUrl: string | null | undefined
  focalPoint: FocalPoint | null | undefined
  /** In their order. */
  chapters: readonly Chapter[]
  /**
   * Serves the first export, a repeated download and a retry alike; only the words on the button
   * differ, by state.action.
   */
  onExport: () => void
  readHref?: string
}

/** The PDF of a book: whether it can be made, and what is in it. */
export function BookFileCard({ state, coverUrl, chapters, onExport, readHref, ...cover }: BookFileCardProps) {
  const copy = useStudioCopy()
  // The title and action are English and pass through copy below, whereas detail is shown as it
  // comes.
  const { kind, tone, title, detail, pageCount, action } = state
  // With pages, a missing action means that an export is under way, so the button is disabled and
  // says so; a new state with pages but no action would look the same. The chapters keep their
  // numbers from the book: if the second of three has no pages, the list reads 1 and 3. Filtering
  // before the map would renumber them. The detail is a status region, so screen readers announce
  // its changes.
  return (
    <Card aria-label={copy('Book file')} className="p-4">
      <div className="flex flex-wrap items-center gap-4">
        <div aria-hidden className="w-12 shrink-0">
          <MediaFrame
            src={coverUrl || undefined}
            ratio={2 / 3}
            fit="cover"
            focalPoint={cover.focalPoint ?? undefined}
            emptyType="book"
          />
        </div>
        <div className="min-w-48 flex-1">
          <p className="flex items-center gap-2 text-ui-15 font-medium">
            <StatusDot tone={tone} title={copy(title)} />
            {copy(title)}
          </p>
          <p
            role="status"
            className={`mt-0.5 text-ui-13 text-pretty tabular-nums ${kind === 'failed' ? 'text-ink' : 'text-ink-2'}`}
          >
            {detail}
          </p>
        </div>
        <div className="flex items-center gap-2">
          {readHref && pageCount > 0 && (
            <Link href={readHref} className={studioButtonVariants({ variant: 'ghost' })}>
              {copy('Read')}
            </Link>
          )}
          {pageCount > 0 && (
            <StudioButton disabled={!action} onClick={onExport}>
              {copy(action ?? 'Exporting…')}
            </StudioButton>
          )}
        </div>
      </div>
      {pageCount > 0 && (
        <CollapsibleSection title={copy('What’s in the file')} className="mt-2">
          <ol className="flex flex-col gap-1 text-ui-13">
            {chapters.map(
              (chapter, index) =>
                chapter.pages.length > 0 && (
                  <li key={chapter.id} className="flex justify-between gap-4">
                    <span className="min-w-0 truncate">
                      {index + 1}. {chapterTitle(chapter, copy)}
                    </span>
                    <span className="shrink-0 text-ink-2 tabular-nums">
                      {formatPageCount(chapter.pages.length, copy)}
                    </span>
                  </li>
                ),
            )}
          </ol>
        </CollapsibleSection>
      )}
    </Card>
  )
}
