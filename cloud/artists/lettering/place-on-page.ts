import type { Panel } from '@/frontend/lib/books/pages/panel-layouts'
import {
  getImageFrame,
  getImagePosition,
  getImageZoom,
  pictureFit,
} from '@/frontend/lib/books/pages/picture-frame'
import type { Box } from '@/frontend/lib/records/page'

/** Where a part of a panel's picture lies on the page. `part` is given in fractions of the picture. */
export function placeOnPage(part: Box, panel: Panel, picture: { width: number; height: number }): Box {
  const { settings } = panel
  const frame = getImageFrame({
    fit: pictureFit(settings),
    zoom: getImageZoom(settings),
    position: getImagePosition(settings),
    naturalWidth: picture.width,
    naturalHeight: picture.height,
    boxWidth: panel.width,
    boxHeight: panel.height,
  })
  return {
    x: panel.x + frame.x + part.x * frame.width,
    y: panel.y + frame.y + part.y * frame.height,
    width: part.width * frame.width,
    height: part.height * frame.height,
  }
}
