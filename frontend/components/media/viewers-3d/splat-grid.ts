import type { PickSplat } from '@/frontend/lib/sets/stages/stage-picker'
import type { Vector } from '@/frontend/lib/space/vector'
import type { Ray } from '@/frontend/lib/space/view-ray'

/** Splats in plain numbers, four for each: its centre and how far it reaches around. */
export type SplatCentres = Float32Array

interface Found {
  index: number
  /** Of all that a ray touches, the lowest one shows. */
  cost: number
}

/** What lies this much further behind, a splat outweighs by lying nearer to the ray. */
const weightOfMissing = 6

/**
 * Finds the splat that shows along a ray. All rays of a picture ask for a few splats each, out of hundreds of
 * thousands: they are sorted into boxes once, and a ray only looks into those that it passes.
 */
export function sortSplats(centres: SplatCentres): PickSplat {
  // Many sets have a sky. Its few splats lie so far out that boxes around all would be as large as a room.
  const [near, far] = partByDistance(centres)
  const grids = [near, far].flatMap((members) => (members.length > 0 ? [buildGrid(centres, members)] : []))
  return ({ from, direction }) => {
    const length = Math.hypot(...direction)
    if (!(length > 0 && Number.isFinite(length))) return undefined
    const [x, y, z] = direction
    const ray: Ray = { from, direction: [x / length, y / length, z / length] }
    let found: Found = { index: -1, cost: Infinity }
    for (const grid of grids) found = findAlong(grid, centres, ray, found)
    const at = found.index * 4
    return found.index < 0 ? undefined : [centres[at] ?? 0, centres[at + 1] ?? 0, centres[at + 2] ?? 0]
  }
}

function partByDistance(centres: SplatCentres): [near: Uint32Array, far: Uint32Array] {
  const count = centres.length / 4
  const coordinate = (axis: number) => median(centres, (at) => centres[at + axis] ?? 0)
  const [x, y, z] = [coordinate(0), coordinate(1), coordinate(2)]
  const distance = (at: number) =>
    ((centres[at] ?? 0) - x) ** 2 + ((centres[at + 1] ?? 0) - y) ** 2 + ((centres[at + 2] ?? 0) - z) ** 2
  const reach = 16 * median(centres, distance)
  const [near, far] = [new Uint32Array(count), new Uint32Array(count)]
  let [nearCount, farCount] = [0, 0]
  for (let splat = 0; splat < count; splat++) {
    if (distance(splat * 4) <= reach) near[nearCount++] = splat
    else far[farCount++] = splat
  }
  return [near.subarray(0, nearCount), far.subarray(0, farCount)]
}

/** Of a few thousand, which tell enough. */
function median(centres: SplatCentres, valueOf: (at: number) => number): number {
  const count = centres.length / 4
  const step = Math.max(1, Math.floor(count / 2000))
  const values = Float32Array.from({ length: Math.floor(count / step) }, (_, index) =>
    valueOf(index * step * 4),
  )
  return values.sort()[values.length >> 1] ?? 0
}

interface Grid {
  low: Vector
  /** Of a box, on each side. */
  size: number
  counts: Vector
  /** Where the splats of each box begin in `members`. */
  starts: Uint32Array
  members: Uint32Array
}

/** On the longest side. */
const mostBoxes = 96

function buildGrid(centres: SplatCentres, splats: Uint32Array): Grid {
  const low: [number, number, number] = [Infinity, Infinity, Infinity]
  const high: [number, number, number] = [-Infinity, -Infinity, -Infinity]
  for (const splat of splats) {
    for (const axis of [0, 1, 2] as const) {
      const value = centres[splat * 4 + axis] ?? 0
      low[axis] = Math.min(low[axis], value)
      high[axis] = Math.max(high[axis], value)
    }
  }
  const sides = [high[0] - low[0], high[1] - low[1], high[2] - low[2]] as const
  const size = Math.max(...sides, 1e-3) / mostBoxes
  // One empty box all around takes up what reaches beyond the centres.
  const start: Vector = [low[0] - size, low[1] - size, low[2] - size]
  const counts: Vector = [
    Math.floor(sides[0] / size) + 3,
    Math.floor(sides[1] / size) + 3,
    Math.floor(sides[2] / size) + 3,
  ]
  const grid = { low: start, size, counts }
  const starts = new Uint32Array(counts[0] * counts[1] * counts[2] + 1)
  forEachBox(centres, splats, grid, (box) => (starts[box + 1] = (starts[box + 1] ?? 0) + 1))
  for (let box = 1; box < starts.length; box++) starts[box] = (starts[box] ?? 0) + (starts[box - 1] ?? 0)
  const members = new Uint32Array(starts.at(-1) ?? 0)
  const next = starts.slice()
  forEachBox(centres, splats, grid, (box, splat) => {
    const place = next[box] ?? 0
    members[place] = splat
    next[box] = place + 1
  })
  return { ...grid, starts, members }
}

/** How far a splat counts in a grid: whoever points beside a small one means it, and a huge one is no wall. */
const reachIn = (size: number, reach: number) => Math.min(Math.max(reach, size / 4), size)

function forEachBox(
  centres: SplatCentres,
  splats: Uint32Array,
  { low, size, counts }: Pick<Grid, 'low' | 'size' | 'counts'>,
  visit: (box: number, splat: number) => void,
) {
  for (const splat of splats) {
    const at = splat * 4
    const reach = reachIn(size, centres[at + 3] ?? 0)
    const x = (centres[at] ?? 0) - low[0]
    const y = (centres[at + 1] ?? 0) - low[1]
    const z = (centres[at + 2] ?? 0) - low[2]
    const lastX = Math.floor((x + reach) / size)
    const lastY = Math.floor((y + reach) / size)
    const lastZ = Math.floor((z + reach) / size)
    for (let k = Math.floor((z - reach) / size); k <= lastZ; k++) {
      for (let j = Math.floor((y - reach) / size); j <= lastY; j++) {
        for (let i = Math.floor((x - reach) / size); i <= lastX; i++) {
          visit((k * counts[1] + j) * counts[0] + i, splat)
        }
      }
    }
  }
}

/** Goes from box to box, until nothing further away can be found that shows before what was found. */
function findAlong(grid: Grid, centres: SplatCentres, ray: Ray, soFar: Found): Found {
  const { low, size, counts, starts, members } = grid
  const { from, direction } = ray
  const [enter, leave] = passage(grid, ray)
  let found = soFar
  if (enter >= leave) return found

  const box = [0, 0, 0]
  /** Where the ray comes to the next box on each axis, and how far it then is to the one after. */
  const next = [0, 0, 0]
  const stride = [0, 0, 0]
  for (const axis of [0, 1, 2] as const) {
    const way = direction[axis]
    const place = (from[axis] + way * enter - low[axis]) / size
    const index = Math.min(Math.max(Math.floor(place), 0), counts[axis] - 1)
    box[axis] = index
    stride[axis] = Math.abs(size / way)
    next[axis] = way === 0 ? Infinity : (low[axis] + (index + (way > 0 ? 1 : 0)) * size - from[axis]) / way
  }

  let distance = enter
  while (distance < leave && distance <= found.cost) {
    const [i = 0, j = 0, k = 0] = box
    const place = (k * counts[1] + j) * counts[0] + i
    const end = starts[place + 1] ?? 0
    for (let member = starts[place] ?? 0; member < end; member++) {
      const index = members[member] ?? 0
      const cost = costOf(centres, index, ray, size)
      if (cost < found.cost) found = { index, cost }
    }
    const [x = 0, y = 0, z = 0] = next
    const axis = x <= y && x <= z ? 0 : y <= z ? 1 : 2
    distance = next[axis] ?? Infinity
    next[axis] = distance + (stride[axis] ?? 0)
    box[axis] = (box[axis] ?? 0) + (direction[axis] > 0 ? 1 : -1)
    if ((box[axis] ?? -1) < 0 || (box[axis] ?? 0) >= counts[axis]) break
  }
  return found
}

/** From where to where the ray runs through the grid. */
function passage({ low, size, counts }: Grid, { from, direction }: Ray): [enter: number, leave: number] {
  let [enter, leave] = [0, Infinity]
  for (const axis of [0, 1, 2] as const) {
    const [begin, end] = [low[axis] - from[axis], low[axis] + counts[axis] * size - from[axis]]
    if (direction[axis] === 0) {
      if (begin > 0 || end < 0) return [0, 0]
      continue
    }
    const [one, other] = [begin / direction[axis], end / direction[axis]]
    enter = Math.max(enter, Math.min(one, other))
    leave = Math.min(leave, Math.max(one, other))
  }
  return [enter, leave]
}

function costOf(centres: SplatCentres, index: number, { from, direction }: Ray, size: number): number {
  const at = index * 4
  const x = (centres[at] ?? 0) - from[0]
  const y = (centres[at + 1] ?? 0) - from[1]
  const z = (centres[at + 2] ?? 0) - from[2]
  const along = x * direction[0] + y * direction[1] + z * direction[2]
  if (along <= 0) return Infinity
  const missed = Math.sqrt(Math.max(x * x + y * y + z * z - along * along, 0))
  return missed > reachIn(size, centres[at + 3] ?? 0) ? Infinity : along + missed * weightOfMissing
}
