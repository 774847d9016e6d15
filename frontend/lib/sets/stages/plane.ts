import { up } from '@/frontend/lib/space/rotation'
import { cross, dot, minus, plus, times, type Vector } from '@/frontend/lib/space/vector'
import type { Ray } from '@/frontend/lib/space/view-ray'

export interface Plane {
  origin: Vector
  normal: Vector
}

/** In its direction, or the other one where it has none. */
export function unitOr(vector: Vector, otherwise: Vector = up, shortest = 1e-6): Vector {
  const size = dot(vector, vector)
  return size < shortest ? otherwise : times(vector, 1 / Math.sqrt(size))
}

/** None where the ray runs along the plane, or away from it. */
export function intersectRayWithPlane(ray: Ray, { origin, normal }: Plane): Vector | undefined {
  const above = unitOr(normal)
  const direction = unitOr(ray.direction)
  const approach = dot(above, direction)
  if (Math.abs(approach) < 1e-6) return undefined
  const distance = dot(above, minus(origin, ray.from)) / approach
  const point = plus(ray.from, times(direction, distance))
  return distance >= 0 && point.every(Number.isFinite) ? point : undefined
}

/** How far a point lies above the plane. */
export const heightOver = (point: Vector, { origin, normal }: Plane): number =>
  dot(unitOr(normal), minus(point, origin))

export const projectOntoPlane = (point: Vector, plane: Plane): Vector =>
  minus(point, times(unitOr(plane.normal), heightOver(point, plane)))

/** The nearest point of a grid that begins at the plane's origin, as high above it as before. */
export function snapToPlaneGrid(point: Vector, { origin, normal }: Plane, grid = 0.1): Vector {
  const above = unitOr(normal, up, 1e-8)
  const aside = unitOr(cross(up, above), unitOr(cross([1, 0, 0], above)), 1e-8)
  const along = unitOr(cross(above, aside))
  const way = minus(point, origin)
  const snapped = (axis: Vector) => times(axis, Math.round(dot(way, axis) / grid) * grid)
  return [snapped(aside), snapped(along), times(above, dot(way, above))].reduce(plus, origin)
}

/** A step on the ground, as seen by somebody who faces that way. */
export function nudgeOnGround(
  position: Vector,
  { normal }: Plane,
  yaw: number,
  side: number,
  forward: number,
): Vector {
  const above = unitOr(normal)
  const flat = (way: Vector) => unitOr(minus(way, times(above, dot(way, above))), way, 1e-8)
  const aside = flat([Math.cos(yaw), 0, -Math.sin(yaw)])
  const ahead = flat([Math.sin(yaw), 0, Math.cos(yaw)])
  return plus(position, plus(times(aside, side), times(ahead, forward)))
}

/** None through points of one line. */
export function planeFromThreePoints(a: Vector, b: Vector, c: Vector): Plane | undefined {
  const normal = cross(minus(b, a), minus(c, a))
  return dot(normal, normal) < 1e-6 ? undefined : { origin: a, normal: unitOr(normal) }
}
