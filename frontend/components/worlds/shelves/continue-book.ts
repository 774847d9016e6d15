/*
 * Picks the chapter where a book is taken up again and pairs its link with a label that the card
 * translates. Prose books follow the outline, others the time of the last change.
 */
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { latestUpdatedChapter } from '@/frontend/lib/books/chapters/chapter'
import { buildChapterOutlineRows, nextOutlineRow } from '@/frontend/lib/books/chapters/chapter-outline'
import { chapterEditorHref } from '@/frontend/lib/books/chapters/chapter-requests'
import { text } from '@/frontend/lib/language/text'
import type { Project } from '@/frontend/lib/records/entity-records'
import { continueWritingHref, isProseBook } from '@/frontend/lib/worlds/projects/books'

/** Where the work on a book goes on: in its text, or for comics and manga on its pages. */
export function continueBook(
  { id, universe_id: universeId, format }: Project,
  chapters: readonly Chapter[],
): { href: string; label: string } | undefined {
  if (isProseBook(format)) {
    const next = nextOutlineRow(buildChapterOutlineRows(chapters))
    // With no row waiting, as in a book without chapters, this gives undefined and the card gets
    // no link.
    return next && { href: continueWritingHref(universeId, id, next.id), label: text('Continue writing') }
  }
  // Place in the list doesn't count: a first chapter changed after the second wins.
  const latest = latestUpdatedChapter(chapters)
  return latest && { href: chapterEditorHref(universeId, id, latest.id), label: text('Continue editing') }
}
