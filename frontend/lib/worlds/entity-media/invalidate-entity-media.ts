import type { QueryClient } from '@tanstack/react-query'
import {
  allEntitiesQueryKey,
  type EntityKind,
  entityKindPlural,
  listQueryKeyForEntity,
  queryKeyForEntity,
} from '@/frontend/lib/cache/entity-keys'
import { queryKeys } from '@/frontend/lib/cache/query-keys'

/** Has every view of an entity's media read again: the entity, the lists that it stands in, and all asset lists. */
export async function invalidateEntityMedia(
  client: QueryClient,
  entityType: string,
  universeId: string,
  entityId: string,
): Promise<void> {
  // Scenes are cached under several keys, some of which name a movie that isn't known here.
  const entity = entityType === 'scene' ? ['scene'] : queryKeyForEntity(entityType, universeId, entityId)
  const keys = [...entityMediaViews(entityType, universeId, entityId), ...(entity ? [entity] : [])]
  await Promise.all(keys.map((queryKey) => client.invalidateQueries({ queryKey })))
}

/** The keys of whatever else shows an entity's media. */
export function entityMediaViews(entityType: string, universeId: string, entityId: string): string[][] {
  return [
    ...listKeys(entityType, universeId),
    queryKeys.universeImages(universeId),
    queryKeys.universeAudios(universeId),
    ['entityMedia', universeId, entityType, entityId],
    ['entityMediaAssets', entityType, entityId],
    ['entityMediaAssetTags', entityType, entityId],
    ['entityMediaCounts', entityType, entityId],
    ['universeMediaAssets', universeId],
    ['universeMediaAssetTags', universeId],
  ]
}

function listKeys(entityType: string, universeId: string): string[][] {
  if (entityType === 'scene') return [['scenes'], queryKeys.allEntities('scenes')]
  const list = listQueryKeyForEntity(entityType, universeId)
  if (!list) return []
  const isInUniverse = Object.hasOwn(entityKindPlural, entityType)
  return isInUniverse ? [list, allEntitiesQueryKey(entityType as EntityKind)] : [list]
}
