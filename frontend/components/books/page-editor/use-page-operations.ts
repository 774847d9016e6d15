/*
 * Adds, copies, moves and deletes whole pages by replacing the list of pages in the document.
 * Adding and copying share append(), which also opens the new page, while moving and deleting only
 * change the list.
 */
import { designOfPages } from '@/frontend/lib/books/chapters/first-pages'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { useOpenPageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { copyPage, deletePage, movePage, nextPage } from '@/frontend/lib/books/pages/page-operations'
import { numberPanels, readingDirectionForFormat } from '@/frontend/lib/books/pages/panels'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'

/** What can be done with whole pages. Each is one step of Undo. */
export function usePageOperations({ universeId, projectId }: PagesAddress) {
  const { actions, getState } = useOpenPageEditor()
  const { project: book, isLoading } = useProject(universeId, projectId, 'book')

  const changePages = (change: (pages: readonly ChapterPage[]) => ChapterPage[]) =>
    actions.applyDocumentEdit((document) => ({ ...document, pages: change(document.pages) }))
  function append(make: (pages: readonly ChapterPage[]) => ChapterPage) {
    // The page is made before the edit because its id is needed afterwards to select it. It has to
    // be in the document by the time it is selected.
    const page = make(getState().document.pages)
    changePages((pages) => [...pages, page])
    actions.selectPage(page.id)
    // The summary takes the place of the layers, so it is closed to let the new page be seen.
    actions.show({ isSummaryOpen: false })
  }

  return {
    /** A page added before then would lack the design of its book. */
    canAddPage: !isLoading.project,
    addPage: () => {
      const { document, activePageId } = getState()
      const open = document.pages.find(({ id }) => id === activePageId)
      const direction = readingDirectionForFormat(book?.format)
      // nextPage is given the open page as well as all the others, and the design of the book if
      // there is one. Any panels the new page has are numbered before it is added.
      append((pages) => numberPanels(nextPage(pages, open, book && designOfPages(book)), direction))
    },
    movePage: (index: number, direction: 'up' | 'down') =>
      changePages((pages) => movePage(pages, index, direction)),
    duplicateChapterPage: (page: ChapterPage) => append((pages) => copyPage(page, pages)),
    deletePage: ({ id }: ChapterPage) => changePages((pages) => deletePage(pages, id)),
  }
}
