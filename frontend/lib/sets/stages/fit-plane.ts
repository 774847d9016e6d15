import { up } from '@/frontend/lib/space/rotation'
import { dot, plus, times, type Vector } from '@/frontend/lib/space/vector'
import { clamp } from '@/frontend/lib/values/clamp'
import { heightOver, type Plane, planeFromThreePoints, projectOntoPlane } from './plane'

interface FitOptions {
  /**
   * How far a point may lie from a plane and still count as part of it: a share of how far all points reach, within
   * limits. Large sets are measured less exactly.
   */
  nearness: { share: number; least: number; most: number }
  /** The cosine of the steepest slope that is looked at. */
  minUpDot: number
  /** Of planes that fit alike, the lowest is the floor. */
  preferLowest?: boolean
}

export const floorFits = {
  /** For three points that somebody has picked. */
  picked: { nearness: { share: 0, least: 0.08, most: 0.08 }, minUpDot: 0.35 },
  /** For points from all over a set. */
  found: { nearness: { share: 0.015, least: 0.035, most: 0.16 }, minUpDot: 0.55 },
  /** For what is right below a model. */
  underFoot: { nearness: { share: 0.012, least: 0.03, most: 0.12 }, minUpDot: 0.65 },
}

/** A floor that slopes by more than some ten degrees is taken for a level one. */
export const levelUpDot = 0.985

/** The floor on which most of the points lie. It tries every three of them, so their number has to be limited. */
export function fitPlaneToPoints(points: readonly Vector[], options: FitOptions): Plane | undefined {
  const known = points.filter((point) => point.every(Number.isFinite))
  if (known.length < 3) return undefined
  const { share, least, most } = options.nearness
  const nearness = clamp(reachOf(known) * share, least, most)
  let best: Fit | undefined
  for (const [i, a] of known.entries()) {
    for (const [j, b] of known.entries()) {
      if (j <= i) continue
      for (let k = j + 1; k < known.length; k++) {
        const plane = planeFromThreePoints(a, b, known[k] ?? b)
        if (!plane || Math.abs(plane.normal[1]) < options.minUpDot) continue
        const fit = measureFit(plane, known, nearness)
        if (fit.inliers >= 3 && (!best || isBetter(fit, best, options))) best = fit
      }
    }
  }
  if (!best) return horizontalMedianPlane(known)
  const { plane } = best
  const inliers = known.filter((point) => Math.abs(heightOver(point, plane)) <= nearness)
  if (best.upDot < levelUpDot) return horizontalMedianPlane(inliers)
  const middle = times(inliers.reduce(plus), 1 / inliers.length)
  return { origin: projectOntoPlane(middle, plane), normal: plane.normal }
}

interface Fit {
  plane: Plane
  upDot: number
  inliers: number
  residual: number
  height: number
}

function measureFit({ origin, normal }: Plane, points: readonly Vector[], nearness: number): Fit {
  const facingUp = normal[1] < 0 ? times(normal, -1) : normal
  const offset = dot(facingUp, origin)
  let inliers = 0
  let distances = 0
  for (const point of points) {
    const distance = Math.abs(dot(facingUp, point) - offset)
    if (distance > nearness) continue
    inliers++
    distances += distance
  }
  return {
    plane: { origin, normal: facingUp },
    upDot: facingUp[1],
    inliers,
    residual: distances / inliers,
    height: origin[1],
  }
}

const alike = 0.0001

function isBetter(fit: Fit, best: Fit, { preferLowest }: FitOptions): boolean {
  if (fit.inliers !== best.inliers) return fit.inliers > best.inliers
  if (fit.residual < best.residual) return true
  if (fit.residual - best.residual > alike) return false
  if (fit.upDot > best.upDot) return true
  return Boolean(preferLowest) && best.upDot - fit.upDot <= alike && fit.height < best.height
}

/** Level, through the middle of the points. */
function horizontalMedianPlane(points: readonly Vector[]): Plane {
  const middle = (axis: 0 | 1 | 2) => median(points.map((point) => point[axis]))
  return { origin: [middle(0), middle(1), middle(2)], normal: up }
}

function median(numbers: readonly number[]): number {
  const sorted = [...numbers].sort((a, b) => a - b)
  const half = sorted.length / 2
  const [low = 0, high = low] = [sorted[Math.ceil(half) - 1], sorted[Math.floor(half)]]
  return (low + high) / 2
}

/** The diagonal of the box around all points. */
function reachOf(points: readonly Vector[]): number {
  const sides = ([0, 1, 2] as const).map((axis) => {
    const places = points.map((point) => point[axis])
    return Math.max(...places) - Math.min(...places)
  })
  return Math.hypot(...sides)
}
