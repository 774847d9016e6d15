/*
 * Turns the settings of a speech bubble into measures and points, and those into an outline. The
 * geometry works for a box of any size; the path uses it at 100 × 100. Settings are fractions,
 * limited to their ranges before they are multiplied by the size. The lower edge is a row of
 * points, so that the tail can interrupt it anywhere, even within a rounded corner.
 */
import type { BubbleSettings, Point } from '@/frontend/lib/records/page'
import { clamp } from '@/frontend/lib/values/clamp'
import { finiteWithin } from '@/frontend/lib/values/document-values'
import type { PathCommand } from '../pages/paths'

/** The parts of a speech bubble. Its body fills the upper part of the box, and the tail hangs into the rest. */
export interface SpeechBubbleGeometry {
  bodyBottom: number
  radius: number
  tailX: number
  tailY: number
  tailTipX: number
  tailTipY: number
  /** Where the tail leaves the body. */
  tailBase: { left: Point; right: Point }
  tip: Point
  /** The point by which the tail is bent. */
  tailMid: Point
  /**
   * Control points of the tail's two curves: the first runs from the right base to the tip, the
   * second from the tip to the left base.
   */
  edge1Control: Point
  edge2Control: Point
  /** The lower edge of the body on both sides of the tail, from right to left. */
  boundaryBeforeTail: Point[]
  boundaryAfterTail: Point[]
}

export function speechBubbleGeometry(
  settings: BubbleSettings,
  width = 100,
  height = 100,
): SpeechBubbleGeometry {
  const bodyBottom = 0.82 * height
  const side = Math.min(width, bodyBottom)
  // Half the shorter side is the most that two corners can share: a cornerRadius of 1 gives 41
  // here, not 82.
  const radius = Math.min(finiteWithin(settings.cornerRadius, 0.18, 0, 1) * side, side / 2)
  const tailX = finiteWithin(settings.tailX, 0.72, 0.02, 0.98) * width
  const tailY = finiteWithin(settings.tailY, 1, 0.86, 1) * height
  // A tip that isn't set hangs straight below the middle of the base, at (72, 100) by default.
  const tip = {
    x: finiteWithin(settings.tailTipX, tailX / width, -0.5, 1.5) * width,
    y: finiteWithin(settings.tailTipY, tailY / height, -0.5, 1.5) * height,
  }

  // Solves the corner curve of lowerEdge for its height at a given x, so the base sits on the same
  // line as the boundary. At x = 10 with a radius of 14.76, y is about 81.54. Sharp corners divide
  // by 1, as 0 / 0 would give NaN.
  const edgeAt = (x: number): Point => {
    const intoFlat = clamp(Math.min(x, width - x) / (radius || 1), 0, 1)
    return { x, y: bodyBottom - radius * (1 - Math.sqrt(intoFlat)) ** 2 }
  }
  const halfBase = finiteWithin(settings.tailWidth, 0.08, 0.02, 0.2) * width
  const left = edgeAt(clamp(tailX - halfBase, 0, width))
  const right = edgeAt(clamp(tailX + halfBase, 0, width))

  const middle = between({ x: tailX, y: (left.y + right.y) / 2 }, tip)
  const tailMid = bendOf(settings, middle, width, height)
  // Both edges are moved by the same shift, which bends the tail as a whole. With a default curve,
  // the right control goes from (76, 91) to (88, 91).
  const shift = { x: tailMid.x - middle.x, y: tailMid.y - middle.y }
  const bent = ({ x, y }: Point) => ({ x: x + shift.x, y: y + shift.y })

  // The points between the two base points are filtered out below, and so are any at their exact
  // x, which would repeat them.
  const boundary = lowerEdge(width, bodyBottom, radius)
  return {
    bodyBottom,
    radius,
    tailX,
    tailY,
    tailTipX: tip.x,
    tailTipY: tip.y,
    tailBase: { left, right },
    tip,
    tailMid,
    edge1Control: bent(between(right, tip)),
    edge2Control: bent(between(tip, left)),
    boundaryBeforeTail: boundary.filter(({ x }) => x > right.x),
    boundaryAfterTail: boundary.filter(({ x }) => x < left.x),
  }
}

const between = (one: Point, other: Point): Point => ({
  x: (one.x + other.x) / 2,
  y: (one.y + other.y) / 2,
})

/**
 * A middle set by hand wins over the curve, whatever the tailStyle, but needs both coordinates.
 */
function bendOf(settings: BubbleSettings, middle: Point, width: number, height: number): Point {
  const { tailMidX, tailMidY, tailStyle, tailCurve } = settings
  if (typeof tailMidX === 'number' && typeof tailMidY === 'number') {
    return { x: clamp(tailMidX, -0.5, 1.5) * width, y: clamp(tailMidY, -0.5, 1.5) * height }
  }
  if (tailStyle !== 'curved') return middle
  return { x: middle.x + finiteWithin(tailCurve, 0.12, -0.3, 0.3) * width, y: middle.y }
}

/**
 * Runs from 1/16 to 1. Step 0 is missing because the point before each corner already stands
 * there.
 */
const cornerSteps = Array.from({ length: 16 }, (_, index) => (index + 1) / 16)

/** From right to left, with both rounded corners. */
function lowerEdge(width: number, bottom: number, radius: number): Point[] {
  if (radius <= 0) {
    return [
      { x: width, y: bottom },
      { x: 0, y: bottom },
    ]
  }
  // When the radius is half the width, both corners meet in one point, and the flat stretch
  // between them is left out.
  return [
    { x: width, y: bottom - radius },
    ...cornerSteps.map((step) => ({ x: width - radius * step ** 2, y: bottom - radius * (1 - step) ** 2 })),
    ...(radius < width - radius ? [{ x: radius, y: bottom }] : []),
    ...cornerSteps.map((step) => ({ x: radius * (1 - step) ** 2, y: bottom - radius * step ** 2 })),
  ]
}

/** The outline of a speech bubble in a box of 100 × 100. Without a tail, it fills the whole box. */
export function speechBubblePath(settings: BubbleSettings): PathCommand[] {
  const shape = speechBubbleGeometry(settings)
  const { radius, tip, tailBase, edge1Control, edge2Control } = shape
  const top: PathCommand[] = [
    ['M', radius, 0],
    ['L', 100 - radius, 0],
    ['Q', 100, 0, 100, radius],
  ]
  const backToTop: PathCommand[] = [['L', 0, radius], ['Q', 0, 0, radius, 0], ['Z']]
  // An unset tailStyle still draws a tail, a straight one.
  if (settings.tailStyle === 'none') {
    return [
      ...top,
      ['L', 100, 100 - radius],
      ['Q', 100, 100, 100 - radius, 100],
      ['L', radius, 100],
      ['Q', 0, 100, 0, 100 - radius],
      ...backToTop,
    ]
  }
  return [
    ...top,
    ['L', 100, shape.bodyBottom - radius],
    ...shape.boundaryBeforeTail.map(lineTo),
    lineTo(tailBase.right),
    ['Q', edge1Control.x, edge1Control.y, tip.x, tip.y],
    ['Q', edge2Control.x, edge2Control.y, tailBase.left.x, tailBase.left.y],
    ...shape.boundaryAfterTail.map(lineTo),
    ...backToTop,
  ]
}

const lineTo = ({ x, y }: Point): PathCommand => ['L', x, y]
