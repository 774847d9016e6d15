/*
 * Checks the sizes and cameras that a request sends, and refuses those that no picture can be
 * taken with. A list of cameras is accepted as a whole or not at all: one bad camera refuses it.
 */
import { type AtlasCamera, readAtlasCamera } from '@/frontend/lib/sets/building/atlas-camera'
import type { PictureSize } from '../artists/picture-size'
import { Refusal } from '../records/refusal'

const [smallestSide, largestSide] = [64, 2048]

const isDrawable = (side: unknown): side is number =>
  Number.isInteger(side) && Number(side) >= smallestSide && Number(side) <= largestSide

/** The size of a view, as width and height. */
export function sentGrid(value: unknown): PictureSize {
  const [width, height]: unknown[] = Array.isArray(value) ? value : []
  if (isDrawable(width) && isDrawable(height)) return { width, height }
  throw new Refusal(422, 'Views are between 64 and 2048 pixels wide and high.')
}

/** A camera that pictures can be taken with: a whole lens that looks through their middle. */
function sentCamera(value: unknown): AtlasCamera {
  const camera = readAtlasCamera(value)
  if (!camera) throw new Refusal(422, 'A camera lacks its place or its lens.')
  const { fx, fy, cx, cy, width, height } = camera.intrinsics
  // Called for its refusal alone; the lens must have a size that can be drawn.
  sentGrid([width, height])
  // The middle may be off by one percent of the side: for a width of 192, cx may lie 1.92 from 96.
  const isCentred = Math.abs(cx - width / 2) <= width / 100 && Math.abs(cy - height / 2) <= height / 100
  if (isCentred && Math.abs(fx - fy) <= fy / 100) return camera
  throw new Refusal(422, 'Only cameras with an even lens that looks through its middle can take pictures.')
}

/**
 * Anything but a list counts as empty and is refused, so callers get at least one camera.
 */
export function sentCameras(value: unknown, most: number): AtlasCamera[] {
  const cameras: unknown[] = Array.isArray(value) ? value : []
  if (cameras.length === 0 || cameras.length > most) throw new Refusal(422, `Choose 1 to ${most} cameras.`)
  return cameras.map(sentCamera)
}
