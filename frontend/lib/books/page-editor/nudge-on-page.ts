import type { ChapterPage } from '@/frontend/lib/records/page'
import { getBreakoutPanelId } from '../pages/breakouts'
import { selectableRootIds } from '../pages/layer-tree'
import { nudgeLayers } from '../pages/move-layers'
import { boundsOf, placedLayers } from '../pages/placed-layers'
import { turned } from '../pages/turned-boxes'

/**
 * Moves layers by some pixels as the page is seen, also where a turned panel holds them. They stop at its edge together,
 * with all that lies in them.
 */
export function nudgeOnPage(page: ChapterPage, ids: readonly string[], dx: number, dy: number): ChapterPage {
  const placed = new Map(placedLayers(page.layers).map((item) => [item.layer.id, item]))
  const roots = selectableRootIds(page, ids)
  const onPage = roots.flatMap((id) => {
    const item = placed.get(id)
    return item && getBreakoutPanelId(item.layer) === null ? [boundsOf(item.box)] : []
  })
  const roomTo = (side: 'x' | 'y') => Math.min(...onPage.map((bounds) => Math.max(0, bounds[side])))
  const way = { x: Math.max(dx, -roomTo('x')), y: Math.max(dy, -roomTo('y')) }
  return roots.reduce((moved, id) => {
    const { x, y } = turned(way, -(placed.get(id)?.holder?.box.rotation ?? 0))
    return nudgeLayers(moved, [id], x, y)
  }, page)
}
