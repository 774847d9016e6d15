import { lookingAt, rotate } from './rotation'
import { minus, type Vector } from './vector'

/** What a camera sees, in a picture of that size. */
export interface View {
  position: Vector
  target: Vector
  /** Degrees from top to bottom. */
  fov: number
  width: number
  height: number
}

export interface Ray {
  from: Vector
  direction: Vector
}

export interface Pixel {
  x: number
  y: number
}

/** Where whatever shows at that point of the picture can lie. The direction isn't of unit length. */
export function rayThrough({ position, target, fov, width, height }: View, { x, y }: Pixel): Ray {
  const reach = (2 * Math.tan((fov * Math.PI) / 360)) / height
  const ahead: Vector = [(x - width / 2) * reach, (height / 2 - y) * reach, -1]
  return { from: position, direction: rotate(ahead, lookingAt(position, target)) }
}

/** Where a point shows in the picture, which can be outside of its edges. None for what lies behind the camera. */
export function pixelShowing(
  { position, target, fov, width, height }: View,
  point: Vector,
): Pixel | undefined {
  const [x, y, z, w] = lookingAt(position, target)
  const [right, above, back] = rotate(minus(point, position), [-x, -y, -z, w])
  if (back >= 0) return undefined
  const reach = (-2 * back * Math.tan((fov * Math.PI) / 360)) / height
  return { x: width / 2 + right / reach, y: height / 2 - above / reach }
}
