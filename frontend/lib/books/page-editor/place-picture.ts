import { type Frame, isFrame } from '../pages/frame-outline'
import { addImageTakes } from '../pages/image-takes'
import { changePages } from './change-pages'
import type { PagesAddress } from './pages-address'
import { activePage } from './shown-page'

/**
 * Shows a picture in a layer: on whatever page the layer lies by now, and also when its chapter was left meanwhile. Says
 * whether the layer still exists.
 */
export async function placePicture(
  address: PagesAddress,
  layerId: string,
  imageUrl: string,
  /** What else is noted of a picture that was made for the layer. */
  origin?: Readonly<Record<string, unknown>>,
): Promise<boolean> {
  const isPlaced = await changePages(address, ({ getState, actions }) => {
    const state = getState()
    const pages = [activePage(state), ...state.document.pages]
    const layer = pages.flatMap((page) => page?.layers ?? []).find(({ id }) => id === layerId)
    if (!layer || !isFrame(layer)) return false
    actions.handleLayerPatch(layerId, { settings: withPicture(layer, imageUrl, origin) })
    return true
  })
  return isPlaced ?? false
}

function withPicture(
  { type, settings }: Frame,
  imageUrl: string,
  origin?: Readonly<Record<string, unknown>>,
): Record<string, unknown> {
  const keepsTakes = type === 'placeholder' || origin !== undefined
  return { ...(keepsTakes ? addImageTakes(settings, [imageUrl]) : settings), ...origin, imageUrl }
}
