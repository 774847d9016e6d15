import type { BookVersion } from '@/frontend/lib/books/reading/use-book-versions'
import { formatChapterCount, formatPageCount } from '@/frontend/lib/language/counts'
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'

/** `3 chapters · 41 pages · Dec 21, 2026` */
export function bookVersionDetail(
  { chapter_count, page_count, created_at }: BookVersion,
  copy: StudioCopy = englishTranslator,
  language?: string,
): string {
  const day = new Date(created_at).toLocaleDateString(language, {
    year: 'numeric',
    month: 'short',
    day: 'numeric',
  })
  return [formatChapterCount(chapter_count, copy), formatPageCount(page_count, copy), day].join(' · ')
}
