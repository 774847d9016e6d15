/*
 * Turns entity records and relationship edges into the node and edge objects that React Flow
 * draws. graphEntities merges the three lists and gives each entry its node id; buildGraphNodes
 * adds position and links to that result, while buildGraphEdges adds routes and arrowheads. The
 * type names 'canon' and 'relationship' must match the keys of nodeTypes and edgeTypes beside
 * GraphFlow, or the library falls back to its default look.
 */
import type { Edge, Node } from '@xyflow/react'
import type { Character, Item, Place } from '@/frontend/lib/records/entity-records'
import { entityPageHref } from '@/frontend/lib/worlds/entities/entity-page-href'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import { graphEntityLinks, type GraphNavigation } from '@/frontend/lib/worlds/relationships/graph-links'
import { graphNodeId } from '@/frontend/lib/worlds/relationships/graph-nodes'
import { graphCard, type GraphPositions } from '@/frontend/lib/worlds/relationships/graph-positions'
import type { RelationshipEdge } from '@/frontend/lib/worlds/relationships/relationship-edges'
import { type RelationshipRoute, straightRoute } from './relationship-routes'

// The library wants records, which interfaces don't count as.
export type UniverseGraphNodeData = {
  kind: ConnectedKind
  entity: Character | Place | Item
  detailHref: string
  editHref: string
}

export type UniverseGraphEdgeData = Pick<RelationshipEdge, 'label' | 'relationship' | 'reverse'> & {
  route: RelationshipRoute
}

export type GraphNode = Node<UniverseGraphNodeData, 'canon'>
export type GraphEdge = Edge<UniverseGraphEdgeData, 'relationship'>

export interface GraphEntities {
  characters: readonly Character[]
  places: readonly Place[]
  items: readonly Item[]
}

/** All that stands on the graph, in the order in which it fills the grid. */
export function graphEntities({ characters, places, items }: GraphEntities) {
  // Sorting by node id makes the order independent of how the records arrived. The sort works in
  // place, but on the new array from map, so the callers' lists stay as they are.
  return [
    ...characters.map((entity) => ({ kind: 'character' as const, entity })),
    ...places.map((entity) => ({ kind: 'place' as const, entity })),
    ...items.map((entity) => ({ kind: 'item' as const, entity })),
  ]
    .map(({ kind, entity }) => ({ kind, entity, nodeId: graphNodeId(kind, entity.id) }))
    .sort((one, other) => one.nodeId.localeCompare(other.nodeId))
}

export function buildGraphNodes(
  entities: ReturnType<typeof graphEntities>,
  positions: GraphPositions,
  universeId: string,
  navigation: GraphNavigation,
): GraphNode[] {
  // An entity missing from positions is put at 0,0, and two such cards would lie on top of each
  // other, so positions should hold every node id by now.
  return entities.map(({ kind, entity, nodeId }) => ({
    id: nodeId,
    type: 'canon',
    position: positions[nodeId] ?? { x: 0, y: 0 },
    data: { kind, entity, ...graphEntityLinks(entityPageHref(universeId, kind, entity.id), navigation) },
    ariaLabel: entity.name,
    // The delete key would take all relationships of a selected card.
    deletable: false,
    ...graphCard,
  }))
}

/**
 * With context-stroke the arrowhead takes the colour of the line it sits on.
 */
const arrowhead = { type: 'arrowclosed', width: 18, height: 18, color: 'context-stroke' } as const

export function buildGraphEdges(
  edges: readonly RelationshipEdge[],
  routes: ReadonlyMap<string, RelationshipRoute>,
): GraphEdge[] {
  // The id and the ends move to the top level, where the library looks for them; what is left goes
  // into data. An edge without a route of its own is drawn straight, and one with a reverse gets
  // an arrowhead at both ends.
  return edges.map(({ id, source, target, ...edge }) => ({
    id,
    type: 'relationship',
    source,
    target,
    data: { ...edge, route: routes.get(id) ?? straightRoute },
    markerEnd: arrowhead,
    markerStart: edge.reverse && arrowhead,
    interactionWidth: 28,
    // Its label is a button, and enough to reach it by key.
    focusable: false,
  }))
}
