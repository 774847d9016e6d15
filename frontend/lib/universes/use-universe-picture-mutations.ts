import { useMutation } from '@tanstack/react-query'
import { queryKeys } from '../cache/query-keys'
import { universeApiPath } from '../entities/entity-queries'
import type { FocalPoint, Universe } from '../entities/entity-records'
import { optimisticEdit, withPicture } from '../entities/optimistic-edit'
import { changeRecord, saidIn } from '../entities/record-request'

interface UniversePicture {
  universeId: string
  imageUrl: string
  isProfileImage?: boolean
}

/** Changes what is cached of a universe at once; its media lists are read again afterwards. */
function editUniverse<Input extends { universeId: string }>(
  edit: (universe: Universe, input: Input) => Universe,
) {
  return optimisticEdit<Universe, Input>({
    keyOf: ({ universeId }) => queryKeys.universe(universeId),
    edit,
    alsoRefresh: ({ universeId }) => [
      ['entityMediaAssets', 'universe', universeId],
      ['entityMediaAssetTags', 'universe', universeId],
    ],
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
    ...editUniverse<UniversePicture>((universe, { imageUrl, isProfileImage }) => ({
      ...universe,
      ...(isProfileImage && { profile_image: imageUrl }),
      gallery_images: withPicture(universe.gallery_images, imageUrl),
    })),
  })
}

/** Takes a picture out of the gallery, or, as the cover, only off the cover. */
export function useRemoveUniverseImage() {
  return useMutation({
    // Each removal builds on the gallery that the one before has left: sent together, the last would win.
    scope: { id: 'universe-pictures' },
    async mutationFn(picture: UniversePicture, { client }) {
      const universe = client.getQueryData<Universe>(queryKeys.universe(picture.universeId))
      if (!universe) throw new Error('Universe data not found')
      return changeRecord<Universe>(universeApiPath(picture.universeId), {
        method: 'PUT',
        // Only what changed: other fields of the cached record may be older than the stored ones.
        body: withoutPicture(universe, picture),
        failure: saidIn(['message'], 'Failed to delete universe image'),
      })
    },
    ...editUniverse<UniversePicture>((universe, picture) => ({
      ...universe,
      ...withoutPicture(universe, picture),
    })),
  })
}

function withoutPicture(
  universe: Universe,
  { imageUrl, isProfileImage }: UniversePicture,
): Partial<Universe> {
  if (isProfileImage) return { profile_image: '' }
  return { gallery_images: (universe.gallery_images ?? []).filter((url) => url !== imageUrl) }
}

export function useUpdateUniverseFocalPoint() {
  return useMutation({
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
