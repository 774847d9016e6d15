import type { Vector } from '../space/vector'
import { type Pixel, type Ray, rayThrough, type View } from '../space/view-ray'
import { type Plane, snapToPlaneGrid } from './plane'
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

/** Where a model is put that somebody holds over the stage: on the floor, or on whatever of the set is there. */
export function pickStagePoint(
  picker: StagePicker,
  pixel: Pixel,
  target: 'ground' | 'surface',
  /** The floor whose grid it keeps to. */
  grid?: Plane,
): Vector | undefined {
  const point = target === 'surface' ? picker.splat(pixel) : picker.floor(pixel)
  return point && grid ? snapToPlaneGrid(point, grid) : point
}
