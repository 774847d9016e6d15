/*
 * Links a stored medium to an entity in one mutation, whether it is given as an address or as an
 * asset. The type is checked first, then the medium is appended through entityMediaChanges, and
 * the type is returned. Both ways share one pending flag.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query'
import type { MediaAsset, MediaAssetType } from '@/frontend/lib/media/media-asset'
import { entitySupportsMediaType } from '@/frontend/lib/media/media-support'
import { entityMediaChanges } from '@/frontend/lib/worlds/entity-media/entity-media-changes'
import type { MediaTarget } from '@/frontend/lib/worlds/entity-media/entity-media-requests'

interface Link {
  url: string
  type: MediaAssetType
}

/** Puts media that are stored already into an entity's gallery, too. Each way gives the type of what was linked. */
export function useLinkMediaToEntity(target: MediaTarget, defaultType: MediaAssetType) {
  const client = useQueryClient()
  const { mutateAsync: link, isPending: isLinking } = useMutation({
    async mutationFn({ url, type }: Link) {
      const is3D = type === 'model_3d' || type === 'splat_3d'
      // 3D media skip the check of the entity's type. The error is thrown before anything is
      // appended, so a refusal changes nothing and reaches the caller as a rejected promise.
      if (!is3D && !entitySupportsMediaType(target.entityType, type)) {
        throw new Error(`${target.entityType} does not support ${type} media`)
      }
      await entityMediaChanges(client, target).appendMedia(type, url)
      return type
    },
  })
  return {
    // An address carries no type, so the default of the hook is used. An asset brings its own.
    linkUrl: (url: string) => link({ url, type: defaultType }),
    linkAsset: ({ canonical_url: url, type }: MediaAsset) => link({ url, type }),
    isLinking,
  }
}
