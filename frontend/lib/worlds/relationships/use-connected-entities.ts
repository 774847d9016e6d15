import { useMemo } from 'react'
import { readingOf } from '@/frontend/lib/cache/reading'
import { text } from '@/frontend/lib/language/text'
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

  const unread = lists.filter((list) => overview[list].length === 0)
  const isUntold = ties.error !== null && ties.relationships.length === 0
  return {
    entities,
    connections: isLoading ? none : connections,
    query: { ...(isUntold ? ties : readingOf(overview, ...unread)), isLoading },
    /** Says what is missing once the query has failed. */
    missing: isUntold
      ? text('The connections couldn’t be loaded.')
      : text('Some entities couldn’t be loaded.'),
  }
}
