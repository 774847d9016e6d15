import type { QueryClient } from '@tanstack/react-query'
import {
  allEntitiesQueryKey,
  type EntityKind,
  entityKindPlural,
  listQueryKeyForEntity,
  queryKeyForEntity,
} from '../cache/entity-keys'
import { queryKeys } from '../cache/query-keys'

/** Has every view of an entity's media read again: the entity, the lists that it stands in, and all asset lists. */
export async function invalidateEntityMedia(
  client: QueryClient,
  entityType: string,
  universeId: string,
  entityId: string,
): Promise<void> {
  const keys = [
    ...entityKeys(entityType, universeId, entityId),
    queryKeys.universeImages(universeId),
    queryKeys.universeAudios(universeId),
    ['entityMediaAssets', entityType, entityId],
    ['entityMediaAssetTags', entityType, entityId],
    ['entityMediaCounts', entityType, entityId],
    ['universeMediaAssets', universeId],
    ['universeMediaAssetTags', universeId],
  ]
  await Promise.all(keys.map((queryKey) => client.invalidateQueries({ queryKey })))
}

function entityKeys(entityType: string, universeId: string, entityId: string): string[][] {
  // Scenes are cached under several keys, some of which name a movie that isn't known here.
  if (entityType === 'scene') return [['scene'], ['scenes'], queryKeys.allEntities('scenes')]
  const keys = [
    queryKeyForEntity(entityType, universeId, entityId),
    listQueryKeyForEntity(entityType, universeId),
    Object.hasOwn(entityKindPlural, entityType) ? allEntitiesQueryKey(entityType as EntityKind) : undefined,
  ]
  return keys.filter((key) => key !== undefined)
}
