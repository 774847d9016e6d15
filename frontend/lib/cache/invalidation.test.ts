/*
 * Checks that different builders agree on a key, and when cached data is fetched again. The tests
 * share the application's one `queryClient`, so it is emptied after each of them.
 */
import { QueryObserver } from '@tanstack/react-query'
import { afterEach, expect, test, vi } from 'vitest'
import { defaultQueryOptions } from './default-query-options'
import { entityDetailQueryKey, queryKeyForEntity } from './entity-keys'
import { invalidateCharacters } from './invalidation'
import { queryClient } from './query-client'
import { queryKeys } from './query-keys'

afterEach(() => queryClient.clear())

test('a character has one key, whoever builds it', () => {
  const key = ['character', 'universeId:u', 'characterId:c']
  expect(queryKeys.character('u', 'c')).toEqual(key)
  expect(queryKeyForEntity('character', 'u', 'c')).toEqual(key)
  expect(entityDetailQueryKey('character', 'u', 'c')).toEqual(key)
  expect(queryKeyForEntity('scene', 'u', 's')).toEqual(['scene', 'universeId:u', 'projectId:', 'sceneId:s'])
})

test('a changed character is fetched again though no screen shows it; other universes rest', async () => {
  const fetched = vi.fn<(universe: string) => Promise<string>>(async (universe) => universe)
  // Both universes hold a character with the same id, so only the universe part of the key tells
  // them apart.
  for (const universe of ['u', 'v']) {
    await queryClient.fetchQuery({
      queryKey: queryKeys.character(universe, 'c'),
      queryFn: () => fetched(universe),
    })
  }
  await invalidateCharacters('u')
  // The first two calls fill the cache, the third is the refetch. By default React Query refetches
  // only queries that are being observed, and here none is.
  expect(fetched.mock.calls).toEqual([['u'], ['v'], ['u']])
})

test('a screen that opens trusts fresh and stale entries, but not an invalidated one', async () => {
  const queryFn = vi.fn<() => Promise<string>>(async () => 'new')
  const options = { ...defaultQueryOptions, queryKey: ['universes'], queryFn }
  // Subscribing counts as mounting and starts any fetch that is due; the returned function
  // unsubscribes at once.
  const open = () => new QueryObserver(queryClient, options).subscribe(() => {})()

  // An `updatedAt` of 1 ms after the epoch is far beyond the `staleTime` of ten minutes, yet
  // `refetchOnMount` looks only at `isInvalidated`.
  queryClient.setQueryData(options.queryKey, 'old', { updatedAt: 1 })
  open()
  expect(queryFn).not.toHaveBeenCalled()

  // With no observer left, this merely marks the entry; the one fetch comes from opening again.
  await queryClient.invalidateQueries({ queryKey: options.queryKey })
  open()
  expect(queryFn).toHaveBeenCalledTimes(1)
})
