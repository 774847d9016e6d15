import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import type { Reading } from '@/frontend/lib/cache/reading'
import type { Project } from '@/frontend/lib/records/entity-records'

/** What the production tab of a book is given, be it prose or a comic. */
export interface ProductionProps {
  book: Project
  /** In their order. */
  chapters: readonly Chapter[]
  reading: Reading
  onOpenWrite: () => void
  onOpenPages: () => void
}
