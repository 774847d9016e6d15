import { graphCard, type GraphPoint, type GraphPositions } from '@/frontend/lib/relationships/graph-positions'
import type { RelationshipEdge } from '@/frontend/lib/relationships/relationship-edges'
import { relationshipCurve } from './relationship-curve'

interface Box {
  left: number
  top: number
  right: number
  bottom: number
}

const step = 24
/** Straight if possible, else bowed to either side, ever further. */
const bows = [
  0,
  ...Array.from({ length: 20 }, (_, index) => step * Math.ceil((index + 1) / 2) * (index % 2 ? -1 : 1)),
]

/** How much of a line stays in sight on either side of its label. */
const seenLine = 9

/**
 * How far each line bows, by its id, so that its label covers neither a card nor another label nor the line's own
 * ends. Lines that join the same two cards part by themselves that way.
 */
export function bowRelationships(
  edges: readonly RelationshipEdge[],
  places: GraphPositions,
): ReadonlyMap<string, number> {
  const taken = createBoxes()
  for (const { x, y } of Object.values(places)) {
    taken.add({ left: x, top: y, right: x + graphCard.width, bottom: y + graphCard.height })
  }
  return new Map(
    edges.map(({ id, source, target, label }) => {
      const [from, to] = [places[source], places[target]]
      if (!from || !to) return [id, 0]
      const labelAt = (bow: number) => labelBox(label, relationshipCurve(from, to, bow).middle)
      const isClear = (bow: number) => {
        const { start, end } = relationshipCurve(from, to, bow)
        const box = labelAt(bow)
        return !touches(box, start) && !touches(box, end) && taken.isFree(box)
      }
      const bow = bows.find(isClear) ?? 0
      taken.add(labelAt(bow))
      return [id, bow]
    }),
  )
}

const touches = ({ left, top, right, bottom }: Box, { x, y }: GraphPoint) =>
  x > left - seenLine && x < right + seenLine && y > top - seenLine && y < bottom + seenLine

/** Longer labels are cut off. */
const longestLabel = 150

function labelBox(label: string, { x, y }: GraphPoint): Box {
  // Japanese letters take twice the room.
  const letters = label.length + (label.match(/[\u2e80-\uffff]/g)?.length ?? 0)
  const [width, height] = [Math.min(longestLabel, letters * 6 + 14), 20]
  return { left: x - width / 2, top: y - height / 2, right: x + width / 2, bottom: y + height / 2 }
}

/** Boxes by the cells that they touch: with thousands of lines, each would otherwise be held against all others. */
function createBoxes() {
  const cells = new Map<string, Box[]>()
  const cellsOf = ({ left, top, right, bottom }: Box) => {
    const keys = []
    for (let column = Math.floor(left / 300); column <= right / 300; column += 1) {
      for (let row = Math.floor(top / 200); row <= bottom / 200; row += 1) keys.push(`${column} ${row}`)
    }
    return keys
  }
  return {
    add(box: Box) {
      for (const key of cellsOf(box)) cells.set(key, [...(cells.get(key) ?? []), box])
    },
    isFree: (box: Box) =>
      cellsOf(box).every((key) =>
        (cells.get(key) ?? []).every(
          (other) =>
            other.right <= box.left ||
            other.left >= box.right ||
            other.bottom <= box.top ||
            other.top >= box.bottom,
        ),
      ),
  }
}
