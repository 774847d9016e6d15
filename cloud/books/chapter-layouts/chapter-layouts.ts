/*
 * Turns the text of a chapter into pages, either to look at or to keep. Both routes take the same
 * way: the format of the book decides between prose and panels, then each page is normalised and
 * given a hash of its content. Preview only returns the result, while apply stores it in the
 * chapter and then adds covers to the book. A title or number that the request lacks comes from
 * the chapter and its place.
 */
import { Refusal } from '@/cloud/records/refusal'
import type { Call, RouteGroup } from '@/cloud/requests/family'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { normalizePage } from '@/frontend/lib/books/pages/normalize-chapter-page'
import { readingDirectionForFormat } from '@/frontend/lib/books/pages/panels'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { isProseBook } from '@/frontend/lib/worlds/projects/books'
import { addCovers } from '../book-covers'
import { expectSamePages } from '../expect-same-pages'
import { rememberMade } from './as-made'
import { bookDesignOf, pageSequenceOf } from './book-look'
import { layOutPanels } from './lay-out-panels'
import { layOutProse } from './lay-out-prose'

const path = '/universes/:universe/books/:book/chapters/:chapter/layout'

/** Sets what is written in a chapter into pages: shows them, or gives them to the chapter. */
export const chapterLayouts: RouteGroup = {
  routes: [
    {
      method: 'POST',
      path: `${path}/preview`,
      run(call) {
        const pages = layOut(call)
        return { chapter_id: call.record.id, pages, page_count: pages.length, warnings: [] }
      },
    },
    {
      method: 'POST',
      path: `${path}/apply`,
      run(call) {
        const { store, record: chapter, body } = call
        // Runs before anything is laid out or stored, so that pages changed since the sender last
        // looked are not overwritten.
        expectSamePages(body.expected_updated_at, chapter)
        // Only an explicit false protects pages that exist; without the field they are replaced.
        if (body.replace === false && (chapter.fields.pages as unknown[]).length > 0) {
          throw new Refusal(409, 'This chapter has pages already.')
        }
        const pages = layOut(call)
        store.change(chapter, { pages })
        addCovers(store, call.within('book'))
        return { pages }
      },
    },
  ],
}

/**
 * The hash has to come after normalising. Taken earlier, it could differ from the stored layers,
 * and an untouched page would count as edited.
 */
const layOut = (call: Call): ChapterPage[] => newPages(call).map((page) => rememberMade(normalizePage(page)))

function newPages(call: Call): ChapterPage[] {
  const { store, record: chapter, body } = call
  const { body: text, title, chapter_number: number, preset_id: presetId, template_id: templateId } = body
  if (typeof text !== 'string') throw new Refusal(400, 'Send the text of the chapter.')
  const { title: ownTitle, panel_images: pictures = {} } = chapter.fields as Partial<Chapter>
  const book = call.within('book')
  const format = book.fields.format as string
  const design = bookDesignOf(book, presetId)
  if (!isProseBook(format)) {
    const sequence = pageSequenceOf(book, templateId)
    return layOutPanels(text, pictures, { design, sequence, direction: readingDirectionForFormat(format) })
  }
  // Places count from 0 and chapters from 1, so the third child is chapter 3 unless a whole number
  // is sent.
  const place = store.children('chapter', book).findIndex(({ id }) => id === chapter.id)
  return layOutProse(
    {
      text,
      title: typeof title === 'string' ? title : (ownTitle ?? ''),
      number: Number.isSafeInteger(number) ? (number as number) : place + 1,
      picture: pictures[0],
    },
    design,
  )
}
