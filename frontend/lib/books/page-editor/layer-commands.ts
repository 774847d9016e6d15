/*
 * Carries out what people do to the selected layers of the active page. Each command reads the
 * selection from the state and passes an operation on the page to the editor's actions. Most go
 * through changeLayers, which also selects what the operation gives back; nudging only edits the
 * page and leaves the selection alone.
 */
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { findBubbleText } from '../bubbles/bubble-text'
import { addLayer, type NewLayerKind } from '../pages/add-layer'
import { duplicateLayers } from '../pages/copy-layers'
import { groupLayers, ungroupLayer } from '../pages/group-layers'
import { deleteLayerTree, isSubtreeUnlocked, layerAncestors } from '../pages/layer-tree'
import { nudgeOnPage } from './nudge-on-page'
import type { EditOptions, PageEditorState } from './page-editor-state'
import type { PageEditor } from './page-editor-store'
import { activePage } from './shown-page'

export type OpenPages = Pick<PageEditor, 'actions' | 'getState'>

/**
 * A new bubble lies in the only selected layer, so that its words belong to that panel. New words can be typed at once.
 */
export function insertLayer({ actions, getState }: OpenPages, kind: NewLayerKind, copy?: StudioCopy) {
  const parentLayerId = kind === 'bubble' ? holderOfBubble(getState()) : undefined
  actions.changeLayers((page) => addLayer(page, kind, { parentLayerId, copy }))

  // Read again after the edit: the added layer is now the selected one, which is how its id is
  // found.
  const state = getState()
  const { layers = [] } = activePage(state) ?? {}
  const [addedId = ''] = state.selectedLayerIds
  const roots = layers.filter(({ parentId }) => !parentId)
  // Rows that were open stay open. Ids can occur twice in this list, which the Set below takes
  // care of.
  const shown = [...state.expandedLayerIds, ...state.selectedLayerIds, ...roots.map(({ id }) => id)]
  actions.show({
    expandedLayerIds: [...new Set(parentLayerId ? [...shown, parentLayerId] : shown)],
    writtenTextId: kind === 'text' ? addedId : findBubbleText(layers, addedId)?.id,
  })
}

/** Bubbles cut off what lies in them: an answer lies beside the bubble that was made right before, in the same panel. */
function holderOfBubble(state: PageEditorState): string | undefined {
  const [selectedId, ...others] = state.selectedLayerIds
  const { layers = [] } = activePage(state) ?? {}
  const selected = layers.find(({ id }) => id === selectedId)
  if (!selected || others.length > 0) return undefined
  // Begins with the selected layer itself and goes on to what holds it. For a bubble in a panel,
  // the bubble is passed over and the panel is found; for a bubble that lies in nothing, there is
  // no holder.
  return [selected, ...layerAncestors(layers, selected)].find(
    ({ type }) => !['bubble', 'text'].includes(type),
  )?.id
}

export function duplicateSelection({ actions, getState }: OpenPages) {
  const { selectedLayerIds } = getState()
  actions.changeLayers((page) => {
    const copies = duplicateLayers(page, selectedLayerIds)
    // If nothing could be copied, the same page and selection go back. That makes it no edit, and
    // the selection isn't emptied.
    return copies.selectedLayerIds.length > 0 ? copies : { page, selectedLayerIds }
  })
}

export const deleteSelection = (editor: OpenPages) => deleteLayers(editor, editor.getState().selectedLayerIds)

/** Whatever holds a locked layer stays. */
export function deleteLayers({ actions, getState }: OpenPages, ids: readonly string[]) {
  const { selectedLayerIds } = getState()
  actions.changeLayers((page) => {
    // Layers left out here also stay selected, as only deleted ids are taken from the selection.
    const deleted = ids.filter((id) => isSubtreeUnlocked(page, id))
    return {
      page: deleted.reduce(deleteLayerTree, page),
      selectedLayerIds: selectedLayerIds.filter((id) => !deleted.includes(id)),
    }
  })
}

export function groupSelection({ actions, getState }: OpenPages) {
  const { selectedLayerIds } = getState()
  if (selectedLayerIds.length > 1) actions.changeLayers((page) => groupLayers(page, selectedLayerIds))
}

export function ungroupSelection({ actions, getState }: OpenPages) {
  const [layerId, ...others] = getState().selectedLayerIds
  // Does nothing unless exactly one layer is selected.
  if (layerId !== undefined && others.length === 0) {
    actions.changeLayers((page) => ungroupLayer(page, layerId))
  }
}

/** While the words of a bubble are being placed, they are moved instead of it. */
export function nudgeSelection(
  { actions, getState }: OpenPages,
  dx: number,
  dy: number,
  options?: EditOptions,
) {
  const { selectedLayerIds, bubbleTextPlacementId: placed } = getState()
  actions.updateActivePage((page) => {
    // Placement counts only while its bubble is the sole selection. If no words are found in it,
    // the bubble itself is moved.
    const isPlacing = placed !== undefined && selectedLayerIds.length === 1 && selectedLayerIds[0] === placed
    const words = isPlacing ? findBubbleText(page.layers, placed) : undefined
    return nudgeOnPage(page, words ? [words.id] : selectedLayerIds, dx, dy)
  }, options)
}
