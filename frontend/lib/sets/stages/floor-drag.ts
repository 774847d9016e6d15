import { cross, dot, minus, plus, times, type Vector } from '@/frontend/lib/space/vector'
import type { Ray } from '@/frontend/lib/space/view-ray'
import { intersectRayWithPlane, type Plane, unitOr } from './plane'

/** A hand that moves something over the floor. */
export interface FloorDrag {
  /** Level with the floor, through the point that was taken hold of. */
  plane: Plane
  /** How steeply it was looked at, from −1 to 1. */
  slope: number
  /** The ways on the plane that lead right and away from the camera, as long as a pixel there. */
  right: Vector
  away: Vector
}

export interface DragStart {
  point: Vector
  ray: Ray
  /** The camera's own right. */
  right: Vector
  /** The size of a pixel at the point. */
  pixel: number
}

export function beginFloorDrag({ point, ray, right, pixel }: DragStart, floor: Plane): FloorDrag {
  const normal = unitOr(floor.normal)
  const flat = unitOr(minus(right, times(normal, dot(right, normal))), [1, 0, 0])
  return {
    plane: { origin: point, normal },
    slope: dot(normal, unitOr(ray.direction)),
    right: times(flat, pixel),
    away: times(cross(normal, flat), pixel),
  }
}

/** Seen almost from the side, a pixel of the floor is metres deep: there, the hand moves things as if seen from above. */
const flattestView = 0.12
const flattestRay = 0.04

/** How far something was carried. None where the pointer has left the floor, as above the horizon. */
export function floorDragWay(
  { plane, slope, right, away }: FloorDrag,
  { x, y }: { x: number; y: number },
  ray: Ray,
): Vector | undefined {
  if (Math.abs(slope) < flattestView) return plus(times(right, x), times(away, -y))
  const approach = dot(plane.normal, unitOr(ray.direction)) * Math.sign(slope)
  const point = approach < flattestRay ? undefined : intersectRayWithPlane(ray, plane)
  return point && minus(point, plane.origin)
}
