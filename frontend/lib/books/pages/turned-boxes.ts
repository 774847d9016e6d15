import type { Box, Point } from '@/frontend/lib/records/page'

/** A box that is turned about its centre, in degrees clockwise. */
export interface TurnedBox extends Box {
  rotation: number
}

export const centreOf = ({ x, y, width, height }: Box): Point => ({ x: x + width / 2, y: y + height / 2 })

/** Turns a way, or a point about the origin, clockwise. */
export function turned({ x, y }: Point, degrees: number): Point {
  const angle = (degrees * Math.PI) / 180
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
  return { x: x * cos - y * sin, y: x * sin + y * cos }
}

export function turnedAbout(point: Point, centre: Point, degrees: number): Point {
  const { x, y } = turned({ x: point.x - centre.x, y: point.y - centre.y }, degrees)
  return { x: centre.x + x, y: centre.y + y }
}

/** From the corner of a box to what the box lies on. */
export const outOfBox = (point: Point, box: TurnedBox): Point =>
  turnedAbout({ x: box.x + point.x, y: box.y + point.y }, centreOf(box), box.rotation)

/** To the corner of a box from what the box lies on. */
export function intoBox(point: Point, box: TurnedBox): Point {
  const { x, y } = turnedAbout(point, centreOf(box), -box.rotation)
  return { x: x - box.x, y: y - box.y }
}

/** Where a box lies that keeps its place in another one's own axes when that one is turned. */
export function turnedWith(box: Box, holder: TurnedBox): TurnedBox {
  const centre = turnedAbout(centreOf(box), centreOf(holder), holder.rotation)
  const { width, height } = box
  return { x: centre.x - width / 2, y: centre.y - height / 2, width, height, rotation: holder.rotation }
}

/**
 * Where a box lies once the one that it goes along with has been moved, stretched or turned. It keeps its place in the
 * other's own axes.
 */
export function carriedAlong<Carried extends TurnedBox>(
  box: Carried,
  before: TurnedBox,
  after: TurnedBox,
): Carried {
  const [from, to, centre] = [centreOf(before), centreOf(after), centreOf(box)]
  const [sx, sy] = [after.width / before.width, after.height / before.height]
  const place = turned({ x: centre.x - from.x, y: centre.y - from.y }, -before.rotation)
  const way = turned({ x: place.x * sx, y: place.y * sy }, after.rotation)
  // One that lies across grows sideways by what the other one gains in height.
  const angle = ((box.rotation - before.rotation) * Math.PI) / 180
  const growth = (along: number, across: number) =>
    along === across ? along : Math.hypot(along * Math.cos(angle), across * Math.sin(angle))
  const [width, height] = [box.width * growth(sx, sy), box.height * growth(sy, sx)]
  return {
    ...box,
    x: to.x + way.x - width / 2,
    y: to.y + way.y - height / 2,
    width,
    height,
    rotation: box.rotation + after.rotation - before.rotation,
  }
}
