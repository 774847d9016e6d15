import { useQuery } from '@tanstack/react-query'
import { collectionsApi } from '../collections/collections-api'
import { assetUses } from './asset-uses'
import { mediaAssetApi } from './media-asset-api'

/** The names of all that loses a file when it is deleted, beside the given entity. There are none while they aren't known. */
export function useOtherUses(url: string | undefined, entityId?: string): string[] {
  const { data = [] } = useQuery({
    queryKey: ['media-uses', url],
    queryFn: () => findUses(url ?? ''),
    enabled: Boolean(url),
    staleTime: 0,
  })
  return data.filter(({ id }) => id !== entityId).map(({ name }) => name)
}

async function findUses(url: string): Promise<{ id: string; name: string }[]> {
  const { resolved } = await mediaAssetApi.resolve([url])
  const assetId = resolved[url]?.id
  if (!assetId) return []
  const { links = [], collection_ids: boards = [] } = await mediaAssetApi.get(assetId)
  const { collections } = boards.length > 0 ? await collectionsApi.list() : { collections: [] }
  return [
    ...assetUses(links).map((use) => ({ id: use.entity_id, name: use.entity_name })),
    ...collections.filter(({ id }) => boards.includes(id)),
  ]
}
