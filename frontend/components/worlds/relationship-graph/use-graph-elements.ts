import { useMemo, useState } from 'react'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import type { GraphNavigation } from '@/frontend/lib/worlds/relationships/graph-links'
import {
  type GraphPositions,
  loadGraphPositions,
  placeGraphNodes,
  saveGraphPositions,
} from '@/frontend/lib/worlds/relationships/graph-positions'
import { buildRelationshipEdges } from '@/frontend/lib/worlds/relationships/relationship-edges'
import type { Relationship } from '@/frontend/lib/worlds/universes/use-universe-relationships'
import { buildGraphEdges, buildGraphNodes, type GraphEntities, graphEntities } from './graph-elements'
import { routeRelationships } from './relationship-routes'

/** The cards and lines of a universe. Where a person has laid a card, it stays. */
export function useGraphElements(
  universeId: string,
  { characters, places, items }: GraphEntities,
  relationships: readonly Relationship[],
  navigation: GraphNavigation,
) {
  const [saved, setSaved] = useState(() => loadGraphPositions(universeId))
  const entities = useMemo(() => graphEntities({ characters, places, items }), [characters, places, items])
  const positions = useMemo(
    () =>
      placeGraphNodes(
        entities.map(({ nodeId }) => nodeId),
        saved,
      ),
    [entities, saved],
  )
  const lines = useMemo(
    () => buildRelationshipEdges(relationships, new Set(entities.map(({ nodeId }) => nodeId))),
    [relationships, entities],
  )

  const nodes = useMemo(
    () => buildGraphNodes(entities, positions, universeId, navigation),
    [entities, positions, universeId, navigation],
  )
  const edges = useMemo(
    () => buildGraphEdges(lines, routeRelationships(lines, positions)),
    [lines, positions],
  )

  // A new card may be laid long after it was asked for, when others have moved.
  const { savePositions } = useSteadyFunctions({
    /** Once one card has been laid somewhere, all others keep their places as well. */
    savePositions: (laid: GraphPositions) => {
      const all = { ...saved, ...positions, ...laid }
      setSaved(all)
      saveGraphPositions(universeId, all)
    },
  })
  return { nodes, edges, savePositions }
}
