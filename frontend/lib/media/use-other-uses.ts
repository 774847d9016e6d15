import { useQuery } from '@tanstack/react-query'
import { assetUses } from './asset-uses'
import { mediaAssetApi } from './media-asset-api'

/** The names of all that uses a file, beside the given entity. There are none while they aren't known. */
export function useOtherUses(url: string | undefined, entityId?: string): string[] {
  const { data = [] } = useQuery({
    queryKey: ['media-uses', url],
    queryFn: async () => {
      if (!url) return []
      const { resolved } = await mediaAssetApi.resolve([url])
      const id = resolved[url]?.id
      return id ? assetUses((await mediaAssetApi.get(id)).links ?? []) : []
    },
    enabled: Boolean(url),
    staleTime: 0,
  })
  return data.filter((use) => use.entity_id !== entityId).map((use) => use.entity_name)
}
