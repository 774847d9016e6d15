/*
 * Builds the store actions that regroup, align, distribute and space the layers of the active
 * page. Each of them goes through updateActivePage, so the page is replaced as a whole. Those
 * built on changeLayers also replace the selection with the one their operation returns, while
 * those built on arrange read the current selection and leave it as it is.
 */
import type { ChapterPage } from '@/frontend/lib/records/page'
import { withFields } from '@/frontend/lib/values/document-values'
import { alignLayers, distributeLayers, spaceLayers } from '../pages/arrange-layers'
import { withLayers } from '../pages/layer-tree'
import { moveAlong } from '../pages/move-layers'
import type { PageEditorActions, PageEditorStore } from './page-editor-state'

type ArrangeAction =
  | 'changeLayers'
  | 'makeLayerRoot'
  | 'applySelectionAlignment'
  | 'distributeSelection'
  | 'applySelectionGutter'

export function arrangeActions(
  { getState, setState }: PageEditorStore,
  { updateActivePage }: Pick<PageEditorActions, 'updateActivePage'>,
): Pick<PageEditorActions, ArrangeAction> {
  const changeLayers: PageEditorActions['changeLayers'] = (operation, options) => {
    let selected: readonly string[] = []
    // The callback runs before updateActivePage returns, which is how the selection gets out of
    // it. If no page has the active ID it never runs, and the selection is emptied below.
    updateActivePage((page) => {
      const result = operation(page)
      selected = result.selectedLayerIds
      return result.page
    }, options)
    // Read again after the update, because the stored document may hold fewer layers than the
    // operation returned.
    const { document, activePageId } = getState()
    const page = document.pages.find(({ id }) => id === activePageId)
    // A picture that steps out of its panel is gone where that panel isn't.
    const selectedLayerIds = selected.filter((layerId) => page?.layers.some(({ id }) => id === layerId))
    setState({ selectedLayerIds, bubbleTextPlacementId: undefined, menu: undefined })
  }

  // The page is passed to moveAlong both as it was and as arranged.
  const arrange = (operation: (page: ChapterPage, ids: readonly string[]) => ChapterPage) =>
    updateActivePage((page) => moveAlong(page, operation(page, getState().selectedLayerIds)))

  return {
    changeLayers,
    makeLayerRoot: (layerId) =>
      changeLayers((page) => ({
        page: withLayers(
          page,
          page.layers.map((layer) =>
            layer.id === layerId ? withFields(layer, { parentId: undefined }) : layer,
          ),
        ),
        selectedLayerIds: [layerId],
      })),
    applySelectionAlignment: (edge) => arrange((page, ids) => alignLayers(page, ids, edge)),
    distributeSelection: (axis) => arrange((page, ids) => distributeLayers(page, ids, axis)),
    applySelectionGutter: (axis) =>
      arrange((page, ids) => spaceLayers(page, ids, axis, getState().spacingGutter)),
  }
}
