import { useQuery, useQueryClient } from '@tanstack/react-query'
import { fetchPlaygroundGlbCatalog, type GlbCatalogEntry } from './glb-catalog'

const none: GlbCatalogEntry[] = []

/** The models of a universe that can be placed. Whoever opens the list sees what has been made meanwhile. */
export function usePlaygroundGlbCatalog(universeId: string | undefined, enabled = true) {
  const client = useQueryClient()
  const queryKey = ['playground-glb-catalog', universeId]
  const isEnabled = enabled && Boolean(universeId)
  const { data, error, isFetching, isFetched } = useQuery({
    queryKey,
    queryFn: () => fetchPlaygroundGlbCatalog(universeId ?? ''),
    enabled: isEnabled,
    staleTime: 0,
    gcTime: 5 * 60_000,
    refetchOnMount: 'always',
  })
  return {
    catalog: data ?? none,
    isLoading: isEnabled && (isFetching || (data === undefined && !error)),
    isSettled: isFetched,
    error,
    refreshCatalog: async () => {
      if (universeId) await client.invalidateQueries({ queryKey })
    },
  }
}
