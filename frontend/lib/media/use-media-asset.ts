import { useQuery } from '@tanstack/react-query'
import type { MediaAsset } from './media-asset'
import { mediaAssetApi } from './media-asset-api'
import { mediaNotesSettled } from './media-notes'

/** The whole record of an asset, read anew at each opening. */
export function useMediaAsset(id: string) {
  return useQuery({
    queryKey: ['media-asset', id],
    async queryFn() {
      await mediaNotesSettled(id)
      return mediaAssetApi.get(id)
    },
    staleTime: 0,
  })
}

/** Media like this one, without those that have no file. */
export function useRelatedMedia(id: string) {
  return useQuery({
    queryKey: ['related-media', id],
    queryFn: async () => ((await mediaAssetApi.related(id)).items ?? []).filter(hasFile),
  })
}

const hasFile = ({ canonical_url }: MediaAsset) => Boolean(canonical_url?.trim())
