import { useMemo } from 'react'
import { text } from '../language/text'
import { useUniverseOverview } from '../universes/use-universe-overview'
import { useUniverseRelationships } from '../universes/use-universe-relationships'
import { connectedEntities, type ConnectedKind } from './connected-entities'

const lists = ['characters', 'places', 'items'] as const

const none: never[] = []

/** What is tied to an entity, and what its universe holds. */
export function useConnectedEntities(universeId: string, type: ConnectedKind, id: string) {
  const overview = useUniverseOverview(universeId)
  const ties = useUniverseRelationships(universeId)
  const { characters, places, items } = overview
  const entities = useMemo(() => ({ characters, places, items }), [characters, places, items])
  const connections = useMemo(
    () => connectedEntities(ties.relationships, type, id, entities),
    [ties.relationships, type, id, entities],
  )
  // Without their names, connections would say nothing for a moment, and then jump.
  const isLoading = ties.isLoading || lists.some((list) => overview.isLoading[list])

  // A list that can't be renewed is better than none.
  const unread = lists.filter((list) => overview.error[list] && overview[list].length === 0)
  const problems = [
    ties.error && ties.relationships.length === 0 && { onRetry: () => void ties.refetch() },
    unread.length > 0 && {
      sentence: text('Some entities couldn’t be loaded.'),
      onRetry: () => unread.forEach((list) => void overview.refetch[list]()),
    },
  ]
  return {
    entities,
    connections: isLoading ? none : connections,
    isLoading,
    /** What is missing, if anything, and the way to have it after all. */
    problem: problems.find((problem) => problem instanceof Object),
  }
}
