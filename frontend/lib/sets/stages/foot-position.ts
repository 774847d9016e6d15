import type { Vector } from '@/frontend/lib/space/vector'
import type { Pixel } from '@/frontend/lib/space/view-ray'
import { fitPlaneToPoints, floorFits } from './fit-plane'
import { heightOver, type Plane, projectOntoPlane, snapToPlaneGrid } from './plane'
import type { StagePicker } from './stage-picker'

/** Where to look around a foot, in pixels. More of it lies above, further into the picture. */
const around = [
  [0, 0],
  [-8, 0],
  [8, 0],
  [0, -8],
  [0, 8],
  [-8, -8],
  [8, -8],
  [-8, 8],
  [8, 8],
  [0, -10],
  [0, -20],
  [0, -32],
  [-8, -14],
  [8, -14],
] as const

/** A set has holes, through which something far below is seen. */
const deepest = 0.22

/** A point that lies no further from a surface belongs to it. */
const even = 0.1

/** Where a model stands whose feet are to show at that point: on whatever of the set is there, or on the floor. */
export function resolveFootPosition(pixel: Pixel, picker: StagePicker, floor: Plane): Vector | undefined {
  const ground = picker.floor(pixel)
  const aboveGround = (point: Vector | undefined) =>
    ground && (!point || point[1] < ground[1] - deepest) ? ground : point

  const hits = around.map(([x, y]) => picker.splat({ x: pixel.x + x, y: pixel.y + y }))
  const centre = aboveGround(hits[0])
  const near = differentPoints(hits)
  const found = centre ? [centre, ...near] : near
  const high = found.filter(([, height]) => height >= floor.origin[1] - deepest)
  const candidates = (high.length > 0 ? high : found).toSorted((a, b) => b[1] - a[1])
  const top = aboveGround(candidates[0])

  const surface = candidates.length >= 3 ? candidates.slice(0, 9) : near
  const local = fitPlaneToPoints(surface, floorFits.underFoot)
  if (!local || !top) return top
  // What is higher may lie far behind the point, such as a wall.
  const foot = centre && Math.abs(heightOver(centre, local)) < even ? centre : top
  return snapToPlaneGrid(projectOntoPlane(foot, local), local)
}

function differentPoints(hits: readonly (Vector | undefined)[]): Vector[] {
  const points = new Map<string, Vector>()
  for (const hit of hits) {
    const place = hit?.map((value) => value.toFixed(4)).join()
    if (hit && place && !points.has(place)) points.set(place, hit)
  }
  return [...points.values()]
}
