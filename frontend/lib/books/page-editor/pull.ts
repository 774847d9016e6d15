import type { Point } from '@/frontend/lib/records/page'
import { turned } from '../pages/turned-boxes'

/** The way of the pointer since the press, in pixels of the page. */
export interface Pull {
  from: Point
  to: Point
  isSnapping: boolean
  /** Turns by whole steps. */
  isStepped: boolean
}

/** How far the pointer has come, along the sides of something that is turned. */
export const wayOf = ({ from, to }: Pull, rotation = 0): Point =>
  turned({ x: to.x - from.x, y: to.y - from.y }, -rotation)
