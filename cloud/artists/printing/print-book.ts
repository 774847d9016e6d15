/*
 * Paints pages at their own width and streams them into one PDF. A page is painted, packed and
 * added before the next begins, so only one sheet is worked on at a time. If a page fails, the
 * file is closed but what was written stays at the path.
 */
import { open } from 'node:fs/promises'
import sharp from 'sharp'
import { PdfFile, sizeInPoints } from '@/frontend/lib/books/book-export/pdf-file'
import { readPng } from '@/frontend/lib/books/book-export/png-data'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { paintSheet, type PictureFiles } from './open-sheet'

interface BookOrder {
  pages: readonly ChapterPage[]
  files: PictureFiles
  /** Of the PDF. */
  path: string
}

/** Prints pages into a PDF, one after the other. */
export async function printBook(
  { pages, files, path }: BookOrder,
  onProgress: (share: number) => void,
): Promise<void> {
  const file = await open(path, 'w')
  try {
    const pdf = new PdfFile(async (bytes) => {
      await file.write(bytes)
    })
    for (const [index, page] of pages.entries()) {
      const sheet = await paintSheet(page, files)
      const { width, height } = sheet
      // The canvas gives four channels per pixel; the PNG for the PDF keeps three, without a
      // palette.
      const png = await sharp(sheet.data(), { raw: { width, height, channels: 4 } })
        .removeAlpha()
        .png({ palette: false })
        .toBuffer()
      // The copy matters: a Buffer's own memory may be larger than its content.
      await pdf.addPage(sizeInPoints(page), readPng(new Uint8Array(png).buffer))
      onProgress((index + 1) / pages.length)
    }
    await pdf.end()
  } finally {
    await file.close()
  }
}
