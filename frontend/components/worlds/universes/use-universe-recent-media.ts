import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'
import { collectUniverseRecentMedia, type RecentMediaEntry, type RecentMediaScope } from './recent-media'

/** Archived pictures are dropped afterwards, so more are looked at than shown. */
const mostCandidates = 60

const addressesOf = ({ imageUrl, videoUrl }: RecentMediaEntry) =>
  videoUrl ? [imageUrl, videoUrl] : [imageUrl]

/** The newest pictures of a universe that nobody has archived. */
export function useUniverseRecentMedia(scope: RecentMediaScope, limit = 6): RecentMediaEntry[] {
  const { universeId, universe, characters, places, items, projects } = scope
  const candidates = useMemo(
    () =>
      collectUniverseRecentMedia(
        { universeId, universe, characters, places, items, projects },
        Math.min(3 * limit, mostCandidates),
      ),
    [universeId, universe, characters, places, items, projects, limit],
  )
  const addresses = useMemo(() => [...new Set(candidates.flatMap(addressesOf))], [candidates])
  const { data } = useQuery({
    queryKey: ['recentMediaArchiveCheck', universeId, addresses],
    queryFn: () => mediaAssetApi.resolve(addresses),
    enabled: addresses.length > 0,
    staleTime: 30_000,
    // A new picture asks anew. Until the answer, what was archived before stays away.
    placeholderData: keepPreviousData,
  })
  return useMemo(() => {
    const isArchived = (address: string) => data?.resolved[address]?.status === 'archived'
    return candidates.filter((entry) => !addressesOf(entry).some(isArchived)).slice(0, limit)
  }, [candidates, data, limit])
}
