import { writeFile } from 'node:fs/promises'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { paintSheet, type PictureFiles } from './open-sheet'

interface ShownPage {
  page: ChapterPage
  files: PictureFiles
  /** Of the picture, a WebP. */
  path: string
}

/** Wide enough to judge its letters. */
const width = 1200

/** A page as a picture. */
export async function showPage({ page, files, path }: ShownPage): Promise<void> {
  const sheet = await paintSheet(page, files, width)
  await writeFile(path, await sheet.encode('webp', 88))
}
