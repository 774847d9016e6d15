/*
 * Derives from the open page and its selection what the page's tools show and allow. The page and
 * its position come from the store, the reading direction from the format of the book. With
 * something selected the label describes the selection, otherwise the page and how far its panels
 * have their art. Without an open page there is nothing to derive and the result is undefined.
 */
import { useShallow } from 'zustand/react/shallow'
import { bubbleShowsTail } from '@/frontend/lib/books/bubbles/bubble-shapes'
import type { PagesAddress } from '@/frontend/lib/books/page-editor/pages-address'
import { selectionLabel } from '@/frontend/lib/books/page-editor/selection-label'
import { activePage } from '@/frontend/lib/books/page-editor/shown-page'
import { usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { isSubtreeUnlocked } from '@/frontend/lib/books/pages/layer-tree'
import {
  countPagePanelArt,
  describeLayerSelection,
  getLayerImageUrl,
  isBubbleLayer,
  panelArtSummaryLabel,
  readingDirectionForFormat,
} from '@/frontend/lib/books/pages/panels'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useProject } from '@/frontend/lib/worlds/projects/use-project'

export type PageTools = NonNullable<ReturnType<typeof usePageTools>>

/** What the tools of the open page have to know of it, and of what is selected there. */
export function usePageTools({ universeId, projectId }: PagesAddress) {
  const copy = useStudioCopy()
  const { project: book } = useProject(universeId, projectId, 'book')
  // Page, number and count are compared one by one, so edits that change none of them cause no new
  // render. The third of five pages gives number 3 and count 5.
  const { page, number, count } = usePageEditor(
    useShallow((editor) => {
      const page = activePage(editor)
      const { pages } = editor.document
      return { page, number: page ? pages.indexOf(page) + 1 : 0, count: pages.length }
    }),
  )
  const selectedIds = usePageEditor((editor) => editor.selectedLayerIds)
  // Stands after the last hook, since an early return between hooks would change their order from
  // one render to the next.
  if (!page) return undefined

  // The selected layers come in the order of the page, not in the order they were selected, and
  // ids that aren't on this page drop out.
  const selected = page.layers.filter(({ id }) => selectedIds.includes(id))
  const [layer] = selected
  // Set only for a single selected layer. With two or more, panelHasArt is false and no label for
  // reshaping is given.
  const only = selected.length === 1 ? layer : undefined
  const direction = readingDirectionForFormat(book?.format)
  // A bubble offers its tail, and only if its shape shows one. Panels, images and shapes offer
  // reshaping, and for other layers the label is false.
  const isBubble = isBubbleLayer(only)
  return {
    label: layer
      ? selectionLabel(selected, { page, pageNumber: number, direction }, copy)
      : `${copy('Page {0} of {1}', number, count)} · ${panelArtSummaryLabel(countPagePanelArt(page), copy)}`,
    selectionKind: describeLayerSelection(selected),
    panelHasArt: only ? getLayerImageUrl(only) !== '' : false,
    isPageEmpty: page.layers.length === 0,
    canDelete: selected.some(({ id }) => isSubtreeUnlocked(page, id)),
    only,
    /** How the shape of the selected layer is changed, if it can be. */
    reshapeLabel: isBubble
      ? only && bubbleShowsTail(only.settings) && copy('Edit tail')
      : only && ['placeholder', 'image', 'shape'].includes(only.type) && copy('Reshape'),
  }
}
