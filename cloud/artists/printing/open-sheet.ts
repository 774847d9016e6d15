import { type Canvas, createCanvas, loadImage, Path2D } from '@napi-rs/canvas'
import { picturesOfPage } from '@/frontend/lib/books/book-export/page-pictures'
import { paintPage } from '@/frontend/lib/books/book-export/paint-page'
import { sheetScale } from '@/frontend/lib/books/book-export/sheet-scale'
import { normalizePage } from '@/frontend/lib/books/pages/normalize-chapter-page'
import type { ChapterPage } from '@/frontend/lib/records/page'

/** Where the pictures of the pages lie on disk, by the addresses that the pages name. */
export type PictureFiles = Readonly<Record<string, string>>

// What paints pages is made for windows, and takes its sheets and outlines from there.
Object.assign(globalThis, {
  Path2D,
  document: {
    createElement: () => createCanvas(1, 1),
    fonts: { addEventListener: () => undefined },
  },
})

/** A page as it is printed, on a sheet of this width, as far as there is room for it. */
export async function paintSheet(
  stored: ChapterPage,
  files: PictureFiles,
  width = stored.widthPx,
): Promise<Canvas> {
  const page = normalizePage(stored)
  const scale = sheetScale(page, width / page.widthPx)
  const pixels = (side: number) => Math.max(1, Math.round(side * scale))
  const sheet = createCanvas(pixels(page.widthPx), pixels(page.heightPx))
  const surface = sheet.getContext('2d')
  surface.scale(sheet.width / page.widthPx, sheet.height / page.heightPx)
  const pictures = await loadPictures(page, files)
  paintPage(surface as unknown as CanvasRenderingContext2D, page, pictures as never)
  return sheet
}

/** One that is gone or can't be read leaves its area grey. */
async function loadPictures(page: ChapterPage, files: PictureFiles) {
  const { behind, inFrames } = picturesOfPage(page)
  const loaded = await Promise.all(
    [behind, ...inFrames].map(async (address) => {
      const path = files[address]
      const picture = path && (await loadImage(path).catch(() => undefined))
      return picture ? [[address, picture] as const] : []
    }),
  )
  return new Map(loaded.flat())
}
