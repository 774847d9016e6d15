/*
 * Feeds one universe into the shared entity media hook, wrapping its data, error, loading flag and
 * refetch as the single part of `detail`.
 */
import { useEntityMedia } from '../entity-media/use-entity-media'
import { useUniverse } from './use-universe'

export function useUniverseGallery(universeId = '') {
  const { data: universe, error, isLoading, refetch } = useUniverse(universeId)
  return useEntityMedia({
    detail: {
      universe,
      error: { universe: error },
      isLoading: { universe: isLoading },
      refetch: { universe: refetch },
    },
    entity: universe,
    entityType: 'universe',
    entityId: universeId,
    universeId,
  })
}
