/*
 * Holds the wording in which movie and book pages differ, keyed by shelf, for the states of
 * loading, not found and deletion.
 */
import { text } from '@/frontend/lib/language/text'
import type { Shelf } from '@/frontend/lib/records/shelves'

/** What the pages of movies and books say. All texts are English. */
interface ProjectPageKind {
  loading: string
  /**
   * Shown when the project can't be found; the title also stands in as the message when another
   * error yields no text of its own.
   */
  missing: { title: string; description: string; back: string }
  deletion: { title: string; question: string }
}

/**
 * Typed as a Record over Shelf, so a new shelf doesn't compile until its texts are added here, and
 * a lookup by shelf needs no fallback.
 */
export const projectPageKinds: Record<Shelf, ProjectPageKind> = {
  movie: {
    loading: text('Loading movie…'),
    missing: {
      title: text('Movie not found'),
      description: text('This movie may have been deleted or you may not have access.'),
      back: text('Back to movies'),
    },
    deletion: {
      title: text('Delete Movie'),
      question: text('Are you sure you want to delete this movie? This action cannot be undone.'),
    },
  },
  book: {
    loading: text('Loading book…'),
    missing: {
      title: text('Book not found'),
      description: text('This book may have been deleted or you may not have access.'),
      back: text('Back to books'),
    },
    deletion: {
      title: text('Delete Book'),
      question: text('Are you sure you want to delete this book? This action cannot be undone.'),
    },
  },
}
