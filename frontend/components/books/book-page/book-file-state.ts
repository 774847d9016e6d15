/*
 * Works out what to tell about a book's PDF. printedAt gives the time of a printed file unless a
 * chapter has changed since; bookFileState tries its cases in a fixed order and returns at the
 * first that holds.
 */
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { formatPageCount } from '@/frontend/lib/language/counts'
import { text } from '@/frontend/lib/language/text'
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'
import type { Project } from '@/frontend/lib/records/entity-records'
import type { StatusTone } from '@/frontend/lib/styling/tones'

/** What has become of a book's PDF. Title and action are English. */
export interface BookFileState {
  kind: 'nothing' | 'exporting' | 'failed' | 'exported' | 'ready'
  tone: StatusTone
  title: string
  detail: string
  /** Of all chapters, without the covers. */
  pageCount: number
  /**
   * Missing when there is nothing to export and while an export runs.
   */
  action?: string
}

interface BookFile {
  chapters: readonly Pick<Chapter, 'pages'>[]
  exporting: boolean
  failed: boolean
  exportedAt: Date | undefined
}

/** When a production has made the file that the book still is. */
export function printedAt(
  { printed_at }: Pick<Project, 'printed_at'>,
  chapters: readonly Pick<Chapter, 'updated_at'>[],
): Date | undefined {
  // A missing printed_at parses to NaN. No comparison with NaN holds, so any chapter fails the
  // check below; without chapters that check passes, and the test of time itself gives undefined.
  const time = Date.parse(printed_at ?? '')
  const isNewest = chapters.every(({ updated_at }) => Date.parse(updated_at) <= time)
  return isNewest && time ? new Date(time) : undefined
}

export function bookFileState(
  { chapters, exporting, failed, exportedAt }: BookFile,
  copy: StudioCopy = englishTranslator,
  language = 'en-US',
): BookFileState {
  const pageCount = chapters.reduce((sum, { pages }) => sum + pages.length, 0)
  const pages = formatPageCount(pageCount, copy)
  // Comes first, so a book without pages never shows as exporting or failed.
  if (pageCount === 0) {
    return {
      kind: 'nothing',
      tone: 'neutral',
      title: text('Nothing to export yet'),
      detail: copy('Add a page to a chapter to make a book file.'),
      pageCount,
    }
  }
  // Comes before failed, so a retry shows as progress even if the earlier failure is still set.
  if (exporting) {
    return {
      kind: 'exporting',
      tone: 'busy',
      title: text('Exporting'),
      detail: copy('Laying out {0}. Keep this tab open.', pages),
      pageCount,
    }
  }
  if (failed) {
    return {
      kind: 'failed',
      tone: 'error',
      title: text('Export failed'),
      detail: copy(
        'The book couldn’t be laid out. Nothing was changed. Try again, or open the pages to check them.',
      ),
      pageCount,
      action: text('Try again'),
    }
  }
  if (exportedAt) {
    // Compares local calendar days: an export from 23:30 yesterday shows its date even at 0:10.
    const isToday = exportedAt.toDateString() === new Date().toDateString()
    const time = exportedAt.toLocaleString(language, {
      timeStyle: 'short',
      dateStyle: isToday ? undefined : 'medium',
    })
    return {
      kind: 'exported',
      tone: 'ready',
      // Whether somebody then saves it is up to them, and the window never hears of it.
      title: text('PDF ready'),
      detail: `${pages} · ${time}`,
      pageCount,
      action: text('Download again'),
    }
  }
  return {
    kind: 'ready',
    tone: 'ready',
    title: text('Ready to export'),
    detail: pages,
    pageCount,
    action: text('Export PDF'),
  }
}
