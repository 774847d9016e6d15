/*
 * Offers four ways to change the floor: three picked points, samples across the view, levelling
 * and raising. Each works out a new plane from the current one and puts it into the staging as an
 * edit. Picked points are not held here but in the task that comes in, and begin hands back the
 * longer list after a pick.
 */
import type { SplatView } from '@/frontend/components/media/viewers-3d/splat-view'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { GroundPlane } from '@/frontend/lib/sets/stages/ground-plane'
import { changeFloor } from '@/frontend/lib/sets/stages/staging'
import {
  calibratedFloor,
  detectedFloor,
  flattenedFloor,
  floorSamples,
  raisedFloor,
} from '@/frontend/lib/sets/stages/work-floor'
import type { Vector } from '@/frontend/lib/space/vector'
import { rayThrough } from '@/frontend/lib/space/view-ray'
import type { StageTask } from './playground-props'
import type { EditedStaging } from './use-staging'

interface WorkFloorOptions {
  view: SplatView | null
  staging: EditedStaging
  task?: StageTask
  begin: (points: Vector[]) => void
  end: () => void
}

export type WorkFloorTools = ReturnType<typeof useWorkFloor>

/** The ways to lay the floor on which models stand. */
export function useWorkFloor({ view, staging, task, begin, end }: WorkFloorOptions) {
  const copy = useStudioCopy()
  const change = (floor: GroundPlane) => staging.edit((stage) => changeFloor(stage, floor))
  // Undefined unless the floor is being calibrated, which makes pick do nothing at other times.
  const points = task?.kind === 'calibrate' ? task.points : undefined

  const measure = (a: Vector, b: Vector, c: Vector) => {
    // Comes before the check, so three unusable points end the task as well, and calibrating
    // starts again from none.
    end()
    const floor = calibratedFloor(staging.read().groundPlane, [a, b, c])
    if (!floor) {
      toast.error(copy('Pick three separated floor points.'))
      return
    }
    change(floor)
    toast.success(copy('Ground calibrated'))
  }
  return {
    /** Those that were picked so far, while the floor is calibrated. */
    points,
    calibrate: () => begin([]),
    pick: (clientX: number, clientY: number) => {
      if (!view || !points) return
      const point = view.pick(rayThrough(view.readView(), view.pixelOf({ clientX, clientY })))
      if (!point) {
        toast.error(copy('Could not detect a floor point. Try again.'))
        return
      }
      // Lists of none and one grow to one and two. With two held, this point is the third and is
      // measured at once rather than stored.
      const [a, b] = points
      if (a && b) measure(a, b, point)
      else begin([...points, point])
    },
    detect: () => {
      if (!view) return
      const seen = view.readView()
      const found = floorSamples.flatMap(({ x, y }) => {
        // Samples are fractions of the view: an x of 0.5 in a view 800 wide looks through pixel
        // 400. Misses drop out, so fewer points than samples can be found.
        const point = view.pick(rayThrough(seen, { x: x * seen.width, y: y * seen.height }))
        return point ? [point] : []
      })
      const floor = detectedFloor(staging.read().groundPlane, found)
      if (!floor) {
        toast.error(copy('Not enough splat floor hits. Use 3-point calibration.'))
        return
      }
      change(floor)
      toast.success(copy('Ground detected from splat samples'))
    },
    flatten: () => {
      change(flattenedFloor(staging.read().groundPlane))
      toast.success(copy('Work floor leveled'))
    },
    raise: (step: number) => change(raisedFloor(staging.read().groundPlane, step)),
  }
}
