/*
 * Carries out changes to an entity's media and keeps the query cache in step with them. A change
 * goes to the service first; after that the cached record is either replaced by the stored answer
 * or edited by the functions of entity-media-record, and the queries that show the entity are
 * invalidated. The returned functions share one target and one query key, and read the cached
 * record anew when they need it. Failures reach the caller, apart from an asset that can't be
 * marked and a deletion of something already gone.
 */
import type { QueryClient } from '@tanstack/react-query'
import { isNotFound } from '@/frontend/lib/api/request-error'
import { queryKeyForEntity } from '@/frontend/lib/cache/entity-keys'
import type { MediaAssetType } from '@/frontend/lib/media/media-asset'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import type { EntityMediaRecord, FocalPoint } from '@/frontend/lib/records/entity-records'
import {
  addMediaToRecord,
  clearedUses,
  removeMediaFromRecord,
  setProfileMediaOnRecord,
  setReferenceImageOnRecord,
} from './entity-media-record'
import {
  addEntityGalleryMedia,
  deleteEntityMediaFile,
  type MediaTarget,
  removeEntityGalleryMedia,
  updateEntityFocalPoint,
  updateEntityMediaRecord,
  type UploadedMedia,
  uploadEntityMedia,
} from './entity-media-requests'
import { invalidateEntityMedia } from './invalidate-entity-media'
import { saveMediaToEntity } from './save-media-to-entity'

type Edit = (record: EntityMediaRecord) => EntityMediaRecord

/** All that a page does to an entity's media. `shown` is the record as the page holds it, should none be cached. */
export function entityMediaChanges(client: QueryClient, target: MediaTarget, shown?: EntityMediaRecord) {
  const { entityType, entityId, universeId, projectId } = target
  const queryKey = queryKeyForEntity(entityType, universeId, entityId, projectId)
  // There may be no query key for a type. Then nothing is read from the cache or written to it,
  // and only `shown` can supply a record.
  const cached = () => (queryKey ? client.getQueryData<EntityMediaRecord>(queryKey) : undefined)
  const cache = (record: EntityMediaRecord) => queryKey && client.setQueryData(queryKey, record)
  const refresh = () => invalidateEntityMedia(client, entityType, universeId, entityId)

  // For requests that answer without a record: the same change is made to the cached one, so that
  // it shows before the queries are read again. The record is taken from the cache only now, after
  // the request, so the edit applies to what came in meanwhile.
  async function showEdited(edit: Edit) {
    const record = cached()
    if (record) cache(edit(record))
    await refresh()
  }

  /** A scene's answers may leave fields out. */
  async function showStored(stored: EntityMediaRecord) {
    // Laying the answer over the cached scene keeps the fields that it leaves out; replacing the
    // record would lose them.
    cache(entityType === 'scene' ? { ...cached(), ...stored } : stored)
    await refresh()
    return stored
  }

  async function changeRecord(changes: Partial<EntityMediaRecord>) {
    const stored = await updateEntityMediaRecord(target, changes)
    // A scene's answer with an empty cover takes the cached one. When a scene's cover is removed,
    // the field is therefore emptied by the later edit in removeMedia.
    const cover = stored.profile_image || cached()?.profile_image
    return showStored(entityType === 'scene' ? { ...stored, profile_image: cover } : stored)
  }

  /**
   * Stores the fields that an edit fills with a medium. The service adds it to the gallery by itself: the cached
   * gallery may lack what came since, and would drop that if it were sent.
   */
  async function putToUse(kind: MediaAssetType, url: string, edit: Edit) {
    const record = cached() ?? shown
    // Checked before the first request, so that without a record nothing is changed at the
    // service.
    if (!record) throw new Error(`${entityType} data not found`)
    await addEntityGalleryMedia(target, kind, url)
    // Keeps only the fields whose value is the URL itself. For b.png as the new cover the edit
    // fills profile_image and lengthens gallery_images; the latter is a list, so { profile_image:
    // 'b.png' } is what is sent.
    return changeRecord(Object.fromEntries(Object.entries(edit(record)).filter(([, value]) => value === url)))
  }

  /** Marks the library's asset as well. The record holds the choice already, so a failure here changes nothing. */
  async function markAsset(url: string, mark: typeof mediaAssetApi.setCover) {
    try {
      const { resolved } = await mediaAssetApi.resolve([url])
      const assetId = resolved[url]?.id
      if (!assetId) return
      await mark(assetId, entityType, entityId)
      // The refresh in showStored ran before the asset was marked, so the asset lists have to be
      // read once more.
      await refresh()
    } catch {
      return
    }
  }

  async function appendMedia(kind: MediaAssetType, url: string): Promise<void> {
    await addEntityGalleryMedia(target, kind, url)
    await showEdited((record) => addMediaToRecord(record, kind, url))
  }

  return {
    refresh,
    appendMedia,

    removeMedia: async (kind: MediaAssetType, url: string): Promise<void> => {
      // The fields that use the medium are emptied before it leaves the gallery, so that the
      // stored record doesn't point to something already removed. If no field holds it, the PUT is
      // skipped.
      const cleared = clearedUses(cached() ?? shown, kind, url)
      if (Object.keys(cleared).length > 0) await changeRecord(cleared)
      await unlessGone(removeEntityGalleryMedia(target, kind, url))
      await showEdited((record) => removeMediaFromRecord(record, kind, url))
    },

    setProfileMedia: async (kind: MediaAssetType, url: string): Promise<EntityMediaRecord> => {
      const stored = await putToUse(kind, url, (record) => setProfileMediaOnRecord(record, kind, url))
      if (kind === 'image' || kind === 'video') await markAsset(url, mediaAssetApi.setCover)
      return stored
    },

    setReferenceMedia: async (url: string): Promise<EntityMediaRecord> => {
      const stored = await putToUse('image', url, (record) => setReferenceImageOnRecord(record, url))
      const hasReference = ['character', 'place', 'item'].includes(entityType)
      if (hasReference) await markAsset(url, mediaAssetApi.setReferenceImage)
      return stored
    },

    uploadMedia: async (file: File, kind: MediaAssetType): Promise<UploadedMedia> => {
      // Named here because uploadEntityMedia would otherwise send a scene's file to the
      // storyboard.
      const uploaded = await uploadEntityMedia(target, file, kind, { sceneUploadTarget: 'gallery' })
      try {
        await appendMedia(kind, uploaded.url)
      } catch (failure) {
        // The file is stored all the same.
        await refresh()
        throw failure
      }
      return uploaded
    },

    // Unlike removeMedia, this deletes the file itself. The request also takes it out of the
    // fields that use it, so only the cached record needs the edit.
    deleteMediaFile: async (url: string, kind: MediaAssetType): Promise<void> => {
      await unlessGone(deleteEntityMediaFile(target, url, kind))
      await showEdited((record) => removeMediaFromRecord(record, kind, url))
    },

    updateFocalPoint: async (point: FocalPoint | null): Promise<EntityMediaRecord> => {
      return showStored(await updateEntityFocalPoint(target, point))
    },

    saveToEntity: async (
      targetType: string,
      targetId: string,
      url: string,
      kind: MediaAssetType = 'image',
    ): Promise<void> => {
      // The medium goes to another entity than the page's own, so the cached record isn't edited;
      // that entity's queries are invalidated instead.
      await saveMediaToEntity(universeId, targetType, targetId, url, kind)
      await invalidateEntityMedia(client, targetType, universeId, targetId)
    },
  }
}

/** What was deleted elsewhere meanwhile counts as deleted. */
async function unlessGone(deletion: Promise<void>): Promise<void> {
  try {
    await deletion
  } catch (failure) {
    // Only "not found" is swallowed, which lets the caller go on to edit the cache. Any other
    // failure is thrown on and stops that edit.
    if (!isNotFound(failure)) throw failure
  }
}
