/*
 * Brings together the three steps from written prose to a printed book: choosing a style, building
 * pages from the scripts and exporting them as a PDF. The chapters come from the parent, the
 * scripts are read here, and comparing the two gives the progress and the list of outdated
 * chapters. One style object is shared by the picker, the save button and the production. While a
 * production runs, the style controls are locked.
 */
import { useMemo } from 'react'
import { ProductionFrame } from '@/frontend/components/ui/production-frame'
import { useBookStyle } from '@/frontend/lib/books/book-production/use-book-style'
import { useProseProduction } from '@/frontend/lib/books/book-production/use-prose-production'
import { useChapterScripts } from '@/frontend/lib/books/chapters/use-chapter-scripts'
import { bookLength } from '@/frontend/lib/books/reading/book-length'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { BOOK_DESIGN_PRESETS, DEFAULT_BOOK_DESIGN } from '@/frontend/lib/records/book-design'
import { BOOK_PAGE_SIZE_OPTIONS, BookStylePicker } from './book-style-picker'
import { BuildProse } from './build-prose'
import { ExportCard } from './export-card'
import type { ProductionProps } from './production-props'
import { ProductionSection } from './production-section'
import { SaveStyle } from './save-style'
import { pageSizesFor } from './style-fields'
import { findOutdatedPages, writtenWords } from './written-words'

/** Makes printed pages of what is written in a book of prose. */
export function BookProductionPanel({ book, chapters, reading, onOpenWrite, onOpenPages }: ProductionProps) {
  const copy = useStudioCopy()
  const { universe_id: universeId, id: projectId } = book
  const ids = chapters.map(({ id }) => id)
  const { scripts, ...scriptReading } = useChapterScripts(universeId, projectId, ids, true)
  // A book that has no design yet starts from the default one.
  const style = useBookStyle(book, book.book_design ?? DEFAULT_BOOK_DESIGN)
  const production = useProseProduction(book, chapters, style)

  // Holds a word count or null for the chapters, and the progress leaves out just the nulls.
  // Counts of 120, null and 80 read as "2 written of 3 chapters". The memo spares a recount when
  // only the style changes and chapters and scripts are still the same objects.
  const written = useMemo(() => writtenWords(chapters, scripts), [chapters, scripts])
  // These chapters are handed to the build section and also make up the warning on the export
  // card, since the PDF prints the pages as they are and not the newer text.
  const outdated = useMemo(() => findOutdatedPages(chapters, scripts), [chapters, scripts])
  // The progress stays away until the scripts were read without an error, as a count made from
  // only some of them could be too low.
  const isKnown = chapters.length > 0 && !scriptReading.loading && !scriptReading.error
  const { design } = style
  // A preset id that none of the presets has is shown as "Custom".
  const styleName = BOOK_DESIGN_PRESETS.find(({ id }) => id === design.presetId)?.name ?? 'Custom'
  // Searches the same sizes that the picker offers, so both places use the same name. If none
  // matches, the label is empty.
  const pageSize =
    pageSizesFor(design, BOOK_PAGE_SIZE_OPTIONS).find(({ value }) => value === design.pagePresetId)?.label ??
    ''
  // Compared with undefined and not tested for truth, so that a running value such as 0 or an
  // empty string would count as busy too.
  const isBusy = production.running !== undefined
  // One number serves both the length shown on the export card and its empty state at 0, so the
  // two can't disagree.
  const { pageCount } = bookLength(chapters, book.book_pages)
  return (
    <ProductionFrame
      label={copy('Book production')}
      way={copy('From Write to printed pages')}
      title={copy('Production')}
      progress={
        isKnown
          ? copy(
              ids.length === 1 ? '{0} written of {1} chapter' : '{0} written of {1} chapters',
              [...written.values()].filter((words) => words !== null).length,
              chapters.length,
            )
          : undefined
      }
    >
      <ProductionSection
        title={copy('Book style')}
        hint={copy(
          'Choose a template, including illustrated children’s books, then adjust the page before building chapters.',
        )}
      >
        <BookStylePicker
          value={design}
          onChange={(next) => {
            // Previews were made with the design so far, so they are dropped as soon as another
            // one is chosen.
            production.discardPreviews()
            style.change(next)
          }}
          disabled={isBusy}
          universeId={universeId}
          projectId={projectId}
        />
        <SaveStyle
          style={style}
          disabled={isBusy}
          hint={copy('Saved style applies to new chapters. Build pages to update existing chapters.')}
          failure={copy('The book style could not be saved. Please try again.')}
        />
      </ProductionSection>
      <ProductionSection
        title={copy('Build pages from Write')}
        hint={copy('New writing makes its first pages automatically. Rebuild here after editing the text.')}
      >
        <BuildProse
          production={production}
          chapters={chapters}
          reading={reading}
          written={written}
          outdated={outdated}
          scriptReading={scriptReading}
          look={`${copy(styleName)} · ${copy(pageSize)}`}
          onOpenWrite={onOpenWrite}
          onOpenPages={onOpenPages}
        />
      </ProductionSection>
      <ProductionSection
        title={copy('Export the book')}
        hint={copy('Download the pages when they are ready.')}
      >
        <ExportCard
          book={book}
          chapters={chapters}
          length={copy(pageCount === 1 ? '{0} page in Pages' : '{0} pages in Pages', pageCount)}
          isEmpty={pageCount === 0}
          hint={copy(
            'The PDF uses the cover, chapter pages, images, and text currently shown in Pages and Reader.',
          )}
          warning={
            outdated.length === 0
              ? undefined
              : copy(
                  outdated.length === 1
                    ? '{0} chapter reads differently in Write. Build its pages first to print that.'
                    : '{0} chapters read differently in Write. Build their pages first to print that.',
                  outdated.length,
                )
          }
          exportLabel={copy('Export book PDF')}
          exportingLabel={copy('Creating PDF…')}
          openLabel={copy('Open Pages')}
          onOpenPages={onOpenPages}
          failure={copy('The page PDF could not be created. Please try again.')}
        />
      </ProductionSection>
    </ProductionFrame>
  )
}
