/*
 * Asks the service how many media of each kind an entity has and caches the answer under the
 * entity's type and id, so components that show the same entity share it. No request is made while
 * either is empty or the caller disables it.
 */
import { useQuery } from '@tanstack/react-query'
import type { EntityMediaCounts } from '@/frontend/lib/media/media-asset'
import { mediaAssetApi } from '@/frontend/lib/media/media-asset-api'

/**
 * One shared object, so the fallback keeps its identity between renders.
 */
const nothing: EntityMediaCounts = { image: 0, video: 0, audio: 0, model_3d: 0, splat_3d: 0 }

interface CountedEntity {
  entityType: string
  entityId: string
  enabled?: boolean
}

export function useEntityMediaCounts({ entityType, entityId, enabled = true }: CountedEntity) {
  const { data, isLoading, isError, refetch } = useQuery({
    queryKey: ['entityMediaCounts', entityType, entityId],
    queryFn: () => mediaAssetApi.counts({ entityType, entityId }),
    enabled: enabled && entityType !== '' && entityId !== '',
    staleTime: 30_000,
  })
  // Zeros also stand in while loading and after a failure without data, so check isLoading and
  // isError before taking them as a count; useEntityMedia does, and falls back to the record's
  // galleries.
  return { counts: data ?? nothing, isLoading, isError, refetch }
}
