/*
 * Adds a picture as a new layer to the page of its panel and selects it. `addTransparentBreakout`
 * loads the picture, checks its transparency and passes its natural size to `addBreakout`, which
 * makes the change. A failed check throws before the page is touched.
 */
import { text } from '@/frontend/lib/language/text'
import { loadImageElement } from '@/frontend/lib/media/canvas'
import { toProxyMediaUrl } from '@/frontend/lib/media/media-urls'
import { hasTransparentPixels } from '@/frontend/lib/media/picture-pixels'
import type { Box } from '@/frontend/lib/records/page'
import { type BreakoutCrop, createBreakoutLayer } from '../pages/create-breakout'
import { isFrame } from '../pages/frame-outline'
import type { OpenPages } from './layer-commands'
import { activePage } from './shown-page'

/** Lets a picture step out of a panel, and selects it. */
export function addBreakout(
  { actions, getState }: OpenPages,
  panelId: string,
  imageUrl: string,
  size: Pick<Box, 'width' | 'height'>,
  crop?: BreakoutCrop,
) {
  // Looked up by id at this moment, because the page may have changed while a picture was loading.
  const panel = activePage(getState())?.layers.find(({ id }) => id === panelId)
  if (!panel || !isFrame(panel)) throw new Error(text('The source panel is no longer on this page.'))
  actions.changeLayers((page) => {
    const breakout = createBreakoutLayer(page, panel, imageUrl, size, crop)
    return { page: { ...page, layers: [...page.layers, breakout] }, selectedLayerIds: [breakout.id] }
  })
  // Reached only when the layer was added, so an error from an earlier try stays until one
  // succeeds.
  actions.show({ breakoutError: undefined })
}

/** The same for a picture as it is. Without a transparent ground, it would only cover the panel. */
export async function addTransparentBreakout(editor: OpenPages, panelId: string, imageUrl: string) {
  // The proxied address serves only this check; the layer gets the `imageUrl` as it was passed in.
  const picture = await loadImageElement(toProxyMediaUrl(imageUrl)).catch((cause: unknown) => {
    throw new Error(text('Could not use this image.'), { cause })
  })
  if (!hasTransparentPixels(picture, 128)) {
    throw new Error(text('Choose a PNG with a transparent background, or extract a subject from this panel.'))
  }
  addBreakout(editor, panelId, imageUrl, { width: picture.naturalWidth, height: picture.naturalHeight })
}
