import { bubbleShowsTail } from '@/frontend/lib/books/bubbles/bubble-shapes'
import type { BubbleSettings, Point } from '@/frontend/lib/records/page'
import { clamp } from '@/frontend/lib/values/clamp'

/** The parts of a tail that can be dragged, in a box of 100 × 100 around the bubble. */
export interface TailHandle extends Point {
  part: 'base' | 'bend' | 'tip'
}

export function tailHandles(bubble: BubbleSettings): TailHandle[] {
  if (!bubbleShowsTail(bubble)) return []
  const { tailX = 0.72, tailStyle, tailMidX, tailMidY, tailCurve = 0.12 } = bubble
  if (bubble.shape === 'thoughtBubble') {
    const { tailTipX = 0.79, tailTipY = 0.96 } = bubble
    return [{ part: 'tip', x: 100 * tailTipX, y: 100 * tailTipY }]
  }
  const { tailTipX = tailX, tailTipY = 1 } = bubble
  const bend: TailHandle = {
    part: 'bend',
    x: 100 * (tailMidX ?? (tailX + tailTipX) / 2 + tailCurve),
    y: 100 * (tailMidY ?? (0.82 + tailTipY) / 2),
  }
  return [
    { part: 'base', x: 100 * tailX, y: 81 },
    ...(tailStyle === 'curved' ? [bend] : []),
    { part: 'tip', x: 100 * tailTipX, y: 100 * tailTipY },
  ]
}

/** What a part of the tail changes when it is dragged to a point of the box. */
export function movedTail(part: TailHandle['part'], point: Point): BubbleSettings {
  const x = clamp(point.x / 100, -0.5, 1.5)
  const y = clamp(point.y / 100, -0.5, 1.5)
  if (part === 'base') return { tailX: clamp(x, 0.1, 0.9) }
  return part === 'bend' ? { tailMidX: x, tailMidY: y } : { tailTipX: x, tailTipY: y }
}

export const movedPoint = (points: readonly Point[], index: number, { x, y }: Point): Point[] =>
  points.with(index, { x: clamp(x, -20, 120), y: clamp(y, -20, 120) })
