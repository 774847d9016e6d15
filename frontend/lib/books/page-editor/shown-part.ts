/*
 * Works out which page and layers stay selected when another document takes the place of the
 * present one. One way in stays with the active page or a neighbour, the other prefers a page that
 * differs and falls back on the first; both end in `onPage`, which drops layers that are not
 * there. Pages are compared as objects, so a page counts as unchanged only if both documents share
 * it.
 */
import type { ChapterPage } from '@/frontend/lib/records/page'
import type { PageDocument, PageEditorState } from './page-editor-state'

type ShownPart = Pick<
  PageEditorState,
  'activePageId' | 'selectedLayerIds' | 'bubbleTextPlacementId' | 'writtenTextId'
>

/** The active page and the selection once another document is shown: nothing of them is gone there. */
export function shownPart(state: PageEditorState, next: PageDocument): ShownPart {
  const { document, activePageId } = state
  const place = document.pages.findIndex(({ id }) => id === activePageId)
  // If the last of three pages is gone, its place was 2 and page 1 of the new list is shown; if
  // the first is gone, -1 is raised to 0.
  const page = next.pages.find(({ id }) => id === activePageId) ?? next.pages[Math.max(0, place - 1)]
  return onPage(state, page ?? next.pages[0])
}

/** After Undo and Redo, the page that they have changed. */
export function changedPart(state: PageEditorState, next: PageDocument): ShownPart {
  const { pages } = state.document
  const changed = next.pages.filter((page) => !pages.includes(page))
  const returned = changed.find(({ id }) => !pages.some((page) => page.id === id))
  const isActive = ({ id }: ChapterPage) => id === state.activePageId
  // A page that came back goes first, then the active one, then the first that changed. If the
  // active page itself is gone, a neighbour is chosen instead.
  const page = returned ?? changed.find(isActive) ?? (next.pages.some(isActive) ? changed[0] : undefined)
  return page ? onPage(state, page) : shownPart(state, next)
}

function onPage(state: PageEditorState, page: ChapterPage | undefined): ShownPart {
  const { selectedLayerIds, bubbleTextPlacementId, writtenTextId, activePageId } = state
  if (page?.id !== activePageId) {
    return {
      activePageId: page?.id,
      selectedLayerIds: [],
      bubbleTextPlacementId: undefined,
      writtenTextId: undefined,
    }
  }
  const isThere = (layerId: string | undefined) => page?.layers.some(({ id }) => id === layerId) ?? false
  // The array itself is kept while all its layers exist, so readers that compare by identity see
  // no change.
  return {
    activePageId,
    selectedLayerIds: selectedLayerIds.every(isThere) ? selectedLayerIds : selectedLayerIds.filter(isThere),
    bubbleTextPlacementId: isThere(bubbleTextPlacementId) ? bubbleTextPlacementId : undefined,
    writtenTextId: isThere(writtenTextId) ? writtenTextId : undefined,
  }
}
