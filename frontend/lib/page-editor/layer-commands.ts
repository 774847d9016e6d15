/*
 * Adds, duplicates and deletes layers for the current selection. Each command reads the selection
 * from the store, then hands changeLayers a function that works out the new page and what is
 * selected on it.
 */
import { addLayer, type NewLayerKind } from '../pages/add-layer'
import { duplicateLayers } from '../pages/copy-layers'
import { deleteLayerTree, isSubtreeUnlocked } from '../pages/layer-tree'
import type { PageEditor } from './page-editor-store'
import { activePage } from './shown-page'

type OpenPages = Pick<PageEditor, 'actions' | 'getState'>

/** A new bubble lies in the only selected layer, so that its words belong to that panel. */
export function insertLayer({ actions, getState }: OpenPages, kind: NewLayerKind) {
  const { selectedLayerIds } = getState()
  const [selected] = selectedLayerIds
  // With no layer or several selected, there is no single holder, and the bubble gets no parent.
  const parentLayerId = kind === 'bubble' && selectedLayerIds.length === 1 ? selected : undefined
  actions.changeLayers((page) => addLayer(page, kind, { parentLayerId }))

  // Read again, since the state from before the change does not know the new layer.
  const state = getState()
  const roots = activePage(state)?.layers.filter(({ parentId }) => !parentId) ?? []
  const shown = [...state.expandedLayerIds, ...state.selectedLayerIds, ...roots.map(({ id }) => id)]
  actions.show({ expandedLayerIds: [...new Set(parentLayerId ? [...shown, parentLayerId] : shown)] })
}

export function duplicateSelection({ actions, getState }: OpenPages) {
  const { selectedLayerIds } = getState()
  actions.changeLayers((page) => {
    const copies = duplicateLayers(page, selectedLayerIds)
    // If nothing was copied, the old selection is kept instead of being emptied.
    return copies.selectedLayerIds.length > 0 ? copies : { page, selectedLayerIds }
  })
}

/** Whatever holds a locked layer stays. */
export function deleteSelection({ actions, getState }: OpenPages) {
  const { selectedLayerIds } = getState()
  actions.changeLayers((page) => {
    // Locks are judged on the page as it was before the first deletion.
    const deleted = selectedLayerIds.filter((id) => isSubtreeUnlocked(page, id))
    return {
      page: deleted.reduce(deleteLayerTree, page),
      selectedLayerIds: selectedLayerIds.filter((id) => !deleted.includes(id)),
    }
  })
}
