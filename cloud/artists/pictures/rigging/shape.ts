import type { Vector } from '@/frontend/lib/space/vector'

/** 1 or −1 along the longer side. */
export type Side = 1 | -1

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
  sideReach: (from: number, side: number) => number
  /** How high the outer fifth of a side is. */
  highest: (side: number) => number
  /** The middle of what lies between two heights: near the middle, or beyond a distance from it on one side. */
  middle: (part: { from: number; to: number; near?: number; beyond?: number; side?: number }) => Vector
  /** How far its outline is from the middle at a height. */
  edge: (height: number, side: Side) => number
  /** How high the shoulders are. Whoever has a large head has them lower. */
  shoulders: () => number
  /** Measured from elsewhere along the longer side. */
  around: (middle: number) => Shape
  inWorld: (place: Vector) => Vector
}

/** Of a grown person. */
const usualShoulders = 0.82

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
  // Somebody who holds a thing before them still faces the front.
  const isTurned = size(2) > 1.25 * size(0)
  const centre = [0, 2].map((axis) => (low[axis]! + high[axis]!) / 2) as [number, number]

  const places: Vector[] = []
  const step = 3 * Math.ceil(points.length / 3 / enough)
  for (let at = 0; at < points.length; at += step) {
    const x = (points[at]! - centre[0]) / height
    const y = (points[at + 1]! - low[1]!) / height
    const z = (points[at + 2]! - centre[1]) / height
    places.push(isTurned ? [-z, y, x] : [x, y, z])
  }
  return measured(places, {
    length: size(isTurned ? 2 : 0) / height,
    depth: size(isTurned ? 0 : 2) / height,
    inWorld([x, y, z]) {
      const [across, along] = isTurned ? [z, -x] : [x, z]
      return [centre[0] + across * height, low[1]! + y * height, centre[1] + along * height]
    },
  })
}

function measured(
  places: readonly Vector[],
  { length, depth, inWorld }: Pick<Shape, 'length' | 'depth' | 'inWorld'>,
): Shape {
  const edge = outlineOf(places)
  const within = (from: number, to: number) => places.filter(([, y]) => y >= from && y <= to)
  return {
    length,
    depth,
    inWorld,
    around: (middle) =>
      measured(
        places.map(([x, y, z]) => [x - middle, y, z]),
        { length, depth, inWorld: ([x, y, z]) => inWorld([x + middle, y, z]) },
      ),
    reach(from, to) {
      const along = within(from, to)
        .map(([x]) => x)
        .toSorted((a, b) => a - b)
      // A single point that stands out tells nothing.
      const at = (share: number) => along[Math.round(share * (along.length - 1))] ?? 0
      return { from: at(0.02), to: at(0.98) }
    },
    sideReach: (from, side) =>
      within(from, 1).reduce((most, [x]) => Math.max(most, side * x), 0) || length / 4,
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
    edge,
    shoulders() {
      const widths = [...Array(bands).keys()].map((band) => edge(band / bands, 1) + edge(band / bands, -1))
      let [found, most] = [usualShoulders, 0.03]
      // A portrait ends below them, where it is broadest.
      const lowest = widths[1]! > 0.9 * Math.max(...widths) ? 0.25 : 0.5
      for (let band = Math.ceil(lowest * bands); band < 0.9 * bands; band++) {
        // A brim is wide as well, but what lies below it isn't.
        const below = Math.min(...widths.slice(band - 6, band - 1))
        const growth = below - Math.max(...widths.slice(band + 1, band + 4))
        if (growth > most) [found, most] = [band / bands, growth]
      }
      return found
    },
  }
}

/** Without what is held above the head, as a sword is: the body ends below it. */
export function withoutTip(points: Float32Array): Float32Array {
  const { edge, inWorld } = shapeOf(points)
  let top = bands - 1
  while (top > bands / 2 && edge(top / bands, 1) + edge(top / bands, -1) < 0.07) top--
  const [, highest] = inWorld([0, (top + 1) / bands, 0])
  // The crown of a head is narrow, too.
  return top > bands - 4 ? points : points.filter((_, index) => points[index - (index % 3) + 1]! <= highest)
}

const bands = 50
const bandAt = (height: number) => Math.min(bands - 1, Math.floor(height * bands + 1e-6))

/** Tells how far a figure reaches to one side at a height. */
function outlineOf(places: readonly Vector[]): Shape['edge'] {
  const reach = new Map<number, Record<Side, number>>()
  for (const [x, y] of places) {
    const known = reach.get(bandAt(y)) ?? { 1: -Infinity, [-1]: -Infinity }
    reach.set(bandAt(y), { 1: Math.max(known[1], x), [-1]: Math.max(known[-1], -x) })
  }
  const known = [...reach.keys()].toSorted((a, b) => a - b)
  return (height, side) => {
    const band = bandAt(height)
    // Plain shapes have points only at their corners.
    const next = known.find((other) => other >= band) ?? bands - 1
    const last = known.findLast((other) => other <= band) ?? 0
    const [from, to] = [reach.get(last)?.[side] ?? 0, reach.get(next)?.[side] ?? 0]
    return next === last ? from : from + ((to - from) * (band - last)) / (next - last)
  }
}
