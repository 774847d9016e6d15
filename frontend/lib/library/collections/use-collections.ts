/*
 * Gives components the collections as queries, and their changes as mutations that keep the cache
 * in step. All keys begin with `collectionsKey`, so invalidating that one prefix reaches each list
 * and each detail. Creating, updating and deleting only mark the cache as stale. Adding and
 * removing media first edit the cached detail through `changeMembers`, so the board changes before
 * the service is asked again.
 */
import { type MutationFunctionContext, type QueryClient, useMutation, useQuery } from '@tanstack/react-query'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { type CollectionDetail, type CollectionInput, collectionsApi } from './collections-api'

const collectionsKey = ['collections']
/**
 * Lies under `collectionsKey` so that a refresh of the collections covers details too. Queries,
 * `cachedMembers` and `changeMembers` must share this key, or edits would land in an entry that
 * nobody shows.
 */
const detailKey = (id: string | undefined) => [...collectionsKey, 'detail', id ?? 'none']

/** The boards that a universe's media can lie on: its own and the general ones. Without it, all of them. */
export function useCollections(universeId?: string) {
  return useQuery({
    queryKey: universeId ? [...collectionsKey, 'universe', universeId] : [...collectionsKey, 'all'],
    queryFn: async () => (await collectionsApi.list(universeId)).collections,
    staleTime: 30_000,
  })
}

export function useCollection(id: string | undefined) {
  return useQuery({
    queryKey: detailKey(id),
    // The empty string only satisfies the type: without an id the query is disabled and doesn't
    // fetch on its own.
    queryFn: () => collectionsApi.get(id ?? ''),
    enabled: Boolean(id),
  })
}

/** The members of a collection as they are known at this moment. */
export function cachedMembers(client: QueryClient, id: string): readonly MediaAsset[] {
  // Reads the cache without fetching, so the list is empty both for an empty board and for one
  // that hasn't been loaded.
  return client.getQueryData<CollectionDetail>(detailKey(id))?.members ?? []
}

export function useCreateCollection(universeId?: string) {
  return useMutation({
    // A universe named in the input comes before the one given to the hook.
    mutationFn: (input: CollectionInput) =>
      collectionsApi.create({ ...input, universe_id: input.universe_id ?? universeId }),
    onSuccess: refreshCollections,
  })
}

export function useUpdateCollection() {
  return useMutation({
    mutationFn: ({ id, input }: { id: string; input: Partial<CollectionInput> }) =>
      collectionsApi.update(id, input),
    onSuccess: refreshCollections,
  })
}

export function useDeleteCollection() {
  return useMutation({
    mutationFn: (id: string) => collectionsApi.remove(id),
    onSuccess: refreshCollections,
  })
}

interface Membership {
  collectionId: string
  mediaId: string
}

export function useAddToCollection() {
  return useMutation({
    // `media` isn't sent; it is there for the cache alone.
    mutationFn: ({ collectionId, mediaId }: Membership & { media?: MediaAsset }) =>
      collectionsApi.addMedia(collectionId, mediaId),
    onSuccess: (_answer, { collectionId, mediaId, media }, _shown, { client }) => {
      changeMembers(client, collectionId, (members) => {
        // A medium that is already a member changes neither the list nor the count.
        if (members.some(({ id }) => id === mediaId)) return undefined
        // Without the `media` object only the count goes up; the member itself appears with the
        // refetch.
        return { members: media ? [...members, media] : members, added: 1 }
      })
    },
  })
}

export function useRemoveFromCollection() {
  return useMutation({
    mutationFn: ({ collectionId, mediaId }: Membership) => collectionsApi.removeMedia(collectionId, mediaId),
    onSuccess: (_answer, { collectionId, mediaId }, _shown, { client }) => {
      changeMembers(client, collectionId, (members) => ({
        members: members.filter(({ id }) => id !== mediaId),
        added: -1,
      }))
    },
  })
}

function refreshCollections(
  _answer: unknown,
  _input: unknown,
  _shown: unknown,
  { client }: Pick<MutationFunctionContext, 'client'>,
) {
  void client.invalidateQueries({ queryKey: collectionsKey })
  // This key lies outside `collectionsKey`, so the prefix above doesn't reach it.
  void client.invalidateQueries({ queryKey: ['breadcrumb-entity'] })
}

/** Shows a changed board at once; the service's own counts follow. */
function changeMembers(
  client: QueryClient,
  collectionId: string,
  edit: (members: MediaAsset[]) => { members: MediaAsset[]; added: number } | undefined,
) {
  // The updater returns new objects instead of changing the cached ones, since React Query tells
  // changes by reference.
  client.setQueryData<CollectionDetail>(detailKey(collectionId), (detail) => {
    const edited = detail && edit(detail.members)
    // Either the board isn't cached or there is nothing to edit. Returning `detail` leaves the
    // cache as it was, and no half-filled entry is made.
    if (!edited) return detail
    const { collection } = detail
    // The cached count may lag behind, so it is kept from falling below zero.
    const count = Math.max(0, collection.member_count + edited.added)
    return { collection: { ...collection, member_count: count }, members: edited.members }
  })
  // Runs after the edit and even if nothing was edited, because the lists carry counts and
  // previews as well.
  void client.invalidateQueries({ queryKey: collectionsKey })
}
