import { addCovers, renewCovers } from '@/cloud/books/book-covers'
import { isAsMade, rememberMade } from '@/cloud/books/chapter-layouts/as-made'
import { bookDesignOf, pageSequenceOf } from '@/cloud/books/chapter-layouts/book-look'
import { layOutPanels } from '@/cloud/books/chapter-layouts/lay-out-panels'
import { layOutProse } from '@/cloud/books/chapter-layouts/lay-out-prose'
import { Refusal } from '@/cloud/records/refusal'
import { sentText } from '@/cloud/records/sent-values'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { writtenByPeople } from '@/cloud/writing/scripts'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { chapterHasOnlyBlankPages } from '@/frontend/lib/books/pages/blank-pages'
import { normalizeEach, normalizePage } from '@/frontend/lib/books/pages/normalize-chapter-page'
import { readingDirectionForFormat } from '@/frontend/lib/books/pages/panels'
import { text } from '@/frontend/lib/language/text'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { isProseBook } from '@/frontend/lib/worlds/projects/books'
import { givenTitle } from '../part-title'
import type { Step } from '../step-maker'

export const pagesOf = ({ fields }: StoredRecord): ChapterPage[] =>
  normalizeEach(fields.pages, normalizePage).toSorted((one, other) => one.order - other.order)

/** What is written of a chapter, which its pages are made of. */
export const writtenText = (chapter: StoredRecord, store: Store): string =>
  sentText(writtenByPeople(chapter, store)?.fields.content)

export const isComic = ({ fields }: StoredRecord): boolean => !isProseBook(sentText(fields.format))

/** Nobody has worked on these pages, so they may be made anew. */
export function hasFreePages(chapter: StoredRecord): boolean {
  const pages = pagesOf(chapter)
  return chapterHasOnlyBlankPages({ pages }) || pages.every(isAsMade)
}

/** The pages of what is written in a chapter, in the design of its book. */
export function layOutChapter(
  chapter: StoredRecord,
  { project: book, config, store }: Step,
  /** The layouts of a comic's pages, in place of those of its style. */
  sequence = pageSequenceOf(book, ''),
): ChapterPage[] {
  const written = writtenText(chapter, store)
  if (!written) throw new Refusal(422, text('Write a chapter before its pages are laid out.'))
  // The format that was chosen for the run is for books that have no design yet.
  const design = bookDesignOf(book, book.fields.book_design ? undefined : config.page_preset)
  const pictures = (chapter.fields as Partial<Chapter>).panel_images ?? {}
  const format = sentText(book.fields.format)
  const pages = isComic(book)
    ? layOutPanels(written, pictures, { design, sequence, direction: readingDirectionForFormat(format) })
    : layOutProse(
        {
          text: written,
          title: givenTitle(chapter),
          number: store.children('chapter', book).findIndex(({ id }) => id === chapter.id) + 1,
          picture: pictures[0],
        },
        design,
      )
  if (pages.length === 0)
    throw new Refusal(422, text('Write a chapter with panel directions before building pages.'))
  return pages.map((page) => rememberMade(normalizePage(page)))
}

/** Gives a chapter its pages, unless somebody has worked on them by now. */
export function storePages({ id }: StoredRecord, pages: readonly ChapterPage[], step: Step): boolean {
  const { project, store } = step
  const chapter = store.find('chapter', id)
  if (!chapter || !hasFreePages(chapter)) return false
  store.change(chapter, { pages })
  keepFormat(step)
  // The first pages of a book bring its covers.
  addCovers(store, project)
  return true
}

/** A book without a design takes the format that was chosen for the run, so that covers and later chapters have it, too. */
function keepFormat({ project, config, store }: Step): void {
  const book = store.find('book', project.id)
  if (!book || book.fields.book_design) return
  const design = bookDesignOf(book, config.page_preset)
  if (design.pagePresetId === bookDesignOf(book).pagePresetId) return
  renewCovers(store, store.change(book, { book_design: design }))
}

/** What has become of the pages of a chapter, for the run's log. */
export const tellPages = (title: string, pages: readonly ChapterPage[], isStored: boolean): string =>
  isStored
    ? `“${title}” is laid out on ${pages.length === 1 ? 'one page' : `${pages.length} pages`}.`
    : `“${title}” keeps its pages, since they have been worked on.`
