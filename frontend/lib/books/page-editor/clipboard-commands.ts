/*
 * Copies, cuts and pastes layers and layer styles, and tells which of these commands can be used.
 * What is copied is kept in the editor state, so pasting reads it from there and can be repeated.
 * Layers and styles are held separately, and copying one leaves the other as it was. The can…
 * functions change nothing and answer false when there is no active page.
 */
import type { PageLayer } from '@/frontend/lib/records/page'
import { copyLayers, pasteLayers } from '../pages/copy-layers'
import { canPasteLayerStyle, extractLayerStyle, pasteLayerStyle } from '../pages/layer-styles'
import { isSubtreeUnlocked, layersByIds, selectableRootIds } from '../pages/layer-tree'
import { deleteLayers, type OpenPages } from './layer-commands'
import type { PageEditorState } from './page-editor-state'
import { activePage } from './shown-page'

export function copySelection({ actions, getState }: OpenPages) {
  const state = getState()
  const page = activePage(state)
  const copiedLayers = page && copyLayers(page, state.selectedLayerIds)
  if (copiedLayers) actions.show({ copiedLayers, menu: undefined })
}

/** Layers that can be deleted, for they alone can be cut: what stays would be there twice once it is pasted. */
function cuttableIds(state: PageEditorState): string[] {
  const page = activePage(state)
  if (!page) return []
  // One locked layer inside a selected group keeps the whole group from being cut, while the other
  // selected layers still can be.
  return selectableRootIds(page, state.selectedLayerIds).filter((id) => isSubtreeUnlocked(page, id))
}

export function cutSelection(editor: OpenPages) {
  const state = editor.getState()
  const page = activePage(state)
  const ids = cuttableIds(state)
  const copiedLayers = page && copyLayers(page, ids)
  // Nothing is deleted unless there is a copy of it. Copy and deletion use the same IDs, so locked
  // layers are left out of both.
  if (!copiedLayers) return
  editor.actions.show({ copiedLayers })
  deleteLayers(editor, ids)
}

export function pasteCopied({ actions, getState }: OpenPages) {
  const { copiedLayers } = getState()
  // changeLayers also selects what pasteLayers returns as selected, and closes the menu.
  if (copiedLayers) actions.changeLayers((page) => pasteLayers(page, copiedLayers))
}

export function copyStyle({ actions }: OpenPages, layer: PageLayer) {
  const copiedStyle = extractLayerStyle(layer)
  if (copiedStyle) actions.show({ copiedStyle, menu: undefined })
}

export function pasteStyle({ actions, getState }: OpenPages) {
  const { copiedStyle, selectedLayerIds } = getState()
  if (!copiedStyle) return
  actions.updateActivePage((page) => pasteLayerStyle(page, selectedLayerIds, copiedStyle))
  // updateActivePage leaves the menu open, unlike changeLayers, so it is closed here.
  actions.show({ menu: undefined })
}

export const canCut = (state: PageEditorState): boolean => cuttableIds(state).length > 0

export function canCopy(state: PageEditorState): boolean {
  const page = activePage(state)
  return page !== undefined && selectableRootIds(page, state.selectedLayerIds).length > 0
}

export function canPasteStyle(state: PageEditorState): boolean {
  // Without a page, an empty list of layers stands in, so nothing counts as selected. One selected
  // layer that can take the style is enough.
  const selected = layersByIds(activePage(state) ?? { layers: [] }, state.selectedLayerIds)
  return selected.some((layer) => canPasteLayerStyle(state.copiedStyle, layer))
}
