import { graphCard, type GraphPoint } from '@/frontend/lib/worlds/relationships/graph-positions'

/** From its start over one point that draws it aside. */
export interface RelationshipCurve {
  start: GraphPoint
  control: GraphPoint
  end: GraphPoint
}

/** Between a line and the cards that it joins. */
const air = 5

/** How a tie of somebody to themselves rises above the card. */
const loop = { width: 56, height: 58 }

/**
 * The line from card to card, by the places of the two. It aims at their centres, wherever they lie, and bows to one
 * side by so many units at its middle.
 */
export function relationshipCurve(source: GraphPoint, target: GraphPoint, bow: number): RelationshipCurve {
  const [from, to] = [centre(source), centre(target)]
  const across = { x: to.x - from.x, y: to.y - from.y }
  const distance = Math.sqrt(across.x ** 2 + across.y ** 2)
  if (distance === 0) {
    const y = from.y - graphCard.height / 2 - air
    const [left, right] = [from.x - loop.width / 2, from.x + loop.width / 2]
    return { start: { x: left, y }, control: { x: from.x, y: y - loop.height }, end: { x: right, y } }
  }
  const control = {
    x: (from.x + to.x) / 2 - (across.y / distance) * bow * 2,
    y: (from.y + to.y) / 2 + (across.x / distance) * bow * 2,
  }
  return { start: edgeTowards(from, control), control, end: edgeTowards(to, control) }
}

/** The point of a curve after a share of its way. */
export function pointOn({ start, control, end }: RelationshipCurve, share: number): GraphPoint {
  const [before, between, after] = [(1 - share) ** 2, 2 * (1 - share) * share, share ** 2]
  return {
    x: before * start.x + between * control.x + after * end.x,
    y: before * start.y + between * control.y + after * end.y,
  }
}

export function pathOf({ start, control, end }: RelationshipCurve): string {
  const [begin, middle, finish] = [start, control, end].map(({ x, y }) => `${x.toFixed(1)},${y.toFixed(1)}`)
  return `M${begin} Q${middle} ${finish}`
}

const centre = ({ x, y }: GraphPoint) => ({ x: x + graphCard.width / 2, y: y + graphCard.height / 2 })

/** Where a line from the middle of a card leaves it. */
function edgeTowards(middle: GraphPoint, point: GraphPoint): GraphPoint {
  const [x, y] = [point.x - middle.x, point.y - middle.y]
  const share = Math.min(
    1,
    (graphCard.width / 2 + air) / Math.abs(x),
    (graphCard.height / 2 + air) / Math.abs(y),
  )
  return { x: middle.x + x * share, y: middle.y + y * share }
}
