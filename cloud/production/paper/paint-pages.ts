import { createReadStream } from 'node:fs'
import { join } from 'node:path'
import { print } from '@/cloud/artists/print'
import { storageKey } from '@/cloud/records/media-address'
import { picturesOfPage } from '@/frontend/lib/books/book-export/page-pictures'
import type { ChapterPage } from '@/frontend/lib/records/page'
import type { StepWork, TaskReview } from '../step-maker'

/** Where the person's own pictures of these pages lie. */
export function pictureFiles(
  pages: readonly ChapterPage[],
  { media, store }: Pick<StepWork, 'media' | 'store'>,
): Record<string, string> {
  const addresses = pages.map(picturesOfPage).flatMap(({ behind, inFrames }) => [behind, ...inFrames])
  return Object.fromEntries(
    addresses.flatMap((address) => {
      const key = storageKey(address)
      const path = key && media.pathOf(key, store.userId)
      return path ? [[address, path]] : []
    }),
  )
}

/** Stores a picture of each page, for those who judge them, and gives their addresses. */
export async function paintPages(pages: readonly ChapterPage[], work: StepWork): Promise<string[]> {
  const addresses: string[] = []
  for (const [index, page] of pages.entries()) {
    const path = join(work.folder, `page-${index}.webp`)
    await print('showPage', { page, files: pictureFiles([page], work), path }, work.signal)
    const { key } = await work.save(createReadStream(path), { prefix: 'images', extension: path })
    addresses.push(`/${key}`)
  }
  return addresses
}

/** How people are shown pages: one after the other. */
export function reviewOfPages(addresses: readonly string[]): TaskReview {
  const previews = addresses.map((url) => ({ kind: 'image', url }))
  return { preview: previews[0], previews }
}
