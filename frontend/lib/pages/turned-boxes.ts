import type { Box, Point } from './page'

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
