import type { PageLayer } from '@/frontend/lib/records/page'
import type { PageEditorState } from './page-editor-state'
import { activePage } from './shown-page'

/** What the page actions menu is for: the layer on which it was opened, else the only one that is selected. */
export function menuLayer(state: PageEditorState): PageLayer | undefined {
  const { menu, selectedLayerIds } = state
  const [selected, ...others] = selectedLayerIds
  const layerId = menu?.layerId ?? (others.length === 0 ? selected : undefined)
  return activePage(state)?.layers.find(({ id }) => id === layerId)
}
