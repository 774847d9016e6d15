import type { StoredRecord } from '@/cloud/records/store'
import { type ChapterDesign, chapterDesignOf } from '@/frontend/lib/books/pages/chapter-styles'
import { type BookDesign, DEFAULT_BOOK_DESIGN } from '@/frontend/lib/records/book-design'
import { normalizeFormat } from '@/frontend/lib/records/shelves'
import { isProseBook } from '@/frontend/lib/worlds/projects/books'

interface Look {
  format: string
  book_design?: BookDesign | null
}

const lookOf = ({ fields }: StoredRecord) => fields as unknown as Look

/** The design of a book, with pages of the format asked for. */
export function bookDesignOf(book: StoredRecord, presetId?: unknown): BookDesign {
  const { format, book_design: stored } = lookOf(book)
  const design = isProseBook(format)
    ? { ...DEFAULT_BOOK_DESIGN, ...stored }
    : chapterDesignOf(stored, normalizeFormat(format))
  return typeof presetId === 'string' && presetId ? { ...design, pagePresetId: presetId } : design
}

/** How the pages of a comic follow each other. A single layout counts only where the book has no sequence. */
export function pageSequenceOf(book: StoredRecord, templateId: unknown): string[] {
  const { book_design: stored } = lookOf(book)
  const hasOwn = !!stored?.pageSequence?.[0]
  if (!hasOwn && typeof templateId === 'string' && templateId) return [templateId]
  return (bookDesignOf(book) as ChapterDesign).pageSequence
}
