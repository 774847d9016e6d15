import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import type { Reading } from '@/frontend/lib/cache/reading'
import type { Project } from '@/frontend/lib/records/entity-records'

/** What the overview of a book is given, be it prose or a comic. */
export interface BookHomeProps {
  book: Project
  /** In their order. */
  chapters: readonly Chapter[]
  reading: Reading
  onAddChapter: () => void
  isAddingChapter: boolean
  onPreviewCover: () => void
  onOpenLore: () => void
  /** Missing while there is no such tab. */
  onOpenProduction?: () => void
}
