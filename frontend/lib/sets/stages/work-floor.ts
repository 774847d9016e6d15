import { up } from '@/frontend/lib/space/rotation'
import { dot, plus, times, type Vector } from '@/frontend/lib/space/vector'
import { type Pixel, rayThrough, type View } from '@/frontend/lib/space/view-ray'
import { fitPlaneToPoints, floorFits, levelUpDot } from './fit-plane'
import type { GroundPlane } from './ground-plane'
import {
  heightOver,
  intersectRayWithPlane,
  type Plane,
  planeFromThreePoints,
  projectOntoPlane,
  unitOr,
} from './plane'
import type { StagePlacement } from './stage-placement'

/** The point of the floor that shows there. */
export function pickFloorPoint(view: View, pixel: Pixel, floor: Plane): Vector | undefined {
  const isSeen = view.width > 0 && view.height > 0
  return isSeen ? intersectRayWithPlane(rayThrough(view, pixel), floor) : undefined
}

/** A floor faces up. One that slopes too much for anybody to stand on is made level. */
export function levelGroundPlane(floor: GroundPlane): GroundPlane {
  const unit = unitOr(floor.normal)
  const normal = unit[1] < 0 ? times(unit, -1) : unit
  return { ...floor, normal: dot(normal, up) < levelUpDot ? up : normal }
}

const newFloorId = () => `ground-${crypto.randomUUID()}`

const calibrated = (floor: GroundPlane, { origin, normal }: Plane): GroundPlane => ({
  ...floor,
  origin,
  normal,
  source: 'calibrated',
  heightOffset: 0,
})

/** The floor through three points that somebody has picked. None when they lie on one line. */
export function calibratedFloor(
  floor: GroundPlane,
  [a, b, c]: readonly [Vector, Vector, Vector],
): GroundPlane | undefined {
  const plane = planeFromThreePoints(a, b, c)
  const fit = plane && fitPlaneToPoints([a, b, c], floorFits.picked)
  return fit && calibrated(floor, fit)
}

/** Where to look for the floor, in shares of a view: all over its lower half. */
export const floorSamples: readonly Pixel[] = [0.52, 0.58, 0.64, 0.7, 0.76, 0.82, 0.88].flatMap((y) =>
  [0.16, 0.26, 0.36, 0.46, 0.56, 0.66, 0.76, 0.86].map((x) => ({ x, y })),
)

/** The floor under points of a set. None when there are too few of them. */
export function detectedFloor(
  floor: GroundPlane,
  points: readonly Vector[],
  { preferLowest = false } = {},
): GroundPlane | undefined {
  const fit = fitPlaneToPoints(points, { ...floorFits.found, preferLowest })
  return fit && { ...calibrated(floor, fit), id: newFloorId() }
}

export const flattenedFloor = (floor: GroundPlane): GroundPlane => ({
  ...floor,
  normal: up,
  source: 'auto',
  heightOffset: 0,
})

export const raisedFloor = (floor: GroundPlane, step: number): GroundPlane => ({
  ...floor,
  origin: plus(floor.origin, times(unitOr(floor.normal), step)),
  heightOffset: floor.heightOffset + step,
})

/** Whatever stands on the old floor stands on the new one. Models elsewhere, as on a table, stay where they are. */
export function reseatOnGroundPlane(placement: StagePlacement, from: Plane, to: Plane): StagePlacement {
  const { position, footOffset } = placement
  if (Math.abs(heightOver(position, from) - footOffset) > 0.001) return placement
  const foot = plus(position, times(unitOr(from.normal), -footOffset))
  const above = times(unitOr(to.normal), footOffset)
  return { ...placement, position: plus(projectOntoPlane(foot, to), above) }
}
