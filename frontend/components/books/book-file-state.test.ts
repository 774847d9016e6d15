/*
 * Checks which state bookFileState picks when several conditions hold, and the detail it gives.
 */
import { expect, test } from 'vitest'
import type { Chapter } from '@/frontend/lib/chapters/chapter'
import { createPage } from '@/frontend/lib/pages/create-page'
import { bookFileState } from './book-file-state'

const chapters = [{ pages: [createPage(), createPage()] }, { pages: [] }] satisfies Pick<Chapter, 'pages'>[]
/**
 * Built from local parts, so it reads 3:07 PM in whatever time zone the test runs.
 */
const exportedAt = new Date(2026, 0, 2, 15, 7)

// No pages wins over exporting, exporting over failed, and failed over an earlier export.
test.each([
  ['nothing', { chapters: [{ pages: [] }], exporting: true }, 'Add a page to a chapter to make a book file.'],
  ['exporting', { exporting: true, failed: true }, 'Laying out 2 pages. Keep this tab open.'],
  ['failed', { failed: true, exportedAt }, expect.stringContaining('Nothing was changed.')],
  ['exported', { exportedAt }, expect.stringMatching(/^2 pages · 3:07\sPM$/)],
  ['ready', {}, '2 pages'],
])('%s', (kind, file, detail) => {
  const state = bookFileState({ chapters, exporting: false, failed: false, exportedAt: undefined, ...file })
  expect(state).toMatchObject({ kind, detail })
})
