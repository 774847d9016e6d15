/*
 * Changes the pictures and the focal point of a universe, each by a mutation that pairs a request
 * with an optimistic edit of the cached record. `editUniverse` supplies the shared half: it finds
 * the record by `universeId` and names the media views to refresh, while each hook brings its own
 * edit. An edit has to mirror what its request does on the server, or the page shows a state that
 * the next read takes back.
 */
import { useMutation } from '@tanstack/react-query'
import { changeRecord, saidIn } from '@/frontend/lib/api/record-request'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import { universeApiPath } from '@/frontend/lib/records/entity-queries'
import type { FocalPoint, Universe } from '@/frontend/lib/records/entity-records'
import { optimisticEdit } from '../entities/optimistic-edit'
import { addGalleryMediaToRecord, setProfileMediaOnRecord } from '../entity-media/entity-media-record'
import { entityMediaViews } from '../entity-media/invalidate-entity-media'

interface UniversePicture {
  universeId: string
  imageUrl: string
  /**
   * In the cached edits, true means the profile picture; false or left out means the gallery.
   */
  isProfileImage?: boolean
}

/** Changes what is cached of a universe at once; whatever else shows its media is read again afterwards. */
function editUniverse<Input extends { universeId: string }>(
  edit: (universe: Universe, input: Input) => Universe,
) {
  return optimisticEdit<Universe, Input>({
    keyOf: ({ universeId }) => queryKeys.universe(universeId),
    edit,
    alsoRefresh: ({ universeId }) => entityMediaViews('universe', universeId, universeId),
  })
}

export function useSetUniverseCover() {
  return useMutation({
    mutationFn: ({ universeId, imageUrl }: UniversePicture) =>
      changeRecord<Universe>(`${universeApiPath(universeId)}/cover`, {
        method: 'PUT',
        body: { image_url: imageUrl },
        failure: saidIn([], 'Failed to update universe image'),
      }),
    ...editUniverse<UniversePicture>((universe, { imageUrl, isProfileImage }) =>
      (isProfileImage ? setProfileMediaOnRecord : addGalleryMediaToRecord)(universe, 'image', imageUrl),
    ),
  })
}

/** Takes a picture out of the gallery, or, as the cover, only off the cover. */
export function useRemoveUniverseImage() {
  // The cached gallery is filtered by exact address, so a picture that is listed twice loses both
  // entries: `['a', 'b', 'a']` without `a` leaves `['b']`. A record without a gallery stays
  // without one.
  return useMutation({
    async mutationFn({ universeId, imageUrl, isProfileImage }: UniversePicture, { client }) {
      // Without the universe in the cache, the removal fails here before any request is sent.
      if (!client.getQueryData(queryKeys.universe(universeId))) throw new Error('Universe data not found')
      const path = universeApiPath(universeId)
      const failure = saidIn(['message'], 'Failed to delete universe image')
      // The cover is cleared by storing an empty `profile_image`. The return matters: going on
      // would take the picture out of the gallery as well.
      if (isProfileImage) {
        await changeRecord(path, { method: 'PUT', body: { profile_image: '' }, failure })
        return
      }
      // The service takes it out of its own gallery: the cached one may lack what came since.
      const removed = { url: imageUrl, media_type: 'image' }
      await changeRecord(`${path}/media/gallery`, { method: 'DELETE', body: removed, failure })
    },
    ...editUniverse<UniversePicture>((universe, { imageUrl, isProfileImage }) =>
      isProfileImage
        ? { ...universe, profile_image: '' }
        : { ...universe, gallery_images: universe.gallery_images?.filter((url) => url !== imageUrl) },
    ),
  })
}

export function useUpdateUniverseFocalPoint() {
  return useMutation({
    // `null` is passed on as a value, so the body still names `focal_point` and the cached record
    // holds `null` for it.
    mutationFn: ({ universeId, focalPoint }: { universeId: string; focalPoint: FocalPoint | null }) =>
      changeRecord<Universe>(`${universeApiPath(universeId)}/focal-point`, {
        method: 'PUT',
        body: { focal_point: focalPoint },
        failure: saidIn([], 'Failed to update focal point'),
      }),
    ...editUniverse<{ universeId: string; focalPoint: FocalPoint | null }>((universe, { focalPoint }) => ({
      ...universe,
      focal_point: focalPoint,
    })),
  })
}
