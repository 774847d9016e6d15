import { createCanvas, encodeCanvas } from '@/frontend/lib/media/canvas'
import { saveFile } from '@/frontend/lib/media/save-file'
import type { BookPages, ChapterPage } from '@/frontend/lib/records/page'
import { wait } from '@/frontend/lib/values/wait'
import type { Chapter } from '../chapters/chapter'
import { mergeCoverPagesIntoChapters } from '../pages/book-pages'
import { PdfFile, sizeInPoints } from './pdf-file'
import { readPng } from './png-data'
import { renderChapterPageToCanvas } from './render-page'

/** The browser gives up downloads from memory above some 500 MB, so a book is written into a file of its own first. */
const fileName = 'book.pdf'

/** Has a book saved as a PDF, covers included. A book without pages makes no file. */
export async function exportBookPdf(
  chapters: readonly Chapter[],
  name: string,
  covers?: BookPages | null,
): Promise<void> {
  const pages = mergeCoverPagesIntoChapters(chapters, covers).flatMap(({ pages }) =>
    pages.toSorted((one, other) => one.order - other.order),
  )
  if (pages.length === 0) return
  const folder = await navigator.storage.getDirectory()
  // The one before may still have been on its way to the downloads until now.
  await folder.removeEntry(fileName).catch(() => undefined)
  const file = await folder.getFileHandle(fileName, { create: true })
  const writer = await file.createWritable()
  try {
    await writePages(pages, new PdfFile((bytes) => writer.write(bytes)))
  } catch (failure) {
    await writer.abort()
    throw failure
  }
  await writer.close()
  saveFile(await file.getFile(), name)
}

async function writePages(pages: readonly ChapterPage[], pdf: PdfFile): Promise<void> {
  const canvas = createCanvas(1, 1)
  for (const page of pages) {
    await renderChapterPageToCanvas(page, { canvas })
    const picture = await encodeCanvas(canvas, `Page ${page.id} can’t be printed.`)
    await pdf.addPage(sizeInPoints(page), readPng(await picture.arrayBuffer()))
    // The window answers in between.
    await wait(0)
  }
  await pdf.end()
}
