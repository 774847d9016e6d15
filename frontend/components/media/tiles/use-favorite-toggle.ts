/*
 * Flips the favorite mark in the cache at the click, then hands the request to useAssetChanges,
 * which sends it after earlier changes.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useCallback } from 'react'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import { showChangedAsset } from '@/frontend/lib/media/show-changed-asset'
import { useAssetChanges } from './use-asset-changes'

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
            // `favorite` is still the value from before the click, so this undoes the flip.
            showChangedAsset(client, { id, favorite })
            // Thrown on so that useAssetChanges logs it and shows the notice; swallowed, it would
            // count as a success.
            throw failure
          }
        },
      })
    },
    [client, change],
  )
}
