/*
 * Joins a universe's stored relationships with the names of its entities and offers the helpers
 * for lists and prompts already bound to them. The reciprocal links are added once, and the
 * helpers work on that completed list. The lookup covers the whole universe, so a scene's prompt
 * can also name those outside its cast.
 */
import { useMemo } from 'react'
import type { SceneContext } from '@/frontend/lib/records/scene'
import { useUniverseOverview } from '../universes/use-universe-overview'
import { universeRelationshipsKey, useUniverseRelationships } from '../universes/use-universe-relationships'
import { getRelationshipsForEntity, withReciprocalRelationships } from './entity-connections'
import {
  appendRelationshipContext,
  buildEntityLookup,
  formatRelationshipContext,
  getRelationshipsForSceneContext,
  type RelationshipBlock,
} from './relationship-context'

export type RelationshipContext = ReturnType<typeof useRelationshipContext>

/** Who is what to whom in a universe, for lists and for prompts. It stays the same until the universe changes. */
export function useRelationshipContext(universeId = '') {
  // The three lists are taken out because they, not the overview object around them, decide when
  // the lookup is rebuilt.
  const { characters, places, items } = useUniverseOverview(universeId)
  const { relationships: stored, isLoading, error } = useUniverseRelationships(universeId)
  const relationships = useMemo(() => withReciprocalRelationships(stored), [stored])
  const lookup = useMemo(() => buildEntityLookup({ characters, places, items }), [characters, places, items])

  // Callers can use the result as a dependency of their own hooks. Whatever the helpers read must
  // be in the list below, or they would go on using old links or names.
  return useMemo(
    () => ({
      relationships,
      isLoading,
      error,
      relationshipQueryKey: universeId ? universeRelationshipsKey(universeId) : undefined,
      getRelationshipsForEntity: (entityType: string, entityId: string) =>
        getRelationshipsForEntity(relationships, entityType, entityId),
      // Without a limit, undefined is passed on and the default of the function applies.
      getRelationshipsForSceneContext: (sceneContext: Partial<SceneContext>, limit?: number) =>
        getRelationshipsForSceneContext(relationships, sceneContext, limit),
      formatRelationshipContext: (block?: RelationshipBlock) =>
        formatRelationshipContext(relationships, lookup, block),
      appendRelationshipContext,
    }),
    [relationships, isLoading, error, lookup, universeId],
  )
}
