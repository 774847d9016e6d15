/*
 * Creates, updates, deletes and illustrates entities of any kind, with the kind fixed when the
 * hook is called and the ids given with each mutation. After a create, update or delete succeeds,
 * the cache is first corrected by hand where the outcome is known, and `refreshEntities` then has
 * the affected queries read again. Adding an image goes another way: its cache handling comes from
 * `optimisticEdit`, which gets the record's key, the edit and the further views to refresh.
 */
import { type QueryClient, useMutation } from '@tanstack/react-query'
import { changeRecord, entityFailure, readRecord } from '@/frontend/lib/api/record-request'
import { changeAddress, type SeenState } from '@/frontend/lib/api/seen-state'
import { forgetWordsOf } from '@/frontend/lib/autosave/unsaved-forms'
import {
  allEntitiesQueryKey,
  entityDetailApiPath,
  entityDetailQueryKey,
  type EntityKind,
  entityListApiPath,
  entityListQueryKey,
} from '@/frontend/lib/cache/entity-keys'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import { showSaved } from '@/frontend/lib/cache/show-saved'
import { forgetRecentWork } from '@/frontend/lib/navigation/recent-work'
import type { EntityRecords } from '@/frontend/lib/records/entity-records'
import { addGalleryMediaToRecord, setProfileMediaOnRecord } from '../entity-media/entity-media-record'
import { entityMediaViews } from '../entity-media/invalidate-entity-media'
import { optimisticEdit } from './optimistic-edit'

/** Names an entity: {characterId, universeId} for a character. */
type EntityAddress<IdName extends string> = Record<IdName | 'universeId', string>

export type NewEntity<Kind extends EntityKind> = Partial<EntityRecords[Kind]> & {
  universeId: string
  universeName?: string
}

export type EntityChanges<Kind extends EntityKind> = Partial<EntityRecords[Kind]> &
  SeenState & { id: string; universeId: string }

export function useCreateStudioEntity<Kind extends EntityKind>(kind: Kind) {
  return useMutation({
    // The whole entity is the body, `universeId` included, although the address is built from that
    // too.
    mutationFn: (entity: NewEntity<Kind>) =>
      changeRecord<EntityRecords[Kind]>(entityListApiPath(kind, entity.universeId), {
        method: 'POST',
        body: entity,
        failure: entityFailure(`Failed to create ${kind}`),
      }),
    onSuccess: (_stored, { universeId }, _shown, { client }) => refreshEntities(client, kind, universeId),
  })
}

export function useUpdateStudioEntity<Kind extends EntityKind>(kind: Kind) {
  return useMutation({
    // `id`, `universeId` and `seen` go into the address, so the body holds only the remaining
    // fields.
    mutationFn: ({ id, universeId, seen, ...fields }: EntityChanges<Kind>) =>
      changeRecord<EntityRecords[Kind]>(changeAddress(entityDetailApiPath(kind, universeId, id), seen), {
        method: 'PUT',
        body: fields,
        failure: entityFailure(`Failed to update ${kind}`),
      }),
    onSuccess: (stored, { id, universeId }, _shown, { client }) => {
      showSaved(client, entityDetailQueryKey(kind, universeId, id), stored)
      // Puts the stored record in its row, so the list is right before it is read again. Without a
      // cached list the result is undefined and nothing is written.
      client.setQueryData<EntityRecords[Kind][]>(entityListQueryKey(kind, universeId), (list) =>
        list?.map((row) => (row.id === id ? stored : row)),
      )
      refreshEntities(client, kind, universeId)
    },
  })
}

/**
 * `idName` says under which key the caller passes the id: 'characterId' makes the address
 * `{characterId, universeId}`. Without it the key is `entityId`.
 */
export function useDeleteStudioEntity<IdName extends string = 'entityId'>(
  kind: EntityKind,
  idName = 'entityId' as IdName,
) {
  return useMutation({
    mutationFn: (address: EntityAddress<IdName>) =>
      changeRecord(entityDetailApiPath(kind, address.universeId, address[idName]), {
        method: 'DELETE',
        failure: entityFailure(`Failed to delete ${kind}`),
      }),
    onSuccess: (_nothing, address, _shown, { client }) => {
      const id = address[idName]
      forgetWordsOf(id)
      forgetRecentWork(id)
      // Removed rather than invalidated: an invalidated query still on screen would be read again
      // for an entity that is gone.
      client.removeQueries({ queryKey: entityDetailQueryKey(kind, address.universeId, id) })
      // The page that opens next shows a list before that is read again.
      for (const queryKey of [entityListQueryKey(kind, address.universeId), allEntitiesQueryKey(kind)]) {
        // Keys match by their beginning, so lists cached under longer keys lose the row too. This
        // comes before the refresh, which may take a while to answer.
        client.setQueriesData<{ id: string }[]>({ queryKey }, (list) => list?.filter((row) => row.id !== id))
      }
      refreshEntities(client, kind, address.universeId)
    },
  })
}

type NewPicture<IdName extends string> = EntityAddress<IdName> & {
  imageUrl: string
  /** Also makes it the cover. */
  isProfileImage?: boolean
}

export function useAddStudioEntityImage<Kind extends EntityKind, IdName extends string = 'entityId'>(
  kind: Kind,
  idName = 'entityId' as IdName,
) {
  type Entity = EntityRecords[Kind]
  type Picture = NewPicture<IdName>
  const keyOf = (picture: Picture) => entityDetailQueryKey(kind, picture.universeId, picture[idName])

  return useMutation({
    async mutationFn(picture: Picture) {
      const path = entityDetailApiPath(kind, picture.universeId, picture[idName])
      const failure = entityFailure(`Failed to add ${kind} image`)
      const { imageUrl, isProfileImage } = picture
      // The service adds to its own gallery: the cached one may lack what came since.
      const added = { url: imageUrl, media_type: 'image' }
      // Awaited before the second request, so a failure here leaves the cover alone, and the
      // record returned below is one from after the addition.
      await changeRecord(`${path}/media/gallery`, { method: 'POST', body: added, failure })
      // Both branches yield a whole record: the update answers with it, while a plain gallery
      // addition needs a separate read.
      return isProfileImage
        ? changeRecord<Entity>(path, { method: 'PUT', body: { profile_image: imageUrl }, failure })
        : readRecord<Entity>(path, failure)
    },
    ...optimisticEdit<Entity, Picture>({
      keyOf,
      // Makes the same choice on the record as `mutationFn` makes at the service: cover or
      // gallery.
      edit: (entity, { imageUrl, isProfileImage }) =>
        (isProfileImage ? setProfileMediaOnRecord : addGalleryMediaToRecord)(entity, 'image', imageUrl),
      alsoRefresh: (picture) => entityMediaViews(kind, picture.universeId, picture[idName]),
    }),
  })
}

/** Whatever shows the entities of a universe reads them again. */
function refreshEntities(client: QueryClient, kind: EntityKind, universeId: string) {
  // Each key also covers the longer ones that begin with it, so `['breadcrumb-entity']` reaches
  // the breadcrumbs of every kind.
  const changed = [
    entityListQueryKey(kind, universeId),
    // The relationships lie below the universe's own key.
    queryKeys.universe(universeId),
    queryKeys.universes(),
    allEntitiesQueryKey(kind),
    ['breadcrumb-entity'],
  ]
  // Nothing is awaited, so a mutation doesn't stay pending until the lists have loaded.
  for (const queryKey of changed) void client.invalidateQueries({ queryKey })
}
