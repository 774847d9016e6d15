/*
 * Lays out the overview of a prose book from two readings of its chapters: the outline rows that
 * it fetches itself and the reading state handed in by its parent. The first row to go on with,
 * found among those rows, decides most of the page: which button is the primary one, what the
 * assistant is asked, and whether production is offered. The list is cut to a few rows around that
 * one, and a button leads to the full list. The page changes nothing itself, since adding and
 * navigating go through the callbacks it is given.
 */
import { Plus } from 'lucide-react'
import { AskRavoButton } from '@/frontend/components/entity-marks/ask-ravo-button'
import { Card } from '@/frontend/components/ui/card'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { ChapterOutline } from '@/frontend/components/writing/outlines/chapter-outline'
import {
  nextOutlineRow,
  type OutlineRow,
  outlineProgress,
} from '@/frontend/lib/books/chapters/chapter-outline'
import { useChapterOutline } from '@/frontend/lib/books/chapters/use-chapter-outline'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { chapterWriteHref } from '@/frontend/lib/worlds/projects/books'
import { BookHero } from './book-hero'
import type { BookHomeProps } from './book-home-props'
import { ContinueWriting } from './continue-writing'
import { OverviewChapters } from './overview-chapters'
import { rowsAround } from './rows-around'

/** The most chapters that the overview lists. */
export const BOOK_HOME_CHAPTER_ROWS = 8

/** The overview of a book that is written as prose. */
export function BookHome({
  book,
  reading,
  onOpenWrite,
  ...props
}: BookHomeProps & { onOpenWrite: () => void }) {
  const copy = useStudioCopy()
  const { rows, scriptReading } = useChapterOutline(book.universe_id, book.id)
  // Taken out for use here, yet they stay in the props that are spread into the hero, so the hero
  // receives them as well.
  const { isAddingChapter, onAddChapter, onOpenProduction } = props
  const hrefFor = ({ id }: OutlineRow) => chapterWriteHref(book.universe_id, book.id, id)
  // Doubles as the sign that writing has begun. With a row the add button steps back to secondary
  // and reads “New chapter”; without one it is primary and reads “Start writing”.
  const next = nextOutlineRow(rows)
  // No rows alone doesn't prove an empty book, as the reading may be under way or have failed.
  // While that is open the add button is hidden and the prompt doesn't speak of beginning. With 3
  // rows at hand a failed reading leaves this false.
  const isUnknown = rows.length === 0 && (reading.isLoading || Boolean(reading.error))
  // The list gets at most the set number of rows, and the button below appears only beyond it: 8
  // chapters show no button, 12 show “All 12 chapters”.
  return (
    <div data-card-reveal-overview="">
      <BookHero
        {...props}
        book={book}
        noPremise={copy('Nothing written about this book yet.')}
        actions={
          <>
            <ContinueWriting
              rows={rows}
              scriptReading={scriptReading}
              book={book}
              startLabel={copy('Start writing')}
            />
            {!isUnknown && (
              <StudioButton
                variant={next ? 'secondary' : 'primary'}
                disabled={isAddingChapter}
                onClick={onAddChapter}
              >
                <Plus aria-hidden />
                {copy(isAddingChapter ? 'Adding…' : next ? 'New chapter' : 'Start writing')}
              </StudioButton>
            )}
            <AskRavoButton
              prompt={
                next || isUnknown
                  ? `Help me with “${book.name}”. What should happen next?`
                  : `Help me begin “${book.name}”. Where should the story start?`
              }
            />
            {next && onOpenProduction && (
              <StudioButton variant="ghost" onClick={onOpenProduction}>
                {copy('Production')}
              </StudioButton>
            )}
          </>
        }
      >
        <OverviewChapters
          reading={reading}
          isEmpty={rows.length === 0}
          progress={outlineProgress(rows, copy)}
          hint={copy('Start with a chapter. Its pages will be formatted when you save your writing.')}
        >
          <ChapterOutline rows={rowsAround(rows, next, BOOK_HOME_CHAPTER_ROWS)} hrefFor={hrefFor} />
          {rows.length > BOOK_HOME_CHAPTER_ROWS && (
            <StudioButton variant="ghost" className="mt-2 self-start" onClick={onOpenWrite}>
              {copy('All {0} chapters', rows.length)}
            </StudioButton>
          )}
        </OverviewChapters>
        {next && onOpenProduction && <MakeYourBook onOpenProduction={onOpenProduction} />}
      </BookHero>
    </div>
  )
}

/**
 * The closing card that leads to production. The overview renders it only when there is a row to
 * go on with and a production tab to open, so the callback is required here though it is optional
 * there.
 */
function MakeYourBook({ onOpenProduction }: { onOpenProduction: () => void }) {
  const copy = useStudioCopy()
  return (
    <section aria-label={copy('Production')}>
      <h3 className="mb-3 text-ui-18">{copy('Production')}</h3>
      <Card className="flex flex-wrap items-center justify-between gap-x-8 gap-y-4 p-5">
        <div className="min-w-0">
          <h4 className="text-ui-15 font-medium">{copy('Make your book')}</h4>
          <p className="mt-0.5 text-ui-13 text-ink-2">
            {copy(
              'Build a cover and chapter pages from Write, then export the PDF when the layout is ready.',
            )}
          </p>
        </div>
        <StudioButton onClick={onOpenProduction}>{copy('Open production')}</StudioButton>
      </Card>
    </section>
  )
}
