/** How a picture is shown in a viewer: enlarged about its middle, then moved by so many pixels of the screen. */
export interface PictureView {
  zoom: number
  x: number
  y: number
}

export interface ScreenPoint {
  x: number
  y: number
}

export const wholePicture: PictureView = { zoom: 1, x: 0, y: 0 }
export const smallestZoom = 0.25
export const largestZoom = 6
export const zoomStep = 0.25

const zoomPerWheelUnit = 0.0015
const smallestWheelTurn = 8

const clampZoom = (zoom: number) => Math.min(largestZoom, Math.max(smallestZoom, zoom))

/** A picture no larger than the whole stands in the middle. */
export function withZoom(view: PictureView, zoom: number): PictureView {
  const clamped = clampZoom(zoom)
  return clamped <= 1 ? { zoom: clamped, x: 0, y: 0 } : { ...view, zoom: clamped }
}

type WheelTurn = Pick<WheelEvent, 'deltaY' | 'ctrlKey' | 'metaKey'>

/** Trackpads turn the wheel a little while a finger only rests on them. */
export function isMeantTurn({ deltaY, ctrlKey, metaKey }: WheelTurn): boolean {
  return ctrlKey || metaKey || Math.abs(deltaY) >= smallestWheelTurn
}

export function turnedWheel(view: PictureView, { deltaY }: WheelTurn): PictureView {
  return withZoom(view, view.zoom - deltaY * zoomPerWheelUnit)
}

export function distanceBetween(one: ScreenPoint, other: ScreenPoint): number {
  return Math.hypot(one.x - other.x, one.y - other.y)
}

/** The view after two fingers that held it at `start` have moved apart or together by `factor`. */
export function pinchedView(start: PictureView, factor: number): PictureView {
  const zoom = clampZoom(start.zoom * factor)
  const growth = zoom / start.zoom
  return withZoom({ zoom, x: start.x * growth, y: start.y * growth }, zoom)
}
