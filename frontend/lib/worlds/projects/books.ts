import { formatChapterCount } from '@/frontend/lib/language/counts'
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'
import { normalizeFormat, projectPath } from '@/frontend/lib/records/shelves'

/** Whether a book is written as prose rather than as a script of panels. */
export function isProseBook(format: string | null | undefined): boolean {
  return !['comic', 'manga'].includes(normalizeFormat(format))
}

export function bookHref(universeId: string, bookId: string): string {
  return projectPath(universeId, bookId, 'book')
}

export function chapterWriteHref(universeId: string, bookId: string, chapterId: string): string {
  return `${bookHref(universeId, bookId)}/chapters/${chapterId}/write`
}

/** The same place, with the caret behind the last word. */
export function continueWritingHref(universeId: string, bookId: string, chapterId: string): string {
  return `${chapterWriteHref(universeId, bookId, chapterId)}?continue=1`
}

/** Where a chapter of a comic is written, panel by panel. */
export function chapterScriptHref(universeId: string, bookId: string, chapterId: string): string {
  return `${bookHref(universeId, bookId)}/chapters/${chapterId}/script`
}

/** `Manga · 3 chapters`. The word "Book" says nothing on a shelf of books; an unknown count is left out. */
export function bookSubtitle(
  {
    formatLabel,
    chapterCount,
  }: {
    formatLabel: string | null | undefined
    chapterCount: number | null | undefined
  },
  copy: StudioCopy = englishTranslator,
): string {
  const format = formatLabel?.trim() ?? ''
  const parts: string[] = []
  if (format && format.toLowerCase() !== 'book') parts.push(copy(format))
  if (typeof chapterCount === 'number') {
    parts.push(chapterCount === 0 ? copy('No chapters yet') : formatChapterCount(chapterCount, copy))
  }
  return parts.join(' · ')
}
