/*
 * Tells, chapter by chapter, which panels of the script stand on which page. The pages are laid
 * out or read while the step is made, but they are stored only when `record` runs, and only for
 * chapters whose pages are free. The text for the review is ready by then.
 */
import { sentText } from '@/cloud/records/sent-values'
import { getPanelReadingOrder, readingDirectionForFormat } from '@/frontend/lib/books/pages/panels'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { parsePanelScript } from '@/frontend/lib/writing/texts/panel-script'
import {
  hasFreePages,
  layOutChapter,
  pagesOf,
  storePages,
  tellPages,
  writtenText,
} from '../paper/lay-out-chapter'
import { titleOf } from '../part-title'
import { partsOf, type StepMaker } from '../step-maker'

/** Which panels of a comic's script come onto which page. */
export const pageBreakdown: StepMaker = {
  async make(step) {
    const { project, store } = step
    const direction = readingDirectionForFormat(sentText(project.fields.format))
    const chapters = partsOf(step).map((chapter) => {
      const isFree = hasFreePages(chapter)
      // Pages that aren't free are only read, so the breakdown tells them as they stand.
      const pages = isFree ? layOutChapter(chapter, step) : pagesOf(chapter)
      const titles = parsePanelScript(writtenText(chapter, store)).map(({ headerTitle }) => headerTitle)
      const told = pages.map((page, index) => `Page ${index + 1}\n${panelsOn(page, titles, direction)}`)
      return { chapter, title: titleOf(chapter), isFree, pages, told: told.join('\n\n') }
    })
    return {
      record() {
        // For a chapter that isn't free, `&&` stops before `storePages`, and `tellPages` gets
        // false.
        const decisions = chapters.map(({ chapter, title, isFree, pages }) =>
          tellPages(title, pages, isFree && storePages(chapter, pages, step)),
        )
        return {
          review: {
            preview: {
              kind: 'text',
              text: chapters
                .map(({ title, told }) => (chapters.length === 1 ? told : `${title}\n\n${told}`))
                .join('\n\n\n'),
            },
          },
          decisions,
        }
      },
    }
  },
}

/**
 * The number comes from the reading order, the title from the panel's place in the script. A panel
 * with `sourcePanelIndex` 4 shows the fifth title, wherever it is read on the page. One without an
 * index looks up place -1, finds nothing, and is told as "Empty".
 */
function panelsOn(page: ChapterPage, titles: readonly string[], direction: 'ltr' | 'rtl'): string {
  return getPanelReadingOrder(page, direction)
    .map(({ layer, number }) => `${number}. ${titles[layer.settings.sourcePanelIndex ?? -1] ?? 'Empty'}`)
    .join('\n')
}
