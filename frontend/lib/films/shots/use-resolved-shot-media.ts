import { useQueries, useQueryClient, type UseQueryResult } from '@tanstack/react-query'
import { useCallback, useMemo, useState } from 'react'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { assetKey, assetQuery } from '@/frontend/lib/media/use-media-asset'
import { type MediaAssetView, type ResolvedMedia, resolveMediaAssetView } from '../takes/media-asset-view'

const unavailable: MediaAssetView = { url: '', type: 'image', unavailable: true }

/** What the screens of a sequence show of its media. Those that are still being read are missing. */
export function useResolvedShotMedia(shown: readonly string[]) {
  const client = useQueryClient()
  const [ensured, setEnsured] = useState<readonly string[]>([])
  const list = [...new Set([...shown, ...ensured])].filter(Boolean).join()
  const ids = useMemo(() => list.split(',').filter(Boolean), [list])
  const combine = useCallback(
    (results: UseQueryResult<MediaAsset>[]): ResolvedMedia =>
      Object.fromEntries(
        results.flatMap(({ data, isError }, index) => {
          const view = data ? (resolveMediaAssetView(data) ?? unavailable) : isError && unavailable
          return view ? [[ids[index], view]] : []
        }),
      ),
    [ids],
  )
  const resolved = useQueries({
    queries: useMemo(() => ids.map((id) => ({ ...assetQuery(id), staleTime: 5 * 60_000 })), [ids]),
    combine,
  })

  /** Has a file looked for that no Shot on the page shows yet; `force` looks again. */
  const ensure = useCallback(
    (id: string, force = false) => {
      setEnsured((now) => (now.includes(id) ? now : [...now, id]))
      if (force) void client.resetQueries({ queryKey: assetKey(id), exact: true })
    },
    [client],
  )
  /** Players know better than records how long a clip is. */
  const setDuration = useCallback(
    (id: string, seconds: number) => {
      if (!Number.isFinite(seconds) || seconds <= 0) return
      client.setQueryData<MediaAsset>(assetKey(id), (asset) => {
        if (!asset?.variants || asset.variants.every(({ duration }) => duration === seconds)) return asset
        return { ...asset, variants: asset.variants.map((variant) => ({ ...variant, duration: seconds })) }
      })
    },
    [client],
  )
  return { resolved, ensure, setDuration }
}
