/*
 * Works out the page that results from a pull of the pointer. draggedPage asks changedLayers for
 * the layers that differ, puts them in place of the stored ones by ID, and then lets breakout
 * layers follow. A divider is handled by itself because it concerns two sets of panels; every
 * other drag first finds its layer among the placed ones, and changeOf picks the function for its
 * mode. Nothing is kept between calls, so each one needs the whole pull from its start.
 */
import type { ChapterPage, CornerPoints, PageLayer } from '@/frontend/lib/records/page'
import { mapItems, withFields } from '@/frontend/lib/values/document-values'
import { followBreakoutLayers } from '../pages/follow-breakouts'
import { changedMembers } from '../pages/group-members'
import { type GutterAxis, resizeAcrossGutter } from '../pages/panel-gutters'
import { type PlacedLayer, placedLayers } from '../pages/placed-layers'
import type { SnapGuide } from '../pages/snap-layer-bounds'
import { movedLayers, resizedLayers, turnedLayer } from './drag-boxes'
import { pulledCorner, pulledPicture, pulledTail, type TailHandle } from './drag-shapes'
import { type Pull, wayOf } from './pull'

/** What is pulled on the page. */
export type CanvasDrag =
  | { mode: 'move' | 'resize' | 'rotate'; layerId: string }
  | { mode: 'corner'; layerId: string; corner: keyof CornerPoints }
  | { mode: 'bubble-tail'; layerId: string; handle: TailHandle }
  | { mode: 'image-position'; layerId: string; naturalWidth: number; naturalHeight: number }
  | { mode: 'divider'; axis: GutterAxis; beforeIds: readonly string[]; afterIds: readonly string[] }

/**
 * The page as it looks while something on it is pulled, and once it is let go. It always starts from the stored page,
 * so that whatever else changes meanwhile stays.
 */
export function draggedPage(
  page: ChapterPage,
  drag: CanvasDrag,
  pull: Pull,
): { page: ChapterPage; guides: SnapGuide[] } {
  const { layers, guides = [] } = changedLayers(page, drag, pull)
  const byId = new Map(layers.map((layer) => [layer.id, layer]))
  // Layers are only swapped for others with the same ID, so a drag can't add, remove or reorder
  // them.
  const all = mapItems(page.layers, (layer) => byId.get(layer.id) ?? layer) as PageLayer[]
  return { page: followBreakoutLayers(page, withFields(page, { layers: all })), guides }
}

interface Change {
  layers: readonly PageLayer[]
  guides?: SnapGuide[]
}

function changedLayers(page: ChapterPage, drag: CanvasDrag, pull: Pull): Change {
  if (drag.mode === 'divider') {
    const { axis, beforeIds, afterIds } = drag
    const panels = (ids: readonly string[]) => page.layers.filter(({ id }) => ids.includes(id))
    const { x, y } = wayOf(pull)
    // A vertical gutter is moved sideways, so only the x of the pull counts for it, and only the y
    // for the other axis.
    const way = axis === 'vertical' ? x : y
    return { layers: resizeAcrossGutter(panels(beforeIds), panels(afterIds), axis, way) }
  }
  const placed = placedLayers(page.layers)
  const item = placed.find(({ layer }) => layer.id === drag.layerId)
  // A layer that isn't among the placed ones changes nothing, for instance when it was deleted
  // during the drag.
  return item ? changeOf(page, placed, item, drag, pull) : { layers: [] }
}

/**
 * The item must come from the same placed list, because resizing finds what lies in it by
 * comparing these objects themselves and not their IDs.
 */
function changeOf(
  page: ChapterPage,
  placed: readonly PlacedLayer[],
  item: PlacedLayer,
  drag: Exclude<CanvasDrag, { mode: 'divider' }>,
  pull: Pull,
): Change {
  switch (drag.mode) {
    case 'move':
      return movedLayers(page, placed, item, pull)
    case 'resize':
      return resizedLayers(page, placed, item, pull)
    case 'rotate': {
      const layer = turnedLayer(item, pull)
      // The members are worked out from the layers as they were before the turn, together with the
      // turned layer.
      return { layers: [layer, ...changedMembers(page.layers, layer)] }
    }
    case 'corner':
      return { layers: [pulledCorner(item, drag.corner, pull)] }
    case 'bubble-tail':
      return { layers: [pulledTail(item, drag.handle, pull)] }
    // Only 'image-position' is left here, and it carries the natural size that pulledPicture
    // needs.
    default:
      return { layers: [pulledPicture(item, drag, pull)] }
  }
}
