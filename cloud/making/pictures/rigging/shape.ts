import type { Vector } from '@/frontend/lib/space/vector'

/**
 * A model as it is measured for a skeleton: one unit high, its longer side from left to right around the middle. What
 * faces along the other axis is turned.
 */
export interface Shape {
  /** Of its longer side. */
  length: number
  depth: number
  /** From where to where what lies between two heights reaches along the longer side. */
  reach: (from: number, to: number) => { from: number; to: number }
  /** How far what lies above a height reaches to one side. */
  sideReach: (from: number, side: number, to?: number) => number
  /** How high the outer fifth of a side is. */
  highest: (side: number) => number
  /** The middle of what lies between two heights: near the middle, or beyond a distance from it on one side. */
  middle: (part: { from: number; to: number; near?: number; beyond?: number; side?: number }) => Vector
  inWorld: (place: Vector) => Vector
}

/** So many points tell the shape of any model. */
const enough = 50_000

export function shapeOf(points: Float32Array): Shape {
  const low = [Infinity, Infinity, Infinity]
  const high = [-Infinity, -Infinity, -Infinity]
  points.forEach((value, index) => {
    const axis = index % 3
    if (value < low[axis]!) low[axis] = value
    if (value > high[axis]!) high[axis] = value
  })
  const size = (axis: number) => high[axis]! - low[axis]!
  const height = size(1) || 1
  const isTurned = size(2) > size(0)
  const centre = [0, 2].map((axis) => (low[axis]! + high[axis]!) / 2) as [number, number]

  const places: Vector[] = []
  const step = 3 * Math.ceil(points.length / 3 / enough)
  for (let at = 0; at < points.length; at += step) {
    const x = (points[at]! - centre[0]) / height
    const y = (points[at + 1]! - low[1]!) / height
    const z = (points[at + 2]! - centre[1]) / height
    places.push(isTurned ? [-z, y, x] : [x, y, z])
  }
  const length = Math.max(size(0), size(2)) / height
  const depth = Math.min(size(0), size(2)) / height
  const within = (from: number, to: number) => places.filter(([, y]) => y >= from && y <= to)

  return {
    length,
    depth,
    reach(from, to) {
      const along = within(from, to)
        .map(([x]) => x)
        .toSorted((a, b) => a - b)
      // A single point that stands out tells nothing.
      const at = (share: number) => along[Math.round(share * (along.length - 1))] ?? 0
      return { from: at(0.02), to: at(0.98) }
    },
    sideReach: (from, side, to = 1) =>
      within(from, to).reduce((most, [x]) => Math.max(most, side * x), 0) || length / 4,
    highest: (side) =>
      places.reduce((most, [x, y]) => (side * x > 0.3 * length ? Math.max(most, y) : most), 0),
    middle({ from, to, near = Infinity, beyond, side = 1 }) {
      const part = within(from, to).filter(([x]) =>
        beyond === undefined ? Math.abs(x) <= near : side * x >= beyond,
      )
      if (part.length === 0) return [side * (beyond ?? 0), (from + to) / 2, 0]
      const sum = part.reduce<Vector>((all, [x, y, z]) => [all[0] + x, all[1] + y, all[2] + z], [0, 0, 0])
      return sum.map((value) => value / part.length) as unknown as Vector
    },
    inWorld([x, y, z]) {
      const [across, along] = isTurned ? [z, -x] : [x, z]
      return [centre[0] + across * height, low[1]! + y * height, centre[1] + along * height]
    },
  }
}
