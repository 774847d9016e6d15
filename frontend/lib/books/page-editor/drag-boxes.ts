import type { Box, ChapterPage, PageLayer, Point } from '@/frontend/lib/records/page'
import { scaleBubbleText } from '../bubbles/bubble-text'
import { getBreakoutPanelId } from '../pages/breakouts'
import { changedMembers } from '../pages/group-members'
import { layerSubtreeIds } from '../pages/layer-tree'
import { boundsOf, type PlacedLayer } from '../pages/placed-layers'
import { smallestSide, type SnapGuide, type SnapMode, snapLayerBounds } from '../pages/snap-layer-bounds'
import { centreOf, turned } from '../pages/turned-boxes'
import { type Pull, wayOf } from './pull'

interface Change {
  layers: PageLayer[]
  guides: SnapGuide[]
}

/** Moves a layer with all that lies in it. It snaps by what is seen of it, however it is turned. */
export function movedLayers(
  page: ChapterPage,
  placed: readonly PlacedLayer[],
  { layer, box, holder }: PlacedLayer,
  pull: Pull,
): Change {
  const ids = new Set(layerSubtreeIds(page, layer.id))
  const start = boundsOf(box)
  const way = wayOf(pull)
  const wanted = { ...start, x: start.x + way.x, y: start.y + way.y }
  const { bounds, guides } = snapped(page, placed, ids, wanted, 'move', pull)
  // Whatever already reaches over the edge may stay there, and only comes back.
  const kept = (place: number, before: number) =>
    getBreakoutPanelId(layer) === null ? Math.max(place, Math.min(0, before)) : place
  const onPage = { x: kept(bounds.x, start.x) - start.x, y: kept(bounds.y, start.y) - start.y }
  const { x, y } = turned(onPage, -(holder?.box.rotation ?? 0))
  return { layers: shifted(page, (id) => ids.has(id), { x, y }), guides }
}

/** Pulls the lower right corner of a layer along its own sides. The opposite corner stays where it is seen. */
export function resizedLayers(
  page: ChapterPage,
  placed: readonly PlacedLayer[],
  item: PlacedLayer,
  pull: Pull,
): Change {
  const { layer, box } = item
  const way = wayOf(pull, box.rotation)
  const wanted = { ...boxOf(box), width: layer.width + way.x, height: layer.height + way.y }
  const isStraight = box.rotation % 360 === 0
  const { bounds, guides } = isStraight
    ? snapped(page, placed, new Set([layer.id]), wanted, 'resize', pull)
    : { bounds: wanted, guides: [] }

  // A line stays as thin as it is while it is made longer.
  const pulledSide = (side: 'width' | 'height') =>
    wanted[side] < smallestSide ? Math.min(smallestSide, layer[side]) : bounds[side]
  const [width, height] = [pulledSide('width'), pulledSide('height')]
  const half = { x: (width - layer.width) / 2, y: (height - layer.height) / 2 }
  const middle = turned(half, layer.rotation)
  const shift = { x: middle.x - half.x, y: middle.y - half.y }
  const resized = { ...layer, x: layer.x + shift.x, y: layer.y + shift.y, width, height }

  const changed = [...scaleBubbleText(page.layers, resized), ...changedMembers(page.layers, resized)]
  if (shift.x === 0 && shift.y === 0) return { layers: changed, guides }
  // What lies in a turned layer is placed from its corner, which has just moved.
  const held = new Set(placed.filter((other) => isHeldBy(other, item)).map(({ layer }) => layer.id))
  for (const { id } of changed) held.delete(id)
  return { layers: [...changed, ...shifted(page, (id) => held.has(id), shift)], guides }
}

export function turnedLayer({ layer, box }: PlacedLayer, { from, to, isStepped }: Pull): PageLayer {
  const centre = centreOf(box)
  const angleTo = ({ x, y }: Point) => (Math.atan2(y - centre.y, x - centre.x) * 180) / Math.PI
  const angle = normalizeAngle(layer.rotation + angleTo(to) - angleTo(from))
  const step = isStepped ? 15 : 1
  // Adding 0 makes 0 of -0, which would count as a change.
  return { ...layer, rotation: Math.round(angle / step) * step + 0 }
}

/** From -180 up to, but not including, 180. */
export function normalizeAngle(degrees: number): number {
  return Number.isFinite(degrees) ? ((((degrees + 180) % 360) + 360) % 360) - 180 : 0
}

function snapped(
  { widthPx, heightPx }: ChapterPage,
  placed: readonly PlacedLayer[],
  moving: ReadonlySet<string>,
  wanted: Box,
  mode: SnapMode,
  { isSnapping }: Pull,
): { bounds: Box; guides: SnapGuide[] } {
  if (!isSnapping) return { bounds: wanted, guides: [] }
  const stays = ({ layer }: PlacedLayer) =>
    !moving.has(layer.id) && !moving.has(getBreakoutPanelId(layer) ?? '')
  const others = placed.filter(stays).map(({ box }) => boundsOf(box))
  return snapLayerBounds(wanted, others, widthPx, heightPx, undefined, mode, true)
}

const shifted = ({ layers }: ChapterPage, isMeant: (id: string) => boolean, { x, y }: Point): PageLayer[] =>
  layers.filter(({ id }) => isMeant(id)).map((layer) => ({ ...layer, x: layer.x + x, y: layer.y + y }))

const isHeldBy = ({ holder }: PlacedLayer, item: PlacedLayer): boolean =>
  holder !== undefined && (holder === item || isHeldBy(holder, item))

const boxOf = ({ x, y, width, height }: Box): Box => ({ x, y, width, height })
