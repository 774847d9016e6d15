import {
  beginFloorDrag,
  type DragStart,
  type FloorDrag,
  floorDragWay,
} from '@/frontend/lib/sets/stages/floor-drag'
import { snapToPlaneGrid } from '@/frontend/lib/sets/stages/plane'
import type { StagePlacement } from '@/frontend/lib/sets/stages/stage-placement'
import { wholeTurn } from '@/frontend/lib/sets/stages/staging'
import { plus, type Vector } from '@/frontend/lib/space/vector'
import type { Pixel, Ray } from '@/frontend/lib/space/view-ray'
import type { ShownStage } from './shown-stage'

/** Pixels. Whoever clicks may tremble a little. */
const shortestDrag = 3
const radiansPerPixel = 0.01

/** A model in somebody's hand, moved or turned until it is let go. */
export class HeldModel {
  position: Vector
  yaw: number
  /** A press alone moves nothing. */
  hasMoved = false
  private readonly drag: FloorDrag

  constructor(
    readonly placement: StagePlacement,
    private readonly startYaw: number,
    start: DragStart,
    private readonly stage: ShownStage,
  ) {
    this.position = placement.position
    this.yaw = startYaw
    this.drag = beginFloorDrag(start, stage.groundPlane)
  }

  /** Goes with the pointer, which has come that far. */
  follow(way: Pixel, ray: Ray, isFree: boolean) {
    this.hasMoved ||= Math.hypot(way.x, way.y) >= shortestDrag
    if (!this.hasMoved) return
    const { transformMode, groundPlane, snapToGrid = true } = this.stage
    if (transformMode === 'rotate') {
      this.yaw = wholeTurn(this.startYaw + way.x * radiansPerPixel)
      return
    }
    const carried = floorDragWay(this.drag, way, ray)
    if (!carried) return
    const position = plus(this.placement.position, carried)
    this.position = isFree || !snapToGrid ? position : snapToPlaneGrid(position, groundPlane)
  }
}
