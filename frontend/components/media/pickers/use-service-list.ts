import { useState } from 'react'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import type { MediaAssetType } from '@/frontend/lib/media/media-asset'
import {
  DEFAULT_MEDIA_FILTERS,
  hasActiveMediaFilters,
  type MediaFilters,
  toMediaAssetFilters,
} from '@/frontend/lib/media/media-filters'
import { useEntityMediaAssets, useUniverseMediaAssets } from '@/frontend/lib/media/use-media-assets'

/** The media of an entity as far as they are loaded; the service filters them, since it alone has all. */
export function useEntityMediaList(
  entity: { entityType: string; entityId: string },
  mediaType: MediaAssetType,
  isOpen: boolean,
) {
  const [filters, setFilters] = useState(DEFAULT_MEDIA_FILTERS)
  const wanted = toMediaAssetFilters(filters)
  const list = useEntityMediaAssets({ ...entity, mediaType, filters: wanted, enabled: isOpen })
  return listForPicker(list, filters, setFilters)
}

/** The media of a whole universe, likewise. */
export function useUniverseMediaList(universeId: string, mediaType: MediaAssetType, isOpen: boolean) {
  const [filters, setFilters] = useState(DEFAULT_MEDIA_FILTERS)
  const wanted = toMediaAssetFilters(filters)
  const list = useUniverseMediaAssets({ universeId, mediaType, filters: wanted, enabled: isOpen })
  return listForPicker(list, filters, setFilters)
}

function listForPicker(
  { assets, availableTags, error, nextPageError, ...list }: ReturnType<typeof useUniverseMediaAssets>,
  filters: MediaFilters,
  onFiltersChange: (filters: MediaFilters) => void,
) {
  const isFiltered = hasActiveMediaFilters(filters)
  return {
    assets,
    isFiltered,
    /** A filter that has emptied the list can still be taken back. */
    hasToolbar: assets.length > 0 || isFiltered || list.isLoading,
    bar: { filters, onFiltersChange, availableTags },
    /** What the picker tells of the list. A further page that fails says so itself. */
    state: {
      query: { ...list, error: nextPageError ? null : error },
      nextPage: list.hasNextPage && {
        isLoading: list.isFetchingNextPage,
        failure: nextPageError ? humanizeError(nextPageError) : undefined,
        onClick: () => void list.fetchNextPage(),
      },
    },
  }
}
