import { useIsMutating, useMutation, useQueryClient } from '@tanstack/react-query'
import { useMemo } from 'react'
import type { EntityMediaRecord } from '@/frontend/lib/records/entity-records'
import { entityMediaChanges } from './entity-media-changes'
import { filledEntries } from './entity-media-record'
import type { MediaTarget } from './entity-media-requests'
import { useEntityMediaCounts } from './use-entity-media-counts'

interface EntityMediaOptions<Detail> extends MediaTarget {
  /** What the entity's own hook gives; it comes back with the media beside it. */
  detail: Detail
  entity?: EntityMediaRecord
}

/** The media of the entity that a page shows, and all that the page can do to them. */
export function useEntityMedia<Detail extends object>({
  detail,
  entity,
  entityType,
  entityId,
  universeId,
  projectId,
}: EntityMediaOptions<Detail>) {
  const client = useQueryClient()
  const mutationKey = ['entityMedia', entityType, entityId]
  const { mutateAsync: run } = useMutation({
    mutationKey,
    mutationFn: (change: () => Promise<unknown>) => change(),
  })
  const isMutating = useIsMutating({ mutationKey }) > 0
  const { counts, isLoading, isError } = useEntityMediaCounts({ entityType, entityId })

  // Galleries hand these to hundreds of cards, which are drawn again for every new function or list.
  const changes = useMemo(() => {
    const target = { entityType, entityId, universeId, projectId }
    const { refresh, ...followed } = entityMediaChanges(client, target, entity)
    return { refresh, ...throughMutation(followed, run) }
  }, [client, entityType, entityId, universeId, projectId, entity, run])

  const galleries = useMemo(
    () => ({
      galleryImages: filledEntries(entity?.gallery_images),
      galleryVideos: filledEntries(entity?.gallery_videos),
      galleryAudios: filledEntries(entity?.gallery_audios),
      gallery3D: entity?.gallery_3d ?? [],
    }),
    [entity],
  )
  /** Until the service has counted, and where it can't, the record tells; without one, nothing is known. */
  const countOf = (counted: number, gallery: readonly string[]) =>
    isLoading || isError ? entity && gallery.length : counted
  return {
    ...detail,
    ...changes,
    ...galleries,
    isMutating,
    mediaCounts: {
      images: countOf(counts.image, galleries.galleryImages),
      videos: countOf(counts.video, galleries.galleryVideos),
      audios: countOf(counts.audio, galleries.galleryAudios),
    },
  }
}

type Change = (...values: never[]) => Promise<unknown>

/** The same functions, each of which counts as a mutation while it runs. */
function throughMutation<Changes extends Record<string, Change>>(
  changes: Changes,
  run: (change: () => Promise<unknown>) => Promise<unknown>,
): Changes {
  const followed = Object.entries(changes).map(([name, change]) => [
    name,
    (...values: never[]) => run(() => change(...values)),
  ])
  return Object.fromEntries(followed) as Changes
}
