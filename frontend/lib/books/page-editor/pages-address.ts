import type { ChapterAddress } from '../chapters/chapter-requests'
import type { BookCoverSide } from '../pages/book-pages'

/** Where the pages that are edited lie: in a chapter, or on a cover of a book. */
export type PagesAddress = ChapterPagesAddress | CoverPageAddress

export type ChapterPagesAddress = ChapterAddress & { side?: undefined }
export type CoverPageAddress = Omit<ChapterAddress, 'chapterId'> & {
  side: BookCoverSide
  chapterId?: undefined
}
