import { useQueryClient } from '@tanstack/react-query'
import { useCallback } from 'react'
import { useAssetChanges } from './use-asset-changes'
import type { MediaAsset } from '@/frontend/lib/media/files/media-asset'
import { mediaAssetApi } from '@/frontend/lib/media/files/media-asset-api'
import { showChangedAsset } from '@/frontend/lib/media/files/show-changed-asset'

/** Marks a medium as a favorite or takes the mark away, shown at once and undone where it fails. */
export function useFavoriteToggle() {
  const client = useQueryClient()
  const { change } = useAssetChanges()
  return useCallback(
    ({ id, favorite }: Pick<MediaAsset, 'id' | 'favorite'>) => {
      showChangedAsset(client, { id, favorite: !favorite })
      change({
        id,
        field: 'favorite',
        async send() {
          try {
            return await (favorite ? mediaAssetApi.unfavorite(id) : mediaAssetApi.favorite(id))
          } catch (failure) {
            showChangedAsset(client, { id, favorite })
            throw failure
          }
        },
      })
    },
    [client, change],
  )
}
