import { graphCard, type GraphPoint, type GraphPositions } from '@/frontend/lib/relationships/graph-positions'
import type { RelationshipEdge } from '@/frontend/lib/relationships/relationship-edges'
import { type Box, createBoxes, touches } from './boxes'
import { relationshipCurve } from './relationship-curve'

/** How a line goes from card to card. */
export interface RelationshipRoute {
  /** To which side it bows, and how far. */
  bow: number
  /** After which share of its way the label stands. */
  labelAt: number
}

const bowStep = 24
const bows = Array.from({ length: 17 }, (_, index) => bowStep * Math.ceil(index / 2) * (index % 2 ? 1 : -1))
const labelPlaces = [0.5, 0.4, 0.6, 0.3, 0.7, 0.2, 0.8]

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
const passed = [0.1, 0.2, 0.3, 0.4, 0.5, 0.6, 0.7, 0.8, 0.9]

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
    let [best, least] = [straightRoute, Infinity]
    for (const route of routes) {
      // All that follow are longer still.
      if (route.detour >= least) break
      const curve = relationshipCurve(from, to, route.bow)
      const box = labelBox(label, curve.at(route.labelAt))
      const hidesEnd = [curve.at(0), curve.at(1)].some((end) => touches(box, end, seenLine))
      if (hidesEnd || !cards.isFree(box) || !labels.isFree(box)) continue
      const hidden = passed.filter((share) => !cards.isFree(pointBox(curve.at(share)))).length
      if (route.detour + hidden * 2 < least) [best, least] = [route, route.detour + hidden * 2]
    }
    return best
  }
  return new Map(
    lines.map((line) => {
      const route = findRoute(line)
      labels.add(labelBox(line.label, relationshipCurve(line.from, line.to, route.bow).at(route.labelAt)))
      return [line.id, route]
    }),
  )
}

const pointBox = ({ x, y }: GraphPoint): Box => ({ left: x, top: y, right: x + 1, bottom: y + 1 })

/** Longer labels are cut off. */
const longestLabel = 150

function labelBox(label: string, { x, y }: GraphPoint): Box {
  // Japanese letters take twice the room.
  const letters = label.length + (label.match(/[\u2e80-\uffff]/g)?.length ?? 0)
  const [width, height] = [Math.min(longestLabel, letters * 6 + 14), 20]
  return { left: x - width / 2, top: y - height / 2, right: x + width / 2, bottom: y + height / 2 }
}
