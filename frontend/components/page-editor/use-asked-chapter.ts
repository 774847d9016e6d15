/*
 * Gathers the facts about the open chapter from two places: the title from the editor's document,
 * so unsaved changes count, and the rest from the book and address.
 */
import type { AskedChapter } from '@/frontend/lib/page-editor/chapter-prompts'
import type { PagesAddress } from '@/frontend/lib/page-editor/pages-address'
import { usePageEditor } from '@/frontend/lib/page-editor/use-page-editor'
import { normalizeFormat } from '@/frontend/lib/projects/shelves'
import { useProject } from '@/frontend/lib/projects/use-project'

/** The open chapter, as Ravo is told of it. */
export function useAskedChapter({ universeId, projectId, chapterId = '' }: PagesAddress): AskedChapter {
  // Until the book is there, its name is empty and its page sequence an empty list.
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
