export interface Box {
  left: number
  top: number
  right: number
  bottom: number
}

/** Whether a point lies in a box, or so near to it. */
export const touches = (
  { left, top, right, bottom }: Box,
  { x, y }: { x: number; y: number },
  near: number,
) => x > left - near && x < right + near && y > top - near && y < bottom + near

const cell = 256

/** Boxes by the cells that they touch: with thousands of lines, each would otherwise be held against all others. */
export function createBoxes() {
  const cells = new Map<string, Box[]>()
  const cellsOf = ({ left, top, right, bottom }: Box) => {
    const keys = []
    for (let column = Math.floor(left / cell); column <= right / cell; column += 1) {
      for (let row = Math.floor(top / cell); row <= bottom / cell; row += 1) keys.push(`${column} ${row}`)
    }
    return keys
  }
  return {
    add(box: Box) {
      for (const key of cellsOf(box)) {
        const known = cells.get(key)
        if (known) known.push(box)
        else cells.set(key, [box])
      }
    },
    isFree: (box: Box) => cellsOf(box).every((key) => !cells.get(key)?.some((other) => overlap(box, other))),
  }
}

const overlap = (one: Box, other: Box) =>
  one.left < other.right && one.right > other.left && one.top < other.bottom && one.bottom > other.top
