/*
 * Publishes where somebody works in the chapter as context for Ravo. The chapter's number comes
 * from the project's list of chapters, the page and panel from the editor's store. Page and panel
 * are added only while the pages are shown and the active page is found; otherwise the context
 * speaks of the chapter alone.
 */
import { useProjectChapters } from '@/frontend/lib/books/chapters/use-project-chapters'
import type { PageEditorState } from '@/frontend/lib/books/page-editor/page-editor-state'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { activePage } from '@/frontend/lib/books/page-editor/shown-page'
import { usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import {
  getPanelReadingOrder,
  panelDisplayName,
  readingDirectionForFormat,
} from '@/frontend/lib/books/pages/panels'
import { usePublishDocumentContext } from '@/frontend/lib/ravo/workspace-selection/workspace-selection'
import { useAskedChapter } from './use-asked-chapter'
import type { ShownPart } from './use-editor-view'

/**
 * Tells Ravo which chapter is laid out, and on which page and panel somebody works. It shows nothing: so selecting a panel
 * draws nothing else again.
 */
export function PageForRavo({ address, view }: { address: PagesAddress; view: ShownPart }) {
  const { universeId, projectId, chapterId } = address
  const { title, format } = useAskedChapter(address)
  const { chapters } = useProjectChapters(universeId, projectId)
  // findIndex gives -1 for what isn't found, so the added 1 makes that 0 and the first chapter 1.
  // Zero thus means unknown, here and for the page below.
  const chapterNumber = chapters.findIndex(({ id }) => id === chapterId) + 1
  const pageNumber = usePageEditor(
    ({ document, activePageId }) => document.pages.findIndex(({ id }) => id === activePageId) + 1,
  )
  const panelLabel = usePageEditor((state) => focusedPanel(state, format))
  const isOnPage = view === 'pages' && pageNumber > 0
  // Without a chapterId, or while the chapter isn't in the list, undefined is passed instead of a
  // half-filled context. Formats other than comic and manga go out as 'book'.
  usePublishDocumentContext(
    chapterId && chapterNumber > 0
      ? {
          surface: isOnPage ? 'page' : 'chapter',
          format: format === 'comic' || format === 'manga' ? format : 'book',
          chapterNumber,
          chapterTitle: title,
          ...(isOnPage && { pageNumber, panelLabel }),
          universeId,
          projectId,
          chapterId,
        }
      : undefined,
  )
  return null
}

/** The name of the panel that is being pictured, else of the one that is selected alone. */
function focusedPanel(state: PageEditorState, format: string): string | undefined {
  const page = activePage(state)
  const [selected, ...others] = state.selectedLayerIds
  // A running picture task wins over the selection. Without one, a single selected layer counts,
  // and two or more give no panel, as none of them stands out.
  const id = state.pictureTask?.layerId ?? (others.length === 0 ? selected : undefined)
  if (!page || !id) return undefined
  const panel = getPanelReadingOrder(page, readingDirectionForFormat(format)).find(
    ({ layer }) => layer.id === id,
  )
  // A selected layer that isn't among the page's panels isn't found above, and the result is then
  // undefined rather than a name.
  return panel && panelDisplayName(panel.layer, panel.number)
}
