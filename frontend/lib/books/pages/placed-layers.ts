import type { Box, PageLayer, Point } from '@/frontend/lib/records/page'
import { getBreakoutPanelId } from './breakouts'
import { isFrame, isSlanted, resolveCornerPoints } from './frame-outline'
import { type DrawnLayer, drawnLayers } from './layer-order'
import { centreOf, intoBox, outOfBox, type TurnedBox } from './turned-boxes'

/** A layer as it is seen on the page: what holds it turns it along. */
export interface PlacedLayer {
  layer: PageLayer
  box: TurnedBox
  /** The panel, bubble or group in which it is drawn, unless that is the page. */
  holder?: PlacedLayer
}

/** All layers that can be seen, from below. */
export function placedLayers(layers: readonly PageLayer[]): PlacedLayer[] {
  const place = ({ layer, inside }: DrawnLayer, holder?: PlacedLayer): PlacedLayer[] => {
    const placed = { layer, box: seenBox(layer, holder), holder }
    return [placed, ...inside.flatMap((child) => place(child, placed))]
  }
  return drawnLayers(layers).flatMap((item) => place(item))
}

/** Where a layer is seen on the page. */
export function seenBox(layer: PageLayer, holder?: PlacedLayer): TurnedBox {
  const { x, y, width, height, rotation } = layer
  if (!holder) return { x, y, width, height, rotation }
  const centre = centreOf(layer)
  const onPage = outOfBox({ x: centre.x - holder.layer.x, y: centre.y - holder.layer.y }, holder.box)
  return {
    x: onPage.x - width / 2,
    y: onPage.y - height / 2,
    width,
    height,
    rotation: holder.box.rotation + rotation,
  }
}

/** What lies under a point of the page, from above. Thinner layers, such as a line, are found as if they had this side. */
export const layersUnder = (point: Point, placed: readonly PlacedLayer[], thinnest = 0): PlacedLayer[] =>
  placed.filter((item) => isUnder(point, item, thinnest) && isShownAt(point, item.holder)).toReversed()

function isUnder(point: Point, { layer, box }: PlacedLayer, thinnest = 0): boolean {
  const { x, y } = intoBox(point, box)
  const isWithin = (place: number, side: number) => Math.abs(place - side / 2) <= Math.max(side, thinnest) / 2
  if (!isWithin(x, box.width) || !isWithin(y, box.height)) return false
  // The boxes of slanted panels lie over each other.
  const isThin = Math.min(box.width, box.height) < thinnest
  if (isThin || !isFrame(layer) || !isSlanted(layer)) return true
  return isInside({ x: x / box.width, y: y / box.height }, resolveCornerPoints(layer.settings))
}

/** Whether a line from the point to the right leaves the outline once more than it enters it. */
function isInside({ x, y }: Point, corners: readonly Point[]): boolean {
  const crossed = corners.filter((from, index) => {
    const to = corners[(index + 1) % corners.length] ?? from
    return from.y > y !== to.y > y && x < from.x + ((y - from.y) * (to.x - from.x)) / (to.y - from.y)
  })
  return crossed.length % 2 === 1
}

/** Panels and pictures cut off what lies in them. */
function isShownAt(point: Point, holder?: PlacedLayer): boolean {
  if (!holder) return true
  const { type } = holder.layer
  const cutsOff = type === 'placeholder' || type === 'image'
  return (!cutsOff || isUnder(point, holder)) && isShownAt(point, holder.holder)
}

/** A picture that shows only around its panel lies over it all the same, and lets presses through. */
export const letsPressesThrough = (layer: PageLayer): boolean =>
  getBreakoutPanelId(layer) !== null && layer.settings.breakoutExteriorOnly !== false

/** A quarter turn leaves dust behind that would keep edges from meeting. */
const clean = (size: number) => Math.round(size * 1e6) / 1e6

/** The straight box around what is seen of a layer. */
export function boundsOf({ width, height, rotation, ...place }: TurnedBox): Box {
  const angle = (rotation * Math.PI) / 180
  const [cos, sin] = [Math.abs(Math.cos(angle)), Math.abs(Math.sin(angle))]
  const [across, down] = [clean(width * cos + height * sin), clean(width * sin + height * cos)]
  return {
    x: place.x + (width - across) / 2,
    y: place.y + (height - down) / 2,
    width: across,
    height: down,
  }
}

/** Those that are selected together: whatever lies in another layer goes with that one. */
export const freeLayers = (placed: readonly PlacedLayer[]): PageLayer[] =>
  placed.filter(({ layer, holder }) => !holder && !layer.locked).map(({ layer }) => layer)

/** The layers whose boxes, as if they weren't turned, reach into a rectangle. */
export const layersInRect = (layers: readonly PageLayer[], rect: Box): string[] =>
  layers
    .filter(
      ({ x, y, width, height }) =>
        x < rect.x + rect.width && x + width > rect.x && y < rect.y + rect.height && y + height > rect.y,
    )
    .map(({ id }) => id)
