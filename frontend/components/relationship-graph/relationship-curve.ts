import { graphCard, type GraphPoint } from '@/frontend/lib/relationships/graph-positions'

export interface RelationshipCurve {
  start: GraphPoint
  control: GraphPoint
  end: GraphPoint
  /** Where the label stands. */
  middle: GraphPoint
  path: string
}

/** Between a line and the cards that it joins. */
const air = 5

/** How high a tie of somebody to themselves rises above the card. */
const loop = { width: 56, height: 44 }

/**
 * The line from card to card, by the places of the two. It aims at their centres, wherever they lie, and bows to one
 * side by so many units at its middle.
 */
export function relationshipCurve(source: GraphPoint, target: GraphPoint, bow: number): RelationshipCurve {
  const [from, to] = [centre(source), centre(target)]
  const across = { x: to.x - from.x, y: to.y - from.y }
  const distance = Math.hypot(across.x, across.y)
  if (distance === 0) return loopAbove(from)

  const control = {
    x: (from.x + to.x) / 2 - (across.y / distance) * bow * 2,
    y: (from.y + to.y) / 2 + (across.x / distance) * bow * 2,
  }
  const [start, end] = [edgeTowards(from, control), edgeTowards(to, control)]
  return {
    start,
    control,
    end,
    middle: along(start, control, end, 0.5),
    path: `M${at(start)} Q${at(control)} ${at(end)}`,
  }
}

/** The point of a curve after a share of its way. */
export function along(start: GraphPoint, control: GraphPoint, end: GraphPoint, share: number): GraphPoint {
  const rest = 1 - share
  const mix = (axis: 'x' | 'y') =>
    rest * rest * start[axis] + 2 * rest * share * control[axis] + share * share * end[axis]
  return { x: mix('x'), y: mix('y') }
}

const at = ({ x, y }: GraphPoint) => `${x.toFixed(1)},${y.toFixed(1)}`

const centre = ({ x, y }: GraphPoint) => ({ x: x + graphCard.width / 2, y: y + graphCard.height / 2 })

function edgeTowards(middle: GraphPoint, point: GraphPoint): GraphPoint {
  const [x, y] = [point.x - middle.x, point.y - middle.y]
  const share = Math.min(
    1,
    (graphCard.width / 2 + air) / Math.abs(x),
    (graphCard.height / 2 + air) / Math.abs(y),
  )
  return { x: middle.x + x * share, y: middle.y + y * share }
}

function loopAbove({ x, y: middleOfCard }: GraphPoint): RelationshipCurve {
  const y = middleOfCard - graphCard.height / 2 - air
  const [start, end] = [-1, 1].map((side) => ({ x: x + (side * loop.width) / 2, y })) as [
    GraphPoint,
    GraphPoint,
  ]
  const top = y - loop.height
  return {
    start,
    control: { x, y: top },
    end,
    middle: { x, y: y - loop.height * 0.75 },
    path: `M${at(start)} C${at({ x: start.x, y: top })} ${at({ x: end.x, y: top })} ${at(end)}`,
  }
}
