import { useMemo } from 'react'
import { useUniverseOverview } from '../universes/use-universe-overview'
import { useUniverseRelationships } from '../universes/use-universe-relationships'
import { connectedEntities, type ConnectedKind } from './connected-entities'

/** What is tied to an entity, and what its universe holds. */
export function useConnectedEntities(universeId: string, type: ConnectedKind, id: string) {
  const { characters, places, items, isLoading: lists } = useUniverseOverview(universeId)
  const { relationships, isLoading, error, refetch } = useUniverseRelationships(universeId)
  const entities = useMemo(() => ({ characters, places, items }), [characters, places, items])
  return {
    entities,
    connections: useMemo(
      () => connectedEntities(relationships, type, id, entities),
      [relationships, type, id, entities],
    ),
    isLoading,
    isNaming: lists.characters || lists.places || lists.items,
    /** Only while there is nothing to show: a list that can't be renewed is better than none. */
    hasFailed: Boolean(error) && relationships.length === 0,
    refetch,
  }
}
