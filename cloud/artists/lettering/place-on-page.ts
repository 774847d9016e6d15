import type { Panel } from '@/frontend/lib/books/pages/panel-layouts'
import { pictureBox } from '@/frontend/lib/books/pages/picture-frame'
import type { Box } from '@/frontend/lib/records/page'

/** Where a part of a panel's picture lies on the page. `part` is given in fractions of the picture. */
export function placeOnPage(part: Box, panel: Panel, picture: { width: number; height: number }): Box {
  const { x, y, width, height } = pictureBox(panel, picture)
  return {
    x: x + part.x * width,
    y: y + part.y * height,
    width: part.width * width,
    height: part.height * height,
  }
}
