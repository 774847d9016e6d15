/*
 * Prints a book to a PDF and reports it with a preview of its first page. The slow work happens in
 * make on what the book held at its start: chapters are read, covers joined to them, the file
 * printed, then saved. Only record writes to the book, and it looks the book up again, since
 * people may have changed or deleted it during the printing.
 */
import { createReadStream } from 'node:fs'
import { join } from 'node:path'
import { print } from '@/cloud/artists/print'
import { renewCovers, renewedCovers } from '@/cloud/books/book-covers'
import { shownChapter } from '@/cloud/books/chapters'
import { setEntityMedium } from '@/cloud/media/entity-media'
import { Refusal } from '@/cloud/records/refusal'
import type { StoredRecord } from '@/cloud/records/store'
import { type Chapter, normalizeChapter } from '@/frontend/lib/books/chapters/chapter'
import { mergeCoverPagesIntoChapters } from '@/frontend/lib/books/pages/book-pages'
import { text } from '@/frontend/lib/language/text'
import { nameOf } from '../cast-of-part'
import { coverPictureFor } from '../paper/cover-picture'
import { paintPages, pictureFiles } from '../paper/paint-pages'
import type { StepMaker } from '../step-maker'

/** The whole book between its covers, as a file. A book without a picture of its own gets one for its front cover. */
export const exportPdf: StepMaker = {
  async make(step, work) {
    const { project: book, store } = step
    // Whatever is changed from now on isn't in the file.
    const printedAt = new Date().toISOString()
    const chapters = store
      .children('chapter', book)
      .map((chapter) => normalizeChapter(shownChapter(chapter, { store }) as unknown as Chapter))
    const picture = coverPictureFor(
      chapters.flatMap(({ pages }) => pages),
      step,
    )
    // The covers are drawn up from a copy that already has the new picture, so the file can show
    // it before the stored book does.
    const covers = renewedCovers(picture ? withCoverPicture(book, picture.url) : book)
    const pages = mergeCoverPagesIntoChapters(chapters, covers).flatMap(({ pages }) => pages)
    // Asks the chapters and not the merged pages, which include the covers. A book without
    // chapters is refused as well, since every is true of an empty list.
    if (chapters.every((chapter) => chapter.pages.length === 0)) {
      throw new Refusal(422, text('Lay out a chapter before the book is printed.'))
    }
    const path = join(work.folder, 'book.pdf')
    await print('printBook', { pages, files: pictureFiles(pages, work), path }, work.signal, work.onProgress)
    // The file has to be complete before it is read, so this comes after the awaited print.
    const { key } = await work.save(createReadStream(path), { prefix: 'images', extension: path })
    const [preview] = await paintPages(pages.slice(0, 1), work)
    const url = `/${key}`
    return {
      record() {
        // If the book is gone by now, both changes are skipped and the result is still told.
        const now = store.find('book', book.id)
        if (now) store.change(now, { printed_at: printedAt })
        // A picture that somebody has given the book in the meantime stays.
        if (picture && now && !now.fields.profile_image) {
          setEntityMedium(store, now, picture, 'profile_image')
          // The book is fetched once more because now was read before the picture was set, and the
          // stored covers have to be renewed from the record that has it.
          renewCovers(store, store.find('book', book.id) ?? now)
        }
        return {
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
        }
      },
    }
  },
}

/**
 * Gives a new record with new fields; the one from the store stays unchanged.
 */
const withCoverPicture = (book: StoredRecord, url: string): StoredRecord => ({
  ...book,
  fields: { ...book.fields, profile_image: url },
})
