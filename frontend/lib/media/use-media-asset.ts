import { type QueryClient, queryOptions, useQuery } from '@tanstack/react-query'
import { apiPath } from '@/frontend/lib/api/api-client'
import { readTogether } from '@/frontend/lib/api/read-together'
import type { MediaAsset } from './media-asset'
import { mediaAssetApi } from './media-asset-api'
import { mediaNotesSettled } from './media-notes'

/** The whole record of an asset, read anew at each opening. */
export function useMediaAsset(id: string) {
  return useQuery(assetQuery(id))
}

/** Resolves once an asset's record is there. */
export async function mediaAssetLoaded(client: QueryClient, id: string): Promise<void> {
  await client.ensureQueryData(assetQuery(id))
}

export const assetKey = (id: string) => ['media-asset', id]
export const assetQuery = (id: string) =>
  queryOptions({
    queryKey: assetKey(id),
    queryFn: ({ client }) => readAsset(client, id),
    staleTime: 0,
  })

async function readAsset(client: QueryClient, id: string): Promise<MediaAsset> {
  const countChanges = () => client.getQueryState(assetKey(id))?.dataUpdateCount
  const changes = countChanges()
  await mediaNotesSettled(id)
  const together = (await readTogether(apiPath`/media/${id}`)) as MediaAsset | undefined
  const asset = together ?? (await mediaAssetApi.get(id))
  // What was changed meanwhile, the answer may not know yet: it would take it back.
  return changes === countChanges() ? asset : readAsset(client, id)
}

/** Media like this one, without those that have no file. */
export function useRelatedMedia(id: string) {
  return useQuery({
    queryKey: ['related-media', id],
    queryFn: async () => ((await mediaAssetApi.related(id)).items ?? []).filter(hasFile),
  })
}

const hasFile = ({ canonical_url }: MediaAsset) => Boolean(canonical_url?.trim())
