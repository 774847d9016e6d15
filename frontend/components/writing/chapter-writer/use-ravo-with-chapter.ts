/*
 * Publishes the open chapter as the current document for Ravo, and hands back wording and an
 * action that refer to the same chapter. The phrases for the chapter and the book are built once
 * and used in both the subject and the continuity question, so the two agree.
 */
import type { Chapter } from '@/frontend/lib/books/chapters/chapter'
import { chapterTitle } from '@/frontend/lib/books/chapters/chapter-outline'
import type { ChapterAddress } from '@/frontend/lib/books/chapters/chapter-requests'
import { dispatchAskRavo } from '@/frontend/lib/ravo/chat/ask-ravo'
import { usePublishDocumentContext } from '@/frontend/lib/ravo/workspace-selection/workspace-selection'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'

/** Tells Ravo which chapter is being written, and what its questions call it. */
export function useRavoWithChapter(address: ChapterAddress, chapter: Chapter, number: number) {
  const { project: book } = useProject(address.universeId, address.projectId, 'book')
  const bookName = book?.name.trim()
  // A missing or blank book name falls back to a general phrase, so no empty quotation marks
  // appear.
  const inBook = bookName ? `“${bookName}”` : 'this book'
  // Number 3 in a book named Mill gives "chapter 3 of “Mill”" as the subject. Number 0 gives "this
  // chapter", yet the published context still carries the 0.
  const place = number > 0 ? `chapter ${number}` : 'this chapter'
  usePublishDocumentContext({
    surface: 'chapter',
    format: 'book',
    chapterNumber: number,
    chapterTitle: chapter.title,
    universeId: address.universeId,
    projectId: address.projectId,
    chapterId: address.chapterId,
  })
  return {
    subject: `${place} of ${inBook}`,
    checkContinuity: () =>
      dispatchAskRavo(
        `Read ${place}, “${chapterTitle(chapter)}”, of ${inBook} against the rest of the book. Tell me where names, places, details or the timeline do not line up, and show me the sentences involved.`,
      ),
  }
}
