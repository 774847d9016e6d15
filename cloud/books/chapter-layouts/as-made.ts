import { createHash } from 'node:crypto'
import type { ChapterPage } from '@/frontend/lib/records/page'

/** Has a page remember how it was made, by which one tells whether somebody has edited it since. */
export const rememberMade = <Page extends ChapterPage>(page: Page): Page => ({
  ...page,
  metadata: { ...page.metadata, made: contentHash(page) },
})

/** Whether a page is still as it was made here. */
export const isAsMade = (page: ChapterPage): boolean => page.metadata?.made === contentHash(page)

const contentHash = ({ background, layers }: ChapterPage) =>
  createHash('sha256')
    .update(JSON.stringify([background, layers]))
    .digest('base64url')
