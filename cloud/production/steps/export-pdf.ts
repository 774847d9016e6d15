import { createReadStream } from 'node:fs'
import { join } from 'node:path'
import { type Chapter, normalizeChapter } from '@/frontend/lib/chapters/chapter'
import { text } from '@/frontend/lib/language/text'
import { mergeCoverPagesIntoChapters } from '@/frontend/lib/pages/book-pages'
import type { BookPages } from '@/frontend/lib/pages/page'
import { shownChapter } from '@/cloud/families/chapters'
import { print } from '@/cloud/making/print'
import { Refusal } from '@/cloud/refusal'
import { nameOf } from '../cast-of-part'
import { paintPages, pictureFiles } from '../paint-pages'
import type { StepMaker } from '../step-maker'

/** The whole book between its covers, as a file. */
export const exportPdf: StepMaker = {
  async make({ project: book, store }, work) {
    const chapters = store
      .children('chapter', book)
      .map((chapter) => normalizeChapter(shownChapter(chapter, { store }) as unknown as Chapter))
    const covers = book.fields.book_pages as BookPages | null | undefined
    const pages = mergeCoverPagesIntoChapters(chapters, covers).flatMap(({ pages }) => pages)
    if (chapters.every((chapter) => chapter.pages.length === 0)) {
      throw new Refusal(422, text('Lay out a chapter before the book is printed.'))
    }
    const path = join(work.folder, 'book.pdf')
    await print('printBook', { pages, files: pictureFiles(pages, work), path }, work.signal, work.onProgress)
    const { key } = await work.save(createReadStream(path), { prefix: 'images', extension: path })
    const preview = await paintPages(pages.slice(0, 1), work)
    const url = `/${key}`
    return {
      record: () => ({
        output: { pdf_url: url },
        made: [
          {
            kind: 'pdf',
            url,
            metadata: { preview_url: preview },
            entity_type: 'book',
            entity_id: book.id,
          },
        ],
        review: {
          title: nameOf(book),
          summary: pages.length === 1 ? 'One page.' : `${pages.length} pages, with the covers.`,
          preview: { kind: 'pdf', url },
        },
      }),
    }
  },
}
