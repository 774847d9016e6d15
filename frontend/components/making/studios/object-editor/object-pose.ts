import type { Rectangle } from '@/frontend/lib/making/masks/mask'
import type { Point } from '@/frontend/lib/making/masks/paint-stroke'

/** How far an object was moved, in pixels of the picture, and how large it is now. */
export interface ObjectPose {
  x: number
  y: number
  scale: number
}

export const restingPose: ObjectPose = { x: 0, y: 0, scale: 1 }

export const isPoseChanged = ({ x, y, scale }: ObjectPose) => x !== 0 || y !== 0 || scale !== 1

const smallestScale = 0.1
const largestScale = 3

const centreOf = ({ x, y, width, height }: Rectangle): Point => ({ x: x + width / 2, y: y + height / 2 })

/** An object grows around its middle, then moves. */
export function transformObjectBounds(bounds: Rectangle, { x, y, scale }: ObjectPose): Rectangle {
  const [width, height] = [bounds.width * scale, bounds.height * scale]
  const centre = centreOf(bounds)
  return { x: centre.x + x - width / 2, y: centre.y + y - height / 2, width, height }
}

/** The corner opposite of one is the third less its place. */
export function rectCorners({ x, y, width, height }: Rectangle): Point[] {
  return [
    { x, y },
    { x: x + width, y },
    { x, y: y + height },
    { x: x + width, y: y + height },
  ]
}

export function movedPose(start: ObjectPose, from: Point, to: Point): ObjectPose {
  return { ...start, x: start.x + to.x - from.x, y: start.y + to.y - from.y }
}

/** Pulls one corner; the opposite one, the anchor, stays where it is. */
export function resizedPose(
  start: ObjectPose,
  bounds: Rectangle,
  anchor: Point,
  from: Point,
  to: Point,
): ObjectPose {
  const reach = { x: from.x - anchor.x, y: from.y - anchor.y }
  const length = reach.x ** 2 + reach.y ** 2 || 1
  const ratio = ((to.x - anchor.x) * reach.x + (to.y - anchor.y) * reach.y) / length
  const scale = Math.min(largestScale, Math.max(smallestScale, start.scale * ratio))
  const growth = scale / start.scale - 1
  const centre = centreOf(transformObjectBounds(bounds, start))
  return {
    x: start.x + (centre.x - anchor.x) * growth,
    y: start.y + (centre.y - anchor.y) * growth,
    scale,
  }
}
