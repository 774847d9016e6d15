/*
 * Lays out the overview of a comic from the chapters it is handed. The chapter updated last leads
 * the page: it is where editing goes on, and its presence decides how the add button looks and
 * whether the book file is shown. Pages of all chapters are pooled for the progress line. One
 * export hook serves both the button at the top and the file card, so they share a single state.
 */
import { Plus } from 'lucide-react'
import { AskRavoButton } from '@/frontend/components/entity-marks/ask-ravo-button'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { useBookPdfExport } from '@/frontend/lib/books/book-export/use-book-pdf-export'
import { latestUpdatedChapter } from '@/frontend/lib/books/chapters/chapter'
import { chapterEditorHref } from '@/frontend/lib/books/chapters/chapter-requests'
import { countPagesPanelArt, panelArtSummaryLabel } from '@/frontend/lib/books/pages/panels'
import { formatPageCount } from '@/frontend/lib/language/counts'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { bookCoverUrl } from './book-cover-url'
import { BookFileCard } from './book-file-card'
import { bookFileState, printedAt } from './book-file-state'
import { BookHero } from './book-hero'
import type { BookHomeProps } from './book-home-props'
import { ComicChapterRow } from './comic-chapter-row'
import { OverviewChapters } from './overview-chapters'

/** The overview of a comic or a manga. */
export function ComicHome({
  book,
  chapters,
  reading,
  readHref,
  ...props
}: BookHomeProps & { readHref: string }) {
  const { copy, language } = useLanguage()
  const { isAddingChapter, onAddChapter, onOpenProduction } = props
  // Used for the main button and for each row, so both open a chapter in the same editor.
  const hrefFor = (chapterId: string) => chapterEditorHref(book.universe_id, book.id, chapterId)
  // Missing when there are no chapters, which makes it the test for an empty comic in the rest of
  // the component.
  const latest = latestUpdatedChapter(chapters)
  // All pages in one list, for the progress line, the count of art and the test for work below.
  const pages = chapters.flatMap((chapter) => chapter.pages)
  const art = countPagesPanelArt(pages)
  // A single page with a layer is enough. Until then the main button offers to start the first
  // page, even if several blank pages exist.
  const hasWork = pages.some(({ layers }) => layers.length > 0)
  // The export function is kept apart, so that what remains describes only the state of the file
  // and can be spread into the next step.
  const { exportPdf, ...file } = useBookPdfExport(
    { edition: book.id, chapters, bookPages: book.book_pages },
    book.name,
  )
  // An export known to the hook wins. Only when that is null or undefined is the time worked out
  // from the book and its chapters.
  const exportedAt = file.exportedAt ?? printedAt(book, chapters)
  // The time has to come after the spread state, since the later key wins; placed before it, the
  // hook's own value would override the fallback.
  const fileState = bookFileState({ chapters, ...file, exportedAt }, copy, language)
  // With no chapter to show, a reading that is under way or has failed leaves open whether the
  // comic is empty. The button for a first chapter is held back until that is settled, and the
  // prompt stays neutral.
  const isUnknown = !latest && (reading.isLoading || Boolean(reading.error))
  // Export is offered only once the file state counts a page, and is disabled while an export
  // runs. Both places that start it discard the promise, so nothing here waits for its result.
  // Rows are numbered by their place in the list, from 1, which is right only if the chapters
  // arrive in order. The file card, unlike the list, needs at least one chapter.
  return (
    <div data-card-reveal-overview="">
      <BookHero
        {...props}
        book={book}
        noPremise={copy('Nothing written about this story yet.')}
        actions={
          <>
            {latest && (
              <Link href={hrefFor(latest.id)} className={studioButtonVariants({ variant: 'primary' })}>
                {copy(hasWork ? 'Continue editing' : 'Start the first page')}
              </Link>
            )}
            {!isUnknown && (
              <StudioButton
                variant={latest ? 'secondary' : 'primary'}
                disabled={isAddingChapter}
                onClick={onAddChapter}
              >
                <Plus aria-hidden />
                {copy(isAddingChapter ? 'Adding…' : latest ? 'New chapter' : 'Start the first chapter')}
              </StudioButton>
            )}
            <AskRavoButton
              prompt={
                latest || isUnknown
                  ? `Help me with “${book.name}”. What should the next pages show?`
                  : `Help me begin “${book.name}”. How should the first page look?`
              }
            />
            {onOpenProduction && (
              <StudioButton variant="ghost" onClick={onOpenProduction}>
                {copy('Production')}
              </StudioButton>
            )}
            {fileState.pageCount > 0 && (
              <StudioButton variant="ghost" disabled={file.exporting} onClick={() => void exportPdf()}>
                {copy(file.exporting ? 'Exporting…' : 'Export')}
              </StudioButton>
            )}
          </>
        }
      >
        <OverviewChapters
          reading={reading}
          isEmpty={chapters.length === 0}
          progress={`${formatPageCount(pages.length, copy)} · ${panelArtSummaryLabel(art, copy)}`}
          hint={copy('Start with a chapter. Lay out its first page, then make art panel by panel.')}
        >
          <ol aria-label={copy('Chapters')} className="flex flex-col">
            {chapters.map((chapter, index) => (
              <ComicChapterRow
                key={chapter.id}
                chapter={chapter}
                number={index + 1}
                href={hrefFor(chapter.id)}
              />
            ))}
          </ol>
        </OverviewChapters>
        {latest && (
          <div>
            <h3 className="mb-3 text-ui-18">{copy('Book file')}</h3>
            <BookFileCard
              state={fileState}
              coverUrl={bookCoverUrl(book)}
              focalPoint={book.focal_point}
              chapters={chapters}
              onExport={() => void exportPdf()}
              readHref={readHref}
            />
          </div>
        )}
      </BookHero>
    </div>
  )
}
