/*
 * Puts the size and the day of a saved version into one line. Without a translator the wording is
 * English, and the language matters to the day alone.
 */
import type { BookVersion } from '@/frontend/lib/books/reading/use-book-versions'
import { formatChapterCount, formatPageCount } from '@/frontend/lib/language/counts'
import { formatDay } from '@/frontend/lib/language/dates'
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'

/** `3 chapters · 41 pages · Dec 21, 2026` */
export function bookVersionDetail(
  { chapter_count, page_count, created_at }: BookVersion,
  copy: StudioCopy = englishTranslator,
  language?: string,
): string {
  return [
    formatChapterCount(chapter_count, copy),
    formatPageCount(page_count, copy),
    formatDay(created_at, language),
  ].join(' · ')
}
