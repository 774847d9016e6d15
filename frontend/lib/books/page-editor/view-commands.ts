import { freeLayers, placedLayers } from '../pages/placed-layers'
import type { OpenPages } from './layer-commands'
import type { PageEditorState } from './page-editor-state'
import { activePage } from './shown-page'

export function selectAllLayers({ actions, getState }: OpenPages) {
  const { layers = [] } = activePage(getState()) ?? {}
  actions.selectLayers(freeLayers(placedLayers(layers)).map(({ id }) => id))
}

/** While the words of a bubble are placed, that alone ends. */
export function clearSelection({ actions, getState }: OpenPages) {
  if (getState().bubbleTextPlacementId !== undefined) {
    actions.show({ bubbleTextPlacementId: undefined })
    return
  }
  actions.selectLayer(undefined)
  actions.show({ isSummaryOpen: false, isFocused: false })
}

/** Goes on or back by as many pages, as far as there are any. */
export function showPageBeside({ actions, getState }: OpenPages, offset: number) {
  const { document, activePageId } = getState()
  const index = document.pages.findIndex(({ id }) => id === activePageId)
  const page = index < 0 ? undefined : document.pages[index + offset]
  if (!page) return
  actions.selectPage(page.id)
  actions.show({ isSummaryOpen: false })
}

export const isInspectorShown = ({ isInspectorOpen, isFocused }: PageEditorState): boolean =>
  isInspectorOpen && !isFocused

/** Whoever asks for the inspector wants more than the page alone. */
export function toggleInspector({ actions, getState }: OpenPages) {
  const isShown = isInspectorShown(getState())
  actions.show(isShown ? { isInspectorOpen: false } : { isInspectorOpen: true, isFocused: false })
}
