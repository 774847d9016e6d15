import { joinOpenWork } from '../autosave/open-work'
import { type Frame, isFrame } from '../pages/frame-outline'
import { addImageTakes } from '../pages/image-takes'
import { beginPageWork } from './page-work'
import type { PagesAddress } from './pages-address'
import { pagesOnService } from './pages-on-service'
import { pageWorkKey } from './save-pages'
import { activePage } from './shown-page'

/**
 * Shows a picture in a layer: on whatever page the layer lies by now, and also when its chapter was left meanwhile. Says
 * whether the layer still exists.
 */
export function placePicture(
  address: PagesAddress,
  layerId: string,
  imageUrl: string,
  /** What else is noted of a picture that was made for the layer. */
  origin?: Readonly<Record<string, unknown>>,
): Promise<boolean> {
  const service = pagesOnService(address)
  return joinOpenWork(
    pageWorkKey(address),
    () => beginPageWork(service),
    async (work) => {
      if (!work.readEditor()) work.receive(await service.read())
      const editor = work.readEditor()
      if (!editor) return false
      const state = editor.getState()
      const pages = [activePage(state), ...state.document.pages]
      const layer = pages.flatMap((page) => page?.layers ?? []).find(({ id }) => id === layerId)
      if (!layer || !isFrame(layer)) return false
      editor.actions.handleLayerPatch(layerId, { settings: withPicture(layer, imageUrl, origin) })
      return true
    },
  )
}

function withPicture(
  { type, settings }: Frame,
  imageUrl: string,
  origin?: Readonly<Record<string, unknown>>,
): Record<string, unknown> {
  const keepsTakes = type === 'placeholder' || origin !== undefined
  return { ...(keepsTakes ? addImageTakes(settings, [imageUrl]) : settings), ...origin, imageUrl }
}
