import { createReadStream } from 'node:fs'
import { join } from 'node:path'
import { picturesOfPage } from '@/frontend/lib/book-export/page-pictures'
import type { ChapterPage } from '@/frontend/lib/pages/page'
import { print } from '@/cloud/making/print'
import { storageKey } from '@/cloud/media/media-address'
import type { StepWork } from '../step-maker'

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

/** Stores a picture of pages, for those who judge them, and gives its address. */
export async function paintPages(pages: readonly ChapterPage[], work: StepWork): Promise<string> {
  const path = join(work.folder, 'pages.webp')
  await print('showPages', { pages, files: pictureFiles(pages, work), path }, work.signal)
  const { key } = await work.save(createReadStream(path), { prefix: 'images', extension: path })
  return `/${key}`
}
