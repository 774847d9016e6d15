import { useCallback } from 'react'
import { useStateOf } from '@/frontend/components/ui/use-state-of'
import { useMediaVersion, versionedProxyMediaUrl } from '@/frontend/lib/media/media-versions'

interface TileOwner {
  entityType: string
  entityId: string
  updatedAt?: string
}

/**
 * Where the tiles of an entity load their files from. Every upload changes the entity, and with its time in all
 * addresses the whole gallery would load again: they change only with the version of its media.
 */
export function useTileAddress({ entityType, entityId, updatedAt }: TileOwner): (url: string) => string {
  const version = useMediaVersion(entityType, entityId)
  const [since] = useStateOf([entityType, entityId, version].join(), { updatedAt })
  return useCallback(
    (url) => versionedProxyMediaUrl(url, { entityType, entityId, ...since }),
    [entityType, entityId, since],
  )
}
