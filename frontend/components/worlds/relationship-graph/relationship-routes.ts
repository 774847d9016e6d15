import {
  graphCard,
  type GraphPoint,
  type GraphPositions,
} from '@/frontend/lib/worlds/relationships/graph-positions'
import type { RelationshipEdge } from '@/frontend/lib/worlds/relationships/relationship-edges'
import { type Box, createBoxes, touches } from './boxes'
import { pointOn, type RelationshipCurve, relationshipCurve } from './relationship-curve'

/** How a line goes from card to card. */
export interface RelationshipRoute {
  /** To which side it bows, and how far. */
  bow: number
  /** After which share of its way the label stands. */
  labelAt: number
}

const bowStep = 24
const bows = Array.from({ length: 13 }, (_, index) => bowStep * Math.ceil(index / 2) * (index % 2 ? 1 : -1))
const labelPlaces = [0.5, 0.4, 0.6, 0.25, 0.75]

/** The straightest routes first, with the label as near to the middle as can be. */
const routes = bows
  .flatMap((bow) =>
    labelPlaces.map((labelAt) => ({
      bow,
      labelAt,
      detour: Math.abs(bow) / bowStep + Math.abs(labelAt - 0.5) * 6,
    })),
  )
  .sort((one, other) => one.detour - other.detour)

export const straightRoute: RelationshipRoute = { bow: 0, labelAt: 0.5 }

/** Where a line is looked at, between its start and its end. */
const passed = [0.1, 0.25, 0.4, 0.6, 0.75, 0.9]

/** How much of a line stays in sight on either side of its label. */
const seenLine = 9

/**
 * The routes of lines, by their ids: labels cover neither cards nor each other nor the ends of their line, and as little
 * of a line as possible runs behind cards. Lines that join the same two cards part by themselves that way.
 */
export function routeRelationships(
  edges: readonly RelationshipEdge[],
  places: GraphPositions,
): ReadonlyMap<string, RelationshipRoute> {
  const [cards, labels] = [createBoxes(), createBoxes()]
  for (const { x, y } of Object.values(places)) {
    cards.add({ left: x, top: y, right: x + graphCard.width, bottom: y + graphCard.height })
  }
  const lines = edges.flatMap(({ id, source, target, label }) => {
    const [from, to] = [places[source], places[target]]
    return from && to ? { id, from, to, label, length: Math.hypot(to.x - from.x, to.y - from.y) } : []
  })
  // Short lines have the fewest ways, so they choose first.
  lines.sort((one, other) => one.length - other.length)

  const findRoute = ({ from, to, label }: (typeof lines)[number]) => {
    const ways = new Map<number, { curve: RelationshipCurve; hidden: number }>()
    const wayWith = (bow: number) => {
      const known = ways.get(bow)
      if (known) return known
      const curve = relationshipCurve(from, to, bow)
      const way = { curve, hidden: passed.filter((share) => cards.covers(pointOn(curve, share))).length }
      ways.set(bow, way)
      return way
    }
    let [best, least] = [straightRoute, Infinity]
    for (const route of routes) {
      // All that follow are longer still.
      if (route.detour >= least) break
      const { curve, hidden } = wayWith(route.bow)
      const cost = route.detour + hidden * 2
      if (cost >= least) continue
      const box = labelBox(label, pointOn(curve, route.labelAt))
      const hidesEnd = touches(box, curve.start, seenLine) || touches(box, curve.end, seenLine)
      if (!hidesEnd && cards.isFree(box) && labels.isFree(box)) [best, least] = [route, cost]
    }
    return best
  }
  return new Map(
    lines.map((line) => {
      const route = findRoute(line)
      labels.add(
        labelBox(line.label, pointOn(relationshipCurve(line.from, line.to, route.bow), route.labelAt)),
      )
      return [line.id, route]
    }),
  )
}

/** Longer labels are cut off. */
const longestLabel = 150

function labelBox(label: string, { x, y }: GraphPoint): Box {
  // Japanese letters take twice the room.
  const letters = label.length + (label.match(/[\u2e80-\uffff]/g)?.length ?? 0)
  const [width, height] = [Math.min(longestLabel, letters * 6 + 14), 20]
  return { left: x - width / 2, top: y - height / 2, right: x + width / 2, bottom: y + height / 2 }
}
