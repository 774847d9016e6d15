import { minus, plus, times, type Vector } from '@/frontend/lib/space/vector'
import { type Pixel, pixelShowing, type Ray, rayThrough, type View } from '@/frontend/lib/space/view-ray'
import { type Plane, projectOntoPlane, snapToPlaneGrid, unitOr } from './plane'
import { modelHeight } from './stage-placement'
import { pickFloorPoint } from './work-floor'

/** Gives the nearest point of a set that a ray meets. */
export type PickSplat = (ray: Ray) => Vector | undefined

/** Finds what shows at a point of a view, which stays the same however people look around meanwhile. */
export interface StagePicker {
  view: View
  splat: (pixel: Pixel) => Vector | undefined
  floor: (pixel: Pixel) => Vector | undefined
}

export const createStagePicker = (view: View, floor: Plane, pickSplat: PickSplat): StagePicker => ({
  view,
  splat: (pixel) => pickSplat(rayThrough(view, pixel)),
  floor: (pixel) => pickFloorPoint(view, pixel, floor),
})

interface Placing {
  target: 'ground' | 'surface'
  floor: Plane
  /** Keeps to the floor's grid. */
  snaps: boolean
}

/** Where a model is put that somebody holds over the stage: on the floor, or on whatever of the set is there. */
export function pickStagePoint(
  picker: StagePicker,
  pixel: Pixel,
  { target, floor, snaps }: Placing,
): Vector | undefined {
  const point = target === 'surface' ? picker.splat(pixel) : pickStandingPlace(picker, pixel, floor)
  return point && snaps ? snapToPlaneGrid(point, floor) : point
}

/** How much room a model needs in front of a wall. */
const depth = 0.3

/** The floor goes on behind the walls of a set. Whoever would vanish there stands in front of the wall. */
function pickStandingPlace(picker: StagePicker, pixel: Pixel, floor: Plane): Vector | undefined {
  const { position } = picker.view
  const place = picker.floor(pixel)
  const wall = picker.splat(pixel)
  if (!place || !wall) return place
  const head = plus(place, times(unitOr(floor.normal), modelHeight))
  const headPixel = pixelShowing(picker.view, head)
  const beforeHead = headPixel && picker.splat(headPixel)
  const distance = (point: Vector) => Math.hypot(...minus(point, position))
  const isHidden = (point: Vector, by: Vector) => distance(by) < distance(point) - depth
  if (!isHidden(place, wall) || !beforeHead || !isHidden(head, beforeHead)) return place
  const foot = projectOntoPlane(wall, floor)
  return plus(foot, times(unitOr(minus(projectOntoPlane(position, floor), foot)), depth))
}
