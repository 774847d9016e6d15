import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query'
import { useCallback, useMemo } from 'react'
import type { MediaAsset } from './media-asset'
import { mediaAssetApi } from './media-asset-api'
import { showChangedAsset } from './show-changed-asset'

/** What the service tells of an asset when asked by its address. */
export type MediaSummary = Partial<MediaAsset>

type Summaries = Record<string, MediaSummary>

const summariesKey = 'media-summaries'
const none: Summaries = {}

/** The media records behind a list of addresses. */
export function useMediaSummaries(addresses: readonly string[] | null | undefined) {
  const client = useQueryClient()
  // The same addresses in another order share one query.
  const asked = useMemo(() => [...new Set(addresses ?? [])].sort(), [addresses])
  // A picker may ask for 20,000: written out at every drawing, the key would hold up whoever types there.
  const queryHash = useMemo(() => JSON.stringify([summariesKey, asked]), [asked])
  const {
    data,
    isLoading: isFirstLoading,
    isPlaceholderData,
    isFetching,
    error,
    refetch,
  } = useQuery({
    queryKey: [summariesKey, asked],
    queryKeyHashFn: () => queryHash,
    queryFn: async () => (await mediaAssetApi.resolve(asked)).resolved,
    enabled: asked.length > 0,
    staleTime: 60_000,
    // Else what is archived would show for a moment whenever a file joins the list.
    placeholderData: keepPreviousData,
  })
  const isLoading = isFirstLoading || (isPlaceholderData && isFetching)
  const summaries = data ?? none

  const getSummary = useCallback(
    (address: string): MediaSummary | undefined => summaries[address],
    [summaries],
  )
  const patchSummary = useCallback(
    (address: string, record: MediaSummary) => {
      const id = record.id ?? summaries[address]?.id
      if (id) showChangedAsset(client, { ...record, id })
    },
    [client, summaries],
  )
  return useMemo(
    () => ({ summaries, getSummary, patchSummary, isLoading, error, refetch }),
    [summaries, getSummary, patchSummary, isLoading, error, refetch],
  )
}
