/*
 * Reads the links between a universe's entities and offers mutations to create, edit and delete
 * them. The list is cached below the universe's own key, and all three mutations go through
 * `useRelationshipChange`, which marks that key stale once they settle. Nothing is written into
 * the cache by hand, so a change shows only after the list has been read again.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { apiPath } from '@/frontend/lib/api/api-client'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { changeRecord, plainFailure } from '@/frontend/lib/api/record-request'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { defaultQueryOptions } from '@/frontend/lib/cache/default-query-options'
import { generateQueryKey, queryKeys } from '@/frontend/lib/cache/query-keys'
import { universeApiPath } from '@/frontend/lib/records/entity-queries'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { withTexts } from '@/frontend/lib/values/stored-values'

/** A directed link between two entities of a universe. Two that name each other are two records. */
export interface Relationship {
  id: string
  /** The label that the person wrote. */
  type: string
  description: string
  source_type: string
  source_id: string
  target_type: string
  target_id: string
  created_at?: string
  updated_at?: string
}

export type NewRelationship = Omit<Relationship, 'id' | 'created_at' | 'updated_at'>

/**
 * A text that is left out is sent as an empty string, not as unchanged. `{ relationshipId, type:
 * 'friend' }` sends `type: 'friend'` with `description: ''`, so a caller who changes one passes
 * the other along.
 */
export interface RelationshipText {
  relationshipId: string
  type?: string
  description?: string
}

/**
 * Shared by all renders without data, so that `relationships` keeps its identity until the first
 * answer.
 */
const none: Relationship[] = []

/** Lies below the universe's own key, so that refreshing the universe refreshes its relationships. */
export function universeRelationshipsKey(universeId: string): string[] {
  return generateQueryKey('universe', { id: universeId, scope: 'relationships' })
}

const relationshipsPath = (universeId: string) => `${universeApiPath(universeId)}/relationships`

/**
 * Without an id the key is a fixed one that belongs to no universe. These options don't disable
 * the query themselves: the hook below does so for an empty id, and other users must do the same.
 */
export const universeRelationshipsQuery = (universeId: string) => ({
  ...defaultQueryOptions,
  queryKey: universeId ? universeRelationshipsKey(universeId) : ['universe-relationships', 'disabled'],
  queryFn: async () => {
    const links = await fetchWithTimeout<Relationship[]>(relationshipsPath(universeId), {}, 10_000)
    return links.map((link) => withTexts(link, ['type', 'description']))
  },
})

export function useUniverseRelationships(universeId = '') {
  const { isSignedIn } = useSessionGate()
  const path = relationshipsPath(universeId)
  const query = useQuery({
    ...universeRelationshipsQuery(universeId),
    enabled: isSignedIn && universeId !== '',
  })

  const createRelationship = useRelationshipChange(universeId, (link: NewRelationship) =>
    changeRecord<Relationship>(path, { method: 'POST', body: link, failure: plainFailure() }),
  )
  const updateRelationship = useRelationshipChange(
    universeId,
    ({ relationshipId, type = '', description = '' }: RelationshipText) =>
      changeRecord<Relationship>(path + apiPath`/${relationshipId}`, {
        method: 'PUT',
        body: { type, description },
        failure: plainFailure(),
      }),
  )
  // Two that name each other go one after the other, and no list is read while only half of them is gone.
  const deleteRelationship = useRelationshipChange(universeId, async (relationshipIds: readonly string[]) => {
    // Suppose the deletion of `b` in `['a', 'b']` fails for another reason than not being found:
    // `a` is gone by then, and the mutation fails. Running it again with both ids passes over the
    // missing `a` and goes on to `b`. An empty list sends nothing and succeeds.
    for (const relationshipId of relationshipIds) {
      await changeRecord(path + apiPath`/${relationshipId}`, {
        method: 'DELETE',
        failure: plainFailure(),
      }).catch((failure: unknown) => {
        // Somebody else was quicker, or a first try went half the way.
        if (!isNotFound(failure)) throw failure
      })
    }
  })

  return {
    relationships: query.data ?? none,
    isLoading: query.isLoading,
    error: query.error,
    refetch: query.refetch,
    createRelationship,
    updateRelationship,
    deleteRelationship,
  }
}

function useRelationshipChange<Input, Stored>(
  universeId: string,
  mutationFn: (input: Input) => Promise<Stored>,
) {
  return useMutation({
    mutationFn,
    // Runs after failures too, since a deletion may have removed some links before it stopped. The
    // request for the new list isn't awaited.
    onSettled: (_stored, _failure, _input, _shown, { client }) => {
      if (universeId) void client.invalidateQueries({ queryKey: queryKeys.universe(universeId) })
    },
  })
}
