import { useMemo } from 'react'
import type { GalleryMediaType } from '@/frontend/components/media/tiles/gallery-files'
import {
  favoritesFirst,
  galleryAssetQuery,
  type MediaGalleryFilters,
} from '@/frontend/lib/media/gallery-filters'
import { useEntityMediaAssets } from '@/frontend/lib/media/use-media-assets'

interface ListedGallery {
  entityType: string
  entityId: string
  mediaType: GalleryMediaType
}

/** The media of a gallery as far as they are loaded, in their order. */
export function useGalleryList(gallery: ListedGallery, filters: MediaGalleryFilters) {
  const list = useEntityMediaAssets({ ...gallery, filters: galleryAssetQuery(filters) })
  const { assets } = list
  const shown = useMemo(
    // Only what is loaded can be put in order.
    () => (filters.sort === 'favorites_first' ? favoritesFirst(assets, (asset) => asset) : assets),
    [assets, filters.sort],
  )
  return { ...list, assets: shown }
}

export type GalleryList = ReturnType<typeof useGalleryList>
