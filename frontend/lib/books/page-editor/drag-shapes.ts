/*
 * Works out a layer whose frame corner, bubble tail or picture is pulled. The pull is first turned
 * to the layer's own sides, and for corners and tails made into fractions of its width and height,
 * since that is how their points are stored. The new point is limited to its range and written
 * into a copy of the settings. A layer of the wrong type is handed back as it is.
 */
import type { BubbleSettings, CornerPoints, PageLayer, Point } from '@/frontend/lib/records/page'
import { clamp } from '@/frontend/lib/values/clamp'
import { withFields } from '@/frontend/lib/values/document-values'
import { speechBubbleGeometry } from '../bubbles/speech-bubble'
import { isFrame, resolveCornerPoints } from '../pages/frame-outline'
import { dragImagePosition, getImagePosition, getImageZoom, pictureFit } from '../pages/picture-frame'
import type { PlacedLayer } from '../pages/placed-layers'
import { type Pull, wayOf } from './pull'

export type TailHandle = 'base' | 'tip' | 'mid'

function inFractions(item: PlacedLayer, pull: Pull): Point {
  const { x, y } = wayOf(pull, item.box.rotation)
  // 50 pixels along a width of 200 make 0.25. The lower limit of 1 keeps a side of 0 from dividing
  // by zero.
  return { x: x / Math.max(1, item.layer.width), y: y / Math.max(1, item.layer.height) }
}

/**
 * The order must be that of the points from resolveCornerPoints, because the two are matched by
 * index.
 */
export const frameCorners = ['topLeft', 'topRight', 'bottomRight', 'bottomLeft'] as const

export function pulledCorner(item: PlacedLayer, corner: keyof CornerPoints, pull: Pull): PageLayer {
  const { layer } = item
  if (!isFrame(layer)) return layer
  const way = inFractions(item, pull)
  const points = resolveCornerPoints(layer.settings).map((point, index) =>
    frameCorners[index] === corner
      ? { x: clamp(point.x + way.x, 0, 1), y: clamp(point.y + way.y, 0, 1) }
      : point,
  )
  // All four corners are written, not only the pulled one, so the outline is complete from the
  // first pull on.
  const cornerPoints = Object.fromEntries(frameCorners.map((name, index) => [name, points[index]]))
  const shape = layer.type === 'shape' ? { shape: 'trapezoid' } : undefined
  return withSettings(layer, { cornerPoints, ...shape })
}

/**
 * The tail may reach out of the bubble by half its size: with a width of 80, from 40 left of it to
 * 40 right of it.
 */
const tailReach = (value: number) => clamp(value, -0.5, 1.5)

export function pulledTail(item: PlacedLayer, handle: TailHandle, pull: Pull): PageLayer {
  const { layer } = item
  if (layer.type !== 'bubble') return layer
  const way = inFractions(item, pull)
  const { x, y } = tailHandlePoint(layer.settings, handle)
  // The base only slides sideways, so the downward part of the pull is dropped, and it stays a
  // little away from both ends.
  if (handle === 'base') return withSettings(layer, { tailX: clamp(x + way.x, 0.02, 0.98) })
  const [across, down] = [tailReach(x + way.x), tailReach(y + way.y)]
  return withSettings(
    layer,
    handle === 'tip' ? { tailTipX: across, tailTipY: down } : { tailMidX: across, tailMidY: down },
  )
}

/** Where a tail is taken hold of, in fractions of the bubble's box. */
export function tailHandlePoint(settings: BubbleSettings, handle: TailHandle): Point {
  // The geometry counts in hundredths of the box, so a tip at 50, 100 becomes 0.5, 1.
  const { tip, tailX, tailBase, tailMid } = speechBubbleGeometry(settings)
  const point = { base: { x: tailX, y: (tailBase.left.y + tailBase.right.y) / 2 }, tip, mid: tailMid }[handle]
  return { x: point.x / 100, y: point.y / 100 }
}

interface NaturalSize {
  naturalWidth: number
  naturalHeight: number
}

/** Moves the picture in its frame. */
export function pulledPicture(item: PlacedLayer, size: NaturalSize, pull: Pull): PageLayer {
  const { layer } = item
  if (!isFrame(layer)) return layer
  const { x: dx, y: dy } = wayOf(pull, item.box.rotation)
  const startPosition = getImagePosition(layer.settings)
  const { x, y } = dragImagePosition({
    fit: pictureFit(layer.settings),
    zoom: getImageZoom(layer.settings),
    naturalWidth: size.naturalWidth,
    naturalHeight: size.naturalHeight,
    boxWidth: layer.width,
    boxHeight: layer.height,
    startPosition,
    dx,
    dy,
  })
  // When the position comes out the same, the layer itself is returned, so no position is written
  // into its settings.
  const isSame = x === startPosition.x && y === startPosition.y
  return isSame ? layer : withSettings(layer, { imagePositionX: x, imagePositionY: y })
}

const withSettings = (layer: PageLayer, settings: Record<string, unknown>): PageLayer => ({
  ...layer,
  settings: withFields(layer.settings, settings),
})
