import { type Canvas, createCanvas } from '@napi-rs/canvas'
import { writeFile } from 'node:fs/promises'
import type { ChapterPage } from '@/frontend/lib/pages/page'
import { paintSheet, type PictureFiles } from './open-sheet'

interface ShownPages {
  pages: readonly ChapterPage[]
  files: PictureFiles
  /** Of the picture, a WebP. */
  path: string
}

/** More of them would only be specks. */
const mostShown = 12
const gap = 24

/** Pages on one picture, in rows as they are read: a single one large enough to judge its letters. */
export async function showPages({ pages, files, path }: ShownPages): Promise<void> {
  const shown = pages.slice(0, mostShown)
  const columns = Math.min(shown.length, 4)
  const width = columns === 1 ? 1200 : 560
  const sheets: Canvas[] = []
  for (const page of shown) sheets.push(await paintSheet(page, files, width))
  const rows = Array.from({ length: Math.ceil(sheets.length / columns) }, (_, row) =>
    sheets.slice(row * columns, (row + 1) * columns),
  )
  const heights = rows.map((row) => Math.max(...row.map(({ height }) => height)))
  const picture = createCanvas(
    columns * (width + gap) + gap,
    heights.reduce((sum, height) => sum + height + gap, gap),
  )
  const surface = picture.getContext('2d')
  surface.fillStyle = '#d9dadf'
  surface.fillRect(0, 0, picture.width, picture.height)
  let top = gap
  for (const [index, row] of rows.entries()) {
    for (const [column, sheet] of row.entries()) surface.drawImage(sheet, gap + column * (width + gap), top)
    top += (heights[index] ?? 0) + gap
  }
  await writeFile(path, await picture.encode('webp', 88))
}
