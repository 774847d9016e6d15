/*
 * Joins the chapter in the page editor's store with the record of its book into the plain facts
 * that prompts for Ravo are built from. Until the book is loaded, its name and page sequence are
 * empty, and normalizeFormat decides which format an undefined one counts as.
 */
import type { AskedChapter } from '@/frontend/lib/books/page-editor/chapter-prompts'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { normalizeFormat } from '@/frontend/lib/records/shelves'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'

/** The open chapter, as Ravo is told of it. */
export function useAskedChapter({ universeId, projectId, chapterId = '' }: PagesAddress): AskedChapter {
  const { project: book } = useProject(universeId, projectId, 'book')
  return {
    universeId,
    projectId,
    chapterId,
    title: usePageEditor(({ document }) => document.title.trim()),
    bookName: book?.name.trim() ?? '',
    format: normalizeFormat(book?.format),
    pageSequence: book?.book_design?.pageSequence ?? [],
  }
}
