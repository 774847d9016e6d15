import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { isCoverChapter } from '@/frontend/lib/books/pages/book-pages'
import type { StudioCopy } from '@/frontend/lib/language/translator'

interface FoundChapter {
  chapter: Chapter
  /** Its place in the book, from 0, which a search doesn't change. Covers have none. */
  index?: number
}

/** What a search finds among the chapters of a book and its covers, which stand at the ends of `chapters`. */
export function findChapters(
  chapters: readonly Chapter[],
  query: string,
  copy: StudioCopy,
  /** Prose is written elsewhere, and only shown here once it has pages. */
  onlyWithPages: boolean,
): FoundChapter[] {
  const wanted = query.trim().toLowerCase()
  let next = 0
  return chapters
    .map((chapter) => (isCoverChapter(chapter) ? { chapter } : { chapter, index: next++ }))
    .filter(({ chapter }) => !onlyWithPages || chapter.pages.length > 0)
    .filter(({ chapter }) => {
      const title = isCoverChapter(chapter) ? copy(chapter.title) : chapter.title
      return [title, chapter.description].some((words) => words.toLowerCase().includes(wanted))
    })
}
