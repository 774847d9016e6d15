/*
 * Reads media assets page by page for an entity or a universe, together with the tags to filter
 * them by. Both exported hooks turn their arguments into cache keys and two reading functions, and
 * `useAssetList` runs the queries from these. Loaded pages are joined and filtered once more on
 * the client, so an asset whose marks change in the loaded data drops out or returns without a new
 * request. When that filter leaves nothing and the service has more, further pages are fetched
 * unasked.
 */
import { useInfiniteQuery, useQuery, useQueryClient } from '@tanstack/react-query'
import { useCallback, useEffect, useMemo } from 'react'
import type { MediaAsset, MediaAssetType } from './media-asset'
import { type MediaAssetPage, mediaAssetApi } from './media-asset-api'
import { hasMarks } from './media-filters'
import { showChangedAsset } from './show-changed-asset'

const MEDIA_ASSET_PAGE_SIZE = 30

interface AssetFilters {
  status?: string
  favorite?: boolean
  tags?: string[]
}

interface EntityAssetFilters extends AssetFilters {
  role?: string
  sort?: string
}

interface AssetListOptions<Filters> {
  mediaType?: MediaAssetType
  filters?: Filters
  enabled?: boolean
  pageSize?: number
}

/** One page after another, and the tags to filter by. */
interface AssetList {
  listKey: unknown[]
  tagKey: unknown[]
  filters: EntityAssetFilters
  readPage: (page: { cursor?: string; limit: number }) => Promise<MediaAssetPage>
  readTags: () => Promise<{ tags: string[] }>
  enabled: boolean
  pageSize?: number
}

export function useEntityMediaAssets({
  entityType,
  entityId,
  mediaType,
  filters = {},
  enabled = true,
  pageSize,
}: AssetListOptions<EntityAssetFilters> & { entityType: string; entityId: string }) {
  const client = useQueryClient()
  const entity = { entityType, entityId, type: mediaType }
  // Each missing filter gets a fixed word in the key, so `{}` and `{ favorite: false }` share one
  // cached list. Tags are joined in the given order: `['a', 'b']` becomes `a,b`, and the reverse
  // order is another entry.
  const { status, favorite = false, role, tags, sort } = filters
  const list = useAssetList({
    listKey: [
      'entityMediaAssets',
      entityType,
      entityId,
      mediaType ?? 'all',
      status ?? 'all',
      favorite,
      role ?? 'all',
      tags?.join() ?? '',
      sort ?? 'default',
    ],
    tagKey: ['entityMediaAssetTags', entityType, entityId, mediaType ?? 'all'],
    filters,
    // The page is spread last, so its cursor and limit win over fields of the same name.
    readPage: (page) => mediaAssetApi.list({ ...entity, ...filters, ...page }),
    // Tags are asked for without the filters, which is why `tagKey` leaves them out: choosing one
    // doesn't narrow the choice of the others.
    readTags: () => mediaAssetApi.listEntityTags(entity),
    enabled: enabled && entityType !== '' && entityId !== '',
    pageSize,
  })

  // The `id` comes after the changes, so an id among them can't redirect the update to another
  // asset.
  const patchAsset = useCallback(
    (id: string, changes: Partial<MediaAsset>) => showChangedAsset(client, { ...changes, id }),
    [client],
  )
  return { ...list, patchAsset }
}

export function useUniverseMediaAssets({
  universeId,
  mediaType,
  filters = {},
  enabled = true,
  pageSize,
}: AssetListOptions<AssetFilters> & { universeId: string }) {
  const universe = { universeId, type: mediaType }
  const { status, favorite = false, tags } = filters
  return useAssetList({
    listKey: [
      'universeMediaAssets',
      universeId,
      mediaType ?? 'all',
      status ?? 'all',
      favorite,
      tags?.join() ?? '',
    ],
    tagKey: ['universeMediaAssetTags', universeId, mediaType ?? 'all'],
    filters,
    readPage: (page) => mediaAssetApi.listForUniverse({ ...universe, ...filters, ...page }),
    readTags: () => mediaAssetApi.listUniverseTags(universe),
    enabled: enabled && universeId !== '',
    pageSize,
  })
}

function useAssetList({
  listKey,
  tagKey,
  filters: { status, favorite, role, tags: wantedTags },
  readPage,
  readTags,
  enabled,
  pageSize = MEDIA_ASSET_PAGE_SIZE,
}: AssetList) {
  const {
    data,
    fetchNextPage,
    hasNextPage,
    isFetchingNextPage,
    isFetchNextPageError,
    isFetching,
    isLoading,
    isError,
    error,
    refetch,
  } = useInfiniteQuery({
    queryKey: listKey,
    queryFn: ({ pageParam }) => readPage({ cursor: pageParam, limit: pageSize }),
    initialPageParam: '',
    // An empty or null cursor must become undefined, which tells the query that no page follows.
    // An empty string would count as a further page and ask for the first one again.
    getNextPageParam: ({ next_cursor }) => next_cursor || undefined,
    enabled,
    staleTime: 30_000,
  })
  const tags = useQuery({ queryKey: tagKey, queryFn: readTags, enabled, staleTime: 60_000 })
  // As a string the tags compare by value, so a caller that passes a new but equal array at each
  // render doesn't cause the list to be filtered again.
  const tagList = wantedTags?.join()
  const assets = useMemo(() => {
    const wanted = { status, favorite, role, tags: tagList?.split(',').filter(Boolean) }
    const loaded = data?.pages.flatMap((page) => page.assets) ?? []
    // One that was archived meanwhile leaves the list, and is back in its place once restored.
    return loaded.filter((asset) => hasMarks(asset, wanted))
  }, [data, status, favorite, role, tagList])

  // Whoever works through a filtered list empties it, though the service has more that match.
  const isUsedUp = assets.length === 0 && hasNextPage && !isError
  // If the fetched page has no match either, `isFetchingNextPage` falls back to false and the
  // effect runs again. This goes on until something matches, the pages end or a request fails;
  // without `!isError` above, a failing request would be repeated endlessly.
  useEffect(() => {
    if (isUsedUp && !isFetchingNextPage) void fetchNextPage()
  }, [isUsedUp, isFetchingNextPage, fetchNextPage])
  // `isLoading` stays true during that search, so a list that is about to fill isn't taken for an
  // empty one.
  return {
    assets,
    availableTags: tags.data?.tags ?? noTags,
    fetchNextPage,
    hasNextPage,
    isFetchingNextPage,
    /** Why the next page didn't come. What was loaded before stays. */
    nextPageError: isFetchNextPageError ? error : null,
    isFetching,
    isLoading: isLoading || isUsedUp,
    isError,
    error,
    refetch,
  }
}

/**
 * One shared array keeps the same identity between renders while no tags are there.
 */
const noTags: string[] = []
