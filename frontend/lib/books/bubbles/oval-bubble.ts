/*
 * Draws the round bubble as cubic curves, with the tail as two quadratic curves set into its lower
 * side. Positions in the settings are fractions of the box and become hundredths here. The tail's
 * base is turned into two angles on the ellipse, and the outline runs clockwise from the top to
 * the right one, out to the tip, back to the left one and up again.
 */
import type { BubbleSettings, Point } from '@/frontend/lib/records/page'
import { clamp } from '@/frontend/lib/values/clamp'
import { finiteOr, finiteWithin } from '@/frontend/lib/values/document-values'
import type { PathCommand } from '../pages/paths'

/** The outline of a round bubble in a box of 100 × 100, with the tail that it points with. */
export function ovalBubblePath(settings: BubbleSettings): PathCommand[] {
  const { tailStyle } = settings
  // An unset tailStyle also ends here. This body reaches down to 83, the one with a tail to 81.
  if (tailStyle !== 'pointed' && tailStyle !== 'curved') {
    return [
      ['M', 50, 5],
      ['C', 76, 5, 96, 21, 96, 44],
      ['C', 96, 67, 76, 83, 50, 83],
      ['C', 24, 83, 4, 67, 4, 44],
      ['C', 4, 21, 24, 5, 50, 5],
      ['Z'],
    ]
  }

  const base = clamp(finiteOr(settings.tailX, 0.72) * 100, 12, 88)
  const halfBase = finiteWithin(settings.tailWidth, 0.08, 0.02, 0.2) * 100
  // The arc cosine gives angles from 0 to π, which is the lower half as y grows downwards. By
  // default the base runs from x = 64 to 80.
  const [rightAngle, leftAngle] = [angleAt(base + halfBase), angleAt(base - halfBase)]
  const [right, left] = [onBody(rightAngle), onBody(leftAngle)]
  const tip = { x: outside(settings.tailTipX, base / 100), y: outside(settings.tailTipY, 1) }

  const middle = { x: (right.x + left.x + 2 * tip.x) / 4, y: (right.y + left.y + 2 * tip.y) / 4 }
  const { tailMidX, tailMidY, tailCurve } = settings
  const bend = { x: 0, y: 0 }
  // A chosen middle counts only with both coordinates; otherwise a curved tail bends sideways, by
  // 12 unless told.
  if (typeof tailMidX === 'number' && typeof tailMidY === 'number') {
    bend.x = outside(tailMidX, 0) - middle.x
    bend.y = outside(tailMidY, 0) - middle.y
  } else if (tailStyle === 'curved') {
    bend.x = finiteWithin(tailCurve, 0.12, -0.3, 0.3) * 100
  }
  const curve = (from: Point, to: Point): PathCommand => [
    'Q',
    (from.x + to.x) / 2 + bend.x,
    (from.y + to.y) / 2 + bend.y,
    to.x,
    to.y,
  ]
  return [
    ['M', 50, 5],
    ...bodyArc(-Math.PI / 2, rightAngle),
    curve(right, tip),
    curve(tip, left),
    ...bodyArc(leftAngle, 1.5 * Math.PI),
    ['Z'],
  ]
}

/** Where a base point of the tail lies on the body. */
const angleAt = (x: number) => Math.acos((clamp(x, 10, 90) - 50) / 46)

/** The tip may lie outside of the box. */
const outside = (value: unknown, otherwise: number) => finiteWithin(value, otherwise, -0.5, 1.5) * 100

const onBody = (angle: number): Point => ({ x: 50 + 46 * Math.cos(angle), y: 43 + 38 * Math.sin(angle) })

/**
 * Splits the arc into pieces of at most 45°, since one cubic curve follows a short arc closely.
 * The end must lie after the start, or there would be no pieces to divide by.
 */
function bodyArc(start: number, end: number): PathCommand[] {
  const parts = Math.ceil((end - start) / (Math.PI / 4))
  const step = (end - start) / parts
  const reach = (4 / 3) * Math.tan(step / 4)
  return Array.from({ length: parts }, (_, part) => {
    const [from, to] = [start + part * step, start + (part + 1) * step]
    const [a, b] = [onBody(from), onBody(to)]
    return [
      'C',
      a.x - reach * 46 * Math.sin(from),
      a.y + reach * 38 * Math.cos(from),
      b.x + reach * 46 * Math.sin(to),
      b.y - reach * 38 * Math.cos(to),
      b.x,
      b.y,
    ]
  })
}
