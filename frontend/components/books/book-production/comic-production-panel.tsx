/*
 * Joins the style, the build and the export of a comic or manga in one panel. The stored design
 * becomes an editable style, which feeds both the picker and the production of pages, so that a
 * build follows what is chosen on screen. The scripts are read here once and passed down as a
 * lookup with its reading state. A change of style throws away the previews before it takes
 * effect, and both picker and saving are locked while production runs.
 */
import { useMemo } from 'react'
import { ProductionFrame } from '@/frontend/components/ui/production-frame'
import { useBookStyle } from '@/frontend/lib/books/book-production/use-book-style'
import { useComicProduction } from '@/frontend/lib/books/book-production/use-comic-production'
import { chapterScriptText } from '@/frontend/lib/books/chapters/chapter-outline'
import { useChapterScripts } from '@/frontend/lib/books/chapters/use-chapter-scripts'
import { chapterDesignOf, chapterStylesForFormat } from '@/frontend/lib/books/pages/chapter-styles'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { labelWithinSentence } from '@/frontend/lib/language/languages'
import { normalizeFormat } from '@/frontend/lib/records/shelves'
import { BuildComic } from './build-comic'
import { ChapterStylePicker } from './chapter-style-picker'
import { ExportCard } from './export-card'
import type { ProductionProps } from './production-props'
import { ProductionSection } from './production-section'
import { SaveStyle } from './save-style'

/** Makes pages of the panel scripts of a comic or a manga. */
export function ComicProductionPanel({ book, chapters, reading, onOpenWrite, onOpenPages }: ProductionProps) {
  const { copy, language } = useLanguage()
  const { universe_id: universeId, id: projectId, book_design: stored } = book
  // Any format that doesn't normalize to 'manga' is handled as a comic, so the code below has just
  // two cases to deal with.
  const format = normalizeFormat(book.format) === 'manga' ? 'manga' : 'comic'
  const formatName = copy(format === 'manga' ? 'Manga' : 'Comic')
  const ids = chapters.map(({ id }) => id)
  // Splits the scripts from the state of reading them. What remains goes to `BuildComic` as
  // `scriptReading`, which needs `loading`, `error` and `refetch` from it.
  const { scripts, ...scriptReading } = useChapterScripts(universeId, projectId, ids, true)
  // The memo hands the hook the same design object until the stored design or the format changes,
  // instead of working it out again on every render, such as each movement in a color field.
  const style = useBookStyle(
    book,
    useMemo(() => chapterDesignOf(stored, format), [stored, format]),
  )
  // Takes the style as it is now, including changes not saved yet. This is why a change of style
  // has to discard the previews.
  const production = useComicProduction(book, chapters, style)

  // Has three answers: undefined for a script that isn't there to look at, false for one whose
  // text is blank, true for the rest. A script of spaces and line breaks alone counts as blank.
  const isScripted = (chapterId: string) => {
    const script = scripts.get(chapterId)
    return script ? chapterScriptText(script).trim() !== '' : undefined
  }
  // The progress needs every script. The count below takes undefined for “not scripted”, so with 2
  // of 3 scripts read it could say “2 scripted of 3” although the third has one too.
  const isKnown = chapters.length > 0 && !scriptReading.loading && !scriptReading.error
  const { design } = style
  // Looks for the preset among the styles of this format only. A design that began from any other
  // preset is called 'Custom'.
  const styleName =
    chapterStylesForFormat(format).find((preset) => preset.design.presetId === design.presetId)?.name ??
    'Custom'
  // Locks the picker and the saving of the style for the whole run, so that the design can't
  // change under a preview or a build.
  const isBusy = production.running !== undefined
  const storyPages = chapters.reduce((sum, { pages }) => sum + pages.length, 0)
  // Either cover may be missing, and so may `book_pages` as a whole; `filter(Boolean)` drops what
  // isn't there, which leaves 0, 1 or 2.
  const covers = [book.book_pages?.front_cover, book.book_pages?.back_cover].filter(Boolean).length
  // The length of the PDF: 24 story pages and a front cover alone make 25. At 0 the export card is
  // told that the book is empty.
  const printed = storyPages + covers
  return (
    <ProductionFrame
      label={copy('{0} production', formatName)}
      way={copy('From Script to finished pages')}
      title={copy('Production')}
      progress={
        isKnown
          ? copy(
              ids.length === 1 ? '{0} scripted of {1} chapter' : '{0} scripted of {1} chapters',
              ids.filter(isScripted).length,
              ids.length,
            )
          : undefined
      }
    >
      <ProductionSection
        title={copy('Chapter style')}
        hint={copy(
          'Choose a {0} page sequence for new chapters and script builds.',
          labelWithinSentence(formatName, language),
        )}
      >
        <ChapterStylePicker
          format={format}
          value={design}
          onChange={(next) => {
            // The previews belong to the design before this change, so they go first. Otherwise
            // pages could be built that differ from the style now on screen.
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
          hint={copy('Saved style applies to new pages. Existing artwork stays in place.')}
          failure={copy('Could not save page style: {0}', copy(style.error))}
        />
      </ProductionSection>
      <ProductionSection
        title={copy('Build pages from Script')}
        hint={copy('Review the number of pages before building.')}
      >
        <BuildComic
          production={production}
          chapters={chapters}
          reading={reading}
          isScripted={isScripted}
          scriptReading={scriptReading}
          styleName={copy(styleName)}
          design={design}
          onOpenScript={onOpenWrite}
          onOpenPages={onOpenPages}
        />
      </ProductionSection>
      <ProductionSection title={copy('Export')} hint={copy('Download the pages when they are ready.')}>
        <ExportCard
          book={book}
          chapters={chapters}
          length={[
            copy(storyPages === 1 ? '{0} story page' : '{0} story pages', storyPages),
            ' + ',
            copy(covers === 1 ? '{0} cover' : '{0} covers', covers),
            ' · ',
            copy(printed === 1 ? '{0} PDF page' : '{0} PDF pages', printed),
          ].join('')}
          isEmpty={printed === 0}
          hint={copy('The PDF uses the current art, dialogue, and page order.')}
          exportLabel={copy('Export PDF')}
          exportingLabel={copy('Exporting…')}
          openLabel={copy('Open Chapters')}
          onOpenPages={onOpenPages}
          failure={copy('Could not export the PDF.')}
        />
      </ProductionSection>
    </ProductionFrame>
  )
}
