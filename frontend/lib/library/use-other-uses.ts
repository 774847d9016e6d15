/*
 * Finds who uses a file by following its address to an asset, and the asset to its links, works
 * and boards. The hook caches that whole list by address and takes out the asking entity only
 * afterwards, so one cached answer serves every entity.
 */
import { useQuery } from '@tanstack/react-query'
import { mediaAssetApi } from '../media/media-asset-api'
import { collectionsApi } from './collections/collections-api'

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
  const asset = await mediaAssetApi.get(assetId)
  const { links = [], collection_ids: boards = [], mentioned_by: works = [] } = asset
  // The asset knows its boards only by id, so their names need a second request, which is spared
  // when there are none.
  const { collections } = boards.length > 0 ? await collectionsApi.list() : { collections: [] }
  const uses = [
    ...links.map((link) => ({ id: link.entity_id, name: link.entity_name })),
    ...works,
    ...collections.filter(({ id }) => boards.includes(id)),
  ]
  // An entity linked several times counts once.
  return [...new Map(uses.map((use) => [use.id, use])).values()]
}
