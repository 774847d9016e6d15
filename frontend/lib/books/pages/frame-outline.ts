import type { PageLayer, Point, ShapeSettings } from '@/frontend/lib/records/page'
import { speechBubblePath } from '../bubbles/speech-bubble'
import { type PathCommand, polygon } from './paths'

/** The four corners of a frame, clockwise from the upper left, in fractions of its box. */
export function resolveCornerPoints({ cornerPoints, shape, trapezoidInset = 0.16 }: ShapeSettings): Point[] {
  if (cornerPoints) {
    const { topLeft, topRight, bottomRight, bottomLeft } = cornerPoints
    return [topLeft, topRight, bottomRight, bottomLeft]
  }
  const inset = shape === 'trapezoid' ? trapezoidInset : 0
  return [
    { x: inset, y: 0 },
    { x: 1 - inset, y: 0 },
    { x: 1, y: 1 },
    { x: 0, y: 1 },
  ]
}

/** A layer that can show a picture. */
export type Frame = Extract<PageLayer, { type: 'placeholder' | 'image' | 'shape' }>

export const isFrame = (layer: PageLayer): layer is Frame =>
  layer.type === 'placeholder' || layer.type === 'image' || layer.type === 'shape'

/** Whether somebody has moved a corner of the frame, or its shape does. */
export const isSlanted = ({ settings }: Frame): boolean =>
  settings.cornerPoints !== undefined || settings.shape === 'trapezoid'

/**
 * The outline of a panel, picture or shape in a box of 100 × 100. Its border lies inside of it: `inset` is how far, in
 * pixels of the page.
 */
export function frameOutline(frame: Frame, inset = 0): PathCommand[] {
  const { width, height, settings } = frame
  if (isSlanted(frame)) {
    return polygon(resolveCornerPoints(settings).map(({ x, y }) => ({ x: x * 100, y: y * 100 })))
  }
  if (frame.type === 'shape' && settings.shape === 'speechBubble') return speechBubblePath(settings)
  const isRound = frame.type === 'shape' && settings.shape === 'circle'
  const { cornerRadius = 0 } = settings
  const radius = (side: number) =>
    Math.max(0, isRound ? Math.min(width, height) / 2 - inset : cornerRadius * side - inset)
  return roundedBox(
    (100 * inset) / width,
    (100 * inset) / height,
    (100 * radius(width)) / width,
    (100 * radius(height)) / height,
  )
}

function roundedBox(left: number, top: number, across: number, down: number): PathCommand[] {
  const [right, bottom] = [100 - left, 100 - top]
  if (across === 0 || down === 0) {
    return [['M', left, top], ['L', right, top], ['L', right, bottom], ['L', left, bottom], ['Z']]
  }
  // A quarter of an ellipse begins and ends with this part of its radius to go.
  const [x, y] = [across * 0.447_715, down * 0.447_715]
  return [
    ['M', left + across, top],
    ['L', right - across, top],
    ['C', right - x, top, right, top + y, right, top + down],
    ['L', right, bottom - down],
    ['C', right, bottom - y, right - x, bottom, right - across, bottom],
    ['L', left + across, bottom],
    ['C', left + x, bottom, left, bottom - y, left, bottom - down],
    ['L', left, top + down],
    ['C', left, top + y, left + x, top, left + across, top],
    ['Z'],
  ]
}
