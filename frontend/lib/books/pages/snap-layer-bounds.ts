import type { Box } from '@/frontend/lib/records/page'

/** A line across the whole page: a vertical one for x, a horizontal one for y. */
export interface SnapGuide {
  axis: Axis
  position: number
}

export interface SnapCandidate {
  axis: Axis
  /** The line of the box that would come to lie on the target. */
  movingPosition: number
  targetPosition: number
  apply: (box: Box, target: number) => Box
}

export type SnapMode = 'move' | 'resize'

type Axis = 'x' | 'y'

const axes = ['x', 'y'] as const
const sideAlong = { x: 'width', y: 'height' } as const

/** Boxes on a page get no smaller by hand. */
export const smallestSide = 20

/** Lets a box that is moved or resized jump to the nearest line of the page or of another layer on each axis. */
export function snapLayerBounds(
  bounds: Box,
  others: readonly Box[],
  pageWidth: number,
  pageHeight: number,
  threshold = 12,
  mode: SnapMode = 'move',
  allowOutsidePage = false,
): { bounds: Box; guides: SnapGuide[] } {
  const candidates = snapCandidates(bounds, others, pageWidth, pageHeight, mode)
  const guides: SnapGuide[] = []
  let snapped = bounds
  for (const axis of axes) {
    let nearest: SnapCandidate | undefined
    let least = Infinity
    for (const candidate of candidates) {
      if (candidate.axis !== axis) continue
      const distance = Math.abs(candidate.movingPosition - candidate.targetPosition)
      if (distance > threshold || distance >= least) continue
      nearest = candidate
      least = distance
    }
    if (!nearest) continue
    snapped = nearest.apply(snapped, nearest.targetPosition)
    guides.push({ axis, position: nearest.targetPosition })
  }
  const lowest = allowOutsidePage ? -Infinity : 0
  return {
    bounds: {
      x: Math.max(lowest, snapped.x),
      y: Math.max(lowest, snapped.y),
      width: Math.max(smallestSide, snapped.width),
      height: Math.max(smallestSide, snapped.height),
    },
    guides,
  }
}

/** All lines that the box could jump to, those that win over others at the same distance first. */
export function snapCandidates(
  bounds: Box,
  others: readonly Box[],
  pageWidth: number,
  pageHeight: number,
  mode: SnapMode,
): SnapCandidate[] {
  const pageSide = { x: pageWidth, y: pageHeight }
  const candidates = axes.flatMap((axis) => {
    const side = sideAlong[axis]
    const lines = [0, pageSide[axis] / 2, pageSide[axis]]
    for (const other of others) {
      lines.push(other[axis], other[axis] + other[side] / 2, other[axis] + other[side])
    }
    const ownLines = mode === 'move' ? linesOfMoved[axis] : [farEdge[axis]]
    return lines.flatMap((targetPosition) =>
      ownLines.map(({ part, apply }) => ({
        axis,
        movingPosition: bounds[axis] + bounds[side] * part,
        targetPosition,
        apply,
      })),
    )
  })
  return mode === 'move' ? [...candidates, ...equalSpacingCandidates(bounds, others)] : candidates
}

/** Places that repeat the gap between two neighbours, on either side of each of them. */
export function equalSpacingCandidates(bounds: Box, others: readonly Box[]): SnapCandidate[] {
  return axes.flatMap((axis) => {
    const side = sideAlong[axis]
    const { apply } = linesOfMoved[axis][0]
    const inOrder = others.toSorted((one, other) => one[axis] - other[axis])
    return inOrder.flatMap((one, index) => {
      const next = inOrder[index + 1]
      const gap = next ? next[axis] - (one[axis] + one[side]) : -1
      if (!next || gap < 0) return []
      return [one, next].flatMap((neighbour) =>
        [neighbour[axis] - bounds[side] - gap, neighbour[axis] + neighbour[side] + gap].map(
          (targetPosition) => ({ axis, movingPosition: bounds[axis], targetPosition, apply }),
        ),
      )
    })
  })
}

/** A line of the box, at this part of its side, and how the box gets it onto a target. */
interface OwnLine {
  part: number
  apply: SnapCandidate['apply']
}

const movedLine = (axis: Axis, part: number): OwnLine => ({
  part,
  apply: (box, target) => ({ ...box, [axis]: target - box[sideAlong[axis]] * part }),
})

const linesOf = (axis: Axis) => [movedLine(axis, 0), movedLine(axis, 0.5), movedLine(axis, 1)] as const
const linesOfMoved = { x: linesOf('x'), y: linesOf('y') }

const edgeOf = (axis: Axis): OwnLine => ({
  part: 1,
  apply: (box, target) => ({ ...box, [sideAlong[axis]]: Math.max(smallestSide, target - box[axis]) }),
})
const farEdge = { x: edgeOf('x'), y: edgeOf('y') }
