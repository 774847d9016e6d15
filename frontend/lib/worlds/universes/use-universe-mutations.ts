/*
 * Creates, updates and deletes universes on the server and then brings the query cache in line
 * with the result. Creating only marks the list of universes stale, updating also shows the stored
 * record, and deleting drops what was cached under the universe's id before the lists that span
 * universes are refreshed. The cache is touched only after a success, and no refresh is awaited,
 * so a mutation settles without waiting for one.
 */
import { useMutation } from '@tanstack/react-query'
import { changeRecord, saidIn } from '@/frontend/lib/api/record-request'
import { changeAddress, type SeenState } from '@/frontend/lib/api/seen-state'
import { forgetWordsOf } from '@/frontend/lib/autosave/unsaved-forms'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import { showSaved } from '@/frontend/lib/cache/show-saved'
import { text } from '@/frontend/lib/language/text'
import { forgetRecentWork } from '@/frontend/lib/navigation/recent-work'
import { universeApiPath } from '@/frontend/lib/records/entity-queries'
import type { Universe } from '@/frontend/lib/records/entity-records'

export function useCreateUniverse() {
  return useMutation({
    mutationFn: (universe: Partial<Universe>) =>
      changeRecord<Universe>('/api/universes', {
        method: 'POST',
        body: universe,
        failure: saidIn(['message'], text('Failed to create universe')),
      }),
    onSuccess: (_stored, _sent, _shown, { client }) => {
      void client.invalidateQueries({ queryKey: queryKeys.universes() })
    },
  })
}

export function useUpdateUniverse() {
  return useMutation({
    // `seen` goes into the address and stays out of the body, while `id` is in both.
    mutationFn: ({ seen, ...universe }: Partial<Universe> & SeenState & { id: string }) =>
      changeRecord<Universe>(changeAddress(universeApiPath(universe.id), seen), {
        method: 'PUT',
        body: universe,
        failure: saidIn([], text('Failed to update universe')),
      }),
    onSuccess: (stored, { id }, _shown, { client }) => {
      showSaved(client, queryKeys.universe(id), stored)
      void client.invalidateQueries({ queryKey: queryKeys.universes() })
      // Matches by prefix, so the breadcrumbs of other entities are read again too.
      void client.invalidateQueries({ queryKey: ['breadcrumb-entity'] })
    },
  })
}

/** Every list that shows something of all universes. */
const acrossUniverses = [
  queryKeys.universes(),
  queryKeys.allCharacters(),
  queryKeys.allPlaces(),
  queryKeys.allItems(),
  queryKeys.allMovies(),
  queryKeys.allBooks(),
  queryKeys.allProjects(),
  ...['universes', 'characters', 'places', 'items', 'movies', 'books', 'scenes'].map(queryKeys.allEntities),
  queryKeys.latest(),
]

/** `onDeleted` runs before the universe is forgotten: a page that still shows it would read it once more. */
export function useDeleteUniverse(onDeleted?: () => void) {
  return useMutation({
    mutationFn: (universeId: string) =>
      changeRecord(universeApiPath(universeId), {
        method: 'DELETE',
        failure: saidIn([], 'Failed to delete universe'),
      }),
    onSuccess: (_nothing, universeId, _shown, { client }) => {
      onDeleted?.()
      forgetWordsOf(universeId)
      forgetRecentWork(universeId)
      // All that was ever read of it names it in its key.
      client.removeQueries({
        // The id is looked for as a substring, so a key part that merely contains it counts as
        // well. It must not be empty: every string includes the empty one, and each key with a
        // string in it would be removed.
        predicate: ({ queryKey }) =>
          queryKey.some((part) => typeof part === 'string' && part.includes(universeId)),
      })
      // These keys are built without a universe id, so the removal passes them by and they have to
      // be marked stale instead.
      for (const queryKey of acrossUniverses) void client.invalidateQueries({ queryKey })
    },
  })
}
