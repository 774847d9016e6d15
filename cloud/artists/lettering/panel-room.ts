import { resolveCornerPoints } from '@/frontend/lib/books/pages/frame-outline'
import type { Panel } from '@/frontend/lib/books/pages/panel-layouts'
import { isPanelLayer } from '@/frontend/lib/books/pages/panels'
import type { Box, ChapterPage } from '@/frontend/lib/records/page'

/** Where the bubbles of a panel may lie, and which places they have to leave free. */
export function roomIn(panel: Panel, page: ChapterPage, faces: readonly Box[]) {
  const inner = innerBox(panel)
  const margin = Math.min(inner.width, inner.height) * 0.04
  return {
    x: inner.x + margin,
    y: inner.y + margin,
    width: inner.width - 2 * margin,
    height: inner.height - 2 * margin,
    taken: panelsAbove(panel, page),
    faces: faces.map(withHair),
  }
}

/** A face is found from the brows to the chin. */
const withHair = ({ x, y, width, height }: Box): Box => ({
  x: x - width * 0.1,
  y: y - height * 0.45,
  width: width * 1.2,
  height: height * 1.5,
})

/** What of a panel is surely within its outline, also where that is slanted. */
function innerBox(panel: Panel): Box {
  const [a, b, c, d] = resolveCornerPoints(panel.settings)
  if (!a || !b || !c || !d) return panel
  const [left, right] = [Math.max(a.x, d.x), Math.min(b.x, c.x)]
  const [top, bottom] = [Math.max(a.y, b.y), Math.min(c.y, d.y)]
  return {
    x: panel.x + left * panel.width,
    y: panel.y + top * panel.height,
    width: (right - left) * panel.width,
    height: (bottom - top) * panel.height,
  }
}

/** A detail may lie upon a larger panel. */
const panelsAbove = (panel: Panel, { layers }: ChapterPage): Box[] =>
  layers
    .filter((layer) => isPanelLayer(layer) && layer.zIndex > panel.zIndex)
    .map((one) => innerBox(one as Panel))
