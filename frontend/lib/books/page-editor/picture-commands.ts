/*
 * Finds the selected layer that a picture can go into, and opens the picture task for it.
 */
import type { PageLayer } from '@/frontend/lib/records/page'
import { isFrame } from '../pages/frame-outline'
import { layersByIds } from '../pages/layer-tree'
import type { PictureTask } from './editor-view'
import type { OpenPages } from './layer-commands'
import type { PageEditorState } from './page-editor-state'
import { activePage } from './shown-page'

/** Of the selected layers, the first that can get a picture. */
export function pictureLayer(state: PageEditorState): PageLayer | undefined {
  const page = activePage(state)
  if (!page) return undefined
  // Looked up one id at a time, so that the order of the selection decides which layer comes
  // first.
  const layers = state.selectedLayerIds.flatMap((id) => layersByIds(page, [id]))
  return layers.find((layer) => !layer.locked && isFrame(layer))
}

export function beginPicture(
  { actions, getState }: OpenPages,
  way: PictureTask['way'],
  layerId = pictureLayer(getState())?.id,
) {
  // Without a named or a suitable selected layer, nothing opens.
  if (layerId === undefined) return
  actions.show({ pictureTask: { layerId, way }, breakoutError: undefined, menu: undefined })
}
