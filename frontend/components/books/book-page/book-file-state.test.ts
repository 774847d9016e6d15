/*
 * Tests which state bookFileState picks when several conditions hold, and when printedAt still
 * takes a printed file as current.
 */
import { expect, test } from 'vitest'
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { createPage } from '@/frontend/lib/books/pages/create-page'
import { bookFileState, printedAt } from './book-file-state'

const chapters = [{ pages: [createPage(), createPage()] }, { pages: [] }] satisfies Pick<Chapter, 'pages'>[]
/**
 * Today at 15:07 local time, because the date is left out only for an export of the same day. A
 * fixed date would put it into the detail and break the pattern below.
 */
const exportedAt = new Date(new Date().setHours(15, 7))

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

// The first row is the limit, a change at the very moment of printing; the second is one second
// past it.
test.each([
  ['2026-01-02T10:00:00.000Z', true],
  ['2026-01-02T10:00:01.000Z', false],
])('a book whose chapter was changed at %s is still the printed one: %s', (updated_at, isPrinted) => {
  const printed_at = '2026-01-02T10:00:00.000Z'
  expect(printedAt({ printed_at }, [{ updated_at }]) !== undefined).toBe(isPrinted)
  expect(printedAt({}, [{ updated_at }])).toBeUndefined()
})
