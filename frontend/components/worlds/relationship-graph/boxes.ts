import type { GraphPoint } from '@/frontend/lib/worlds/relationships/graph-positions'

export interface Box {
  left: number
  top: number
  right: number
  bottom: number
}

/** Whether a point lies in a box, or so near to it. */
export const touches = ({ left, top, right, bottom }: Box, { x, y }: GraphPoint, near = 0) =>
  x > left - near && x < right + near && y > top - near && y < bottom + near

const overlap = (one: Box, other: Box) =>
  one.left < other.right && one.right > other.left && one.top < other.bottom && one.bottom > other.top

const cellSize = 256
const cellAt = (x: number, y: number) => Math.floor(x / cellSize) * 100_003 + Math.floor(y / cellSize)

/** Boxes by the cells in which they lie: with thousands of lines, each would otherwise be held against all others. */
export function createBoxes() {
  const cells = new Map<number, Box[]>()
  const cellsOf = ({ left, top, right, bottom }: Box) => {
    const found = []
    for (let x = left; x < right + cellSize; x += cellSize) {
      for (let y = top; y < bottom + cellSize; y += cellSize) {
        found.push(cellAt(Math.min(x, right), Math.min(y, bottom)))
      }
    }
    return found
  }
  return {
    add(box: Box) {
      for (const cell of new Set(cellsOf(box))) {
        const known = cells.get(cell)
        if (known) known.push(box)
        else cells.set(cell, [box])
      }
    },
    isFree: (box: Box) =>
      cellsOf(box).every((cell) => !cells.get(cell)?.some((other) => overlap(box, other))),
    covers: (point: GraphPoint) =>
      Boolean(cells.get(cellAt(point.x, point.y))?.some((box) => touches(box, point))),
  }
}
