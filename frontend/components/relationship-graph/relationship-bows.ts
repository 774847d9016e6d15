import { graphCard, type GraphPoint, type GraphPositions } from '@/frontend/lib/relationships/graph-positions'
import type { RelationshipEdge } from '@/frontend/lib/relationships/relationship-edges'
import { along, relationshipCurve } from './relationship-curve'

interface Box {
  left: number
  top: number
  right: number
  bottom: number
}

/** Straight, or bowed to either side, ever further. */
const bows = [
  0,
  ...Array.from({ length: 20 }, (_, index) => 24 * Math.ceil((index + 1) / 2) * (index % 2 ? -1 : 1)),
]

/** How much of a line stays in sight on either side of its label. */
const seenLine = 9

/**
 * How far each line bows, by its id, so that its label covers neither a card nor another label nor the line's own
 * ends, and as little of it as possible runs behind cards. Lines that join the same two cards part by themselves that
 * way.
 */
export function bowRelationships(
  edges: readonly RelationshipEdge[],
  places: GraphPositions,
): ReadonlyMap<string, number> {
  const [cards, labels] = [createBoxes(), createBoxes()]
  for (const { x, y } of Object.values(places)) {
    cards.add({ left: x, top: y, right: x + graphCard.width, bottom: y + graphCard.height })
  }
  return new Map(
    edges.map(({ id, source, target, label }) => {
      const [from, to] = [places[source], places[target]]
      if (!from || !to) return [id, 0]
      let [best, least] = [0, Infinity]
      for (const bow of bows) {
        const detour = Math.abs(bow) / 24
        // All that follow are longer still.
        if (detour >= least) break
        const { start, control, end, middle } = relationshipCurve(from, to, bow)
        const box = labelBox(label, middle)
        if (touches(box, start) || touches(box, end) || !cards.isFree(box) || !labels.isFree(box)) continue
        const hidden = passed.filter((share) => !cards.isFree(pointBox(along(start, control, end, share))))
        const cost = detour + hidden.length * 2
        if (cost < least) [best, least] = [bow, cost]
      }
      labels.add(labelBox(label, relationshipCurve(from, to, best).middle))
      return [id, best]
    }),
  )
}

/** Where a line is looked at, between its start and its end. */
const passed = [0.1, 0.2, 0.3, 0.4, 0.6, 0.7, 0.8, 0.9]

const pointBox = ({ x, y }: GraphPoint): Box => ({ left: x, top: y, right: x + 1, bottom: y + 1 })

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
