import type { BookPages, ChapterPage } from '@/frontend/lib/records/page'

/** What there is to read in a book: chapters that have pages, and all pages with the covers. */
export function bookLength(
  chapters: readonly { pages: readonly ChapterPage[] }[],
  covers: BookPages | null | undefined,
): { chapterCount: number; pageCount: number } {
  const filled = chapters.filter(({ pages }) => pages.length > 0)
  const coverCount = [covers?.front_cover, covers?.back_cover].filter(Boolean).length
  return {
    chapterCount: filled.length,
    pageCount: filled.reduce((sum, { pages }) => sum + pages.length, coverCount),
  }
}
