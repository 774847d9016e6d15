/*
 * Joins an entity's own detail with its media lists, counts and changes for a page. Each change
 * except `refresh` runs through one shared mutation, so that `isMutating` covers them all.
 */
import { useIsMutating, useMutation, useQueryClient } from '@tanstack/react-query'
import type { EntityMediaRecord } from '../entities/entity-records'
import { entityMediaChanges } from './entity-media-changes'
import { filledEntries } from './entity-media-record'
import type { MediaTarget } from './entity-media-requests'
import { useEntityMediaCounts } from './use-entity-media-counts'

interface EntityMediaOptions<Detail> extends MediaTarget {
  /** What the entity's own hook gives; it comes back with the media beside it. */
  detail: Detail
  entity?: EntityMediaRecord
}

type Changes = ReturnType<typeof entityMediaChanges>

/** The media of the entity that a page shows, and all that the page can do to them. */
export function useEntityMedia<Detail extends object>({
  detail,
  entity,
  ...target
}: EntityMediaOptions<Detail>) {
  const { entityType, entityId } = target
  const client = useQueryClient()
  // Every use of this hook for the same entity has this key, so `isMutating` also reports changes
  // begun by another component.
  const mutationKey = ['entityMedia', entityType, entityId]
  const { mutateAsync: run } = useMutation({
    mutationKey,
    // The mutation's variable is the work itself, which lets one mutation serve changes with
    // different arguments.
    mutationFn: (change: () => Promise<unknown>) => change(),
  })
  const isMutating = useIsMutating({ mutationKey }) > 0
  const { counts, isLoading, isError } = useEntityMediaCounts({ entityType, entityId })

  // `refresh` is taken out so that calling it doesn't count as a change.
  const { refresh, ...changes } = entityMediaChanges(client, target, entity)
  const followed = Object.fromEntries(
    Object.entries(changes).map(([name, change]) => [
      name,
      (...values: unknown[]) => run(() => (change as (...values: unknown[]) => Promise<unknown>)(...values)),
    ]),
  ) as Omit<Changes, 'refresh'>

  const galleryImages = filledEntries(entity?.gallery_images)
  const galleryVideos = filledEntries(entity?.gallery_videos)
  const galleryAudios = filledEntries(entity?.gallery_audios)
  // Until the counts arrive, or when they fail, the lengths of the record's own lists stand in.
  const isCounted = !isLoading && !isError
  // Later names win: a change replaces a member of `detail` with the same name.
  return {
    ...detail,
    ...followed,
    refresh,
    isMutating,
    galleryImages,
    galleryVideos,
    galleryAudios,
    gallery3D: entity?.gallery_3d ?? [],
    mediaCounts: {
      images: isCounted ? counts.image : galleryImages.length,
      videos: isCounted ? counts.video : galleryVideos.length,
      audios: isCounted ? counts.audio : galleryAudios.length,
    },
  }
}
