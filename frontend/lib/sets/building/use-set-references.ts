import { useInfiniteQuery } from '@tanstack/react-query'
import { useEffect, useMemo, useState } from 'react'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import type { FoundMediaAsset } from '@/frontend/lib/media/media-search-api'
import { sameMediaUrl } from '@/frontend/lib/media/same-media-url'
import { toggled } from '@/frontend/lib/values/toggled'
import type { SetBuildScope } from './set-job'
import type { targetGrids } from './set-job-request'
import { useSetDescription } from './use-set-description'
import { setPicturesKey } from './use-set-jobs'

export const mostReferences = 16

/** How many pictures are read at once, and shown at first. */
const pageSize = 40

interface ReferenceOptions {
  scope: SetBuildScope
  initialFormat?: keyof typeof targetGrids
  initialPrompt?: string
  /** A picture of the universe that is chosen as soon as it is found. */
  initialImageUrl?: string
  isShown?: boolean
  /** Counts how often the pictures were opened: each time, they are read anew. */
  opening?: number
}

/** The pictures of a universe from which a set can begin, and what somebody has chosen of them. */
export function useSetReferences({
  scope,
  initialFormat = '16:9',
  initialPrompt,
  initialImageUrl,
  isShown = true,
  opening = 0,
}: ReferenceOptions) {
  const universeId = scope.universe_id
  const query = useInfiniteQuery({
    queryKey: [...setPicturesKey(universeId), opening],
    queryFn: ({ pageParam: cursor }) =>
      mediaAssetApi.listForUniverse({ universeId, type: 'image', cursor, limit: pageSize }),
    enabled: isShown,
    initialPageParam: '',
    getNextPageParam: ({ next_cursor }) => next_cursor || undefined,
    // Read afresh each time, and only the first page, however many a search has gone through.
    gcTime: 0,
  })
  const { hasNextPage, isFetching, isError, fetchNextPage } = query
  const [choice, setChoice] = useState<readonly string[]>()
  const [shown, setShown] = useState(pageSize)
  const [format, setFormat] = useState(initialFormat)
  const description = useSetDescription(scope, initialPrompt)

  const pages = query.data?.pages ?? []
  const loaded: readonly FoundMediaAsset[] = pages.flatMap(({ assets }) => assets)
  const first = useMemo(
    () => query.data?.pages.flatMap(({ assets }) => assets).slice(0, shown) ?? [],
    [query.data, shown],
  )
  const initial = initialImageUrl && !choice ? findPicture(loaded, initialImageUrl) : undefined
  const chosen = choice ?? (initial ? [initial.id] : [])

  // The picture may lie thousands of pages away. Whoever chooses another one needn't wait for it.
  const isSearching = isShown && Boolean(initialImageUrl) && !choice && !initial
  // A page can come so fast that nobody sees it being fetched, so they are counted.
  const searched = isSearching && hasNextPage && !isFetching && !isError ? pages.length : 0
  useEffect(() => {
    if (searched > 0) void fetchNextPage()
  }, [searched, fetchNextPage])

  return {
    query,
    /** Those that are shown, after what was chosen from further below. */
    pictures: [...loaded.slice(shown).filter(({ id }) => chosen.includes(id)), ...loaded.slice(0, shown)],
    /** The newest of them, in their own order. The list stays the same until there are others. */
    listed: first as readonly FoundMediaAsset[],
    hasMore: hasNextPage || loaded.length > shown,
    showMore: () => {
      setShown(shown + pageSize)
      if (hasNextPage && loaded.length < shown + pageSize) void fetchNextPage()
    },
    chosen,
    toggle: (id: string) => setChoice(toggled(chosen, id)),
    format,
    setFormat,
    ...description,
  }
}

/** Among thousands of pictures, so only those whose file has the same name are looked at closely. */
function findPicture(pictures: readonly FoundMediaAsset[], address: string) {
  const name = /[^/?#]*(?=$|[?#])/.exec(address)?.[0] ?? ''
  return pictures.find(({ canonical_url: url }) => url.includes(name) && sameMediaUrl(url, address))
}

export type SetReferences = ReturnType<typeof useSetReferences>
