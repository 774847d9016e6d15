/*
 * Describes how universes and the entities in them are fetched, as query options made of a cache
 * key and a function that loads the data. Each query goes through one helper, which adds the
 * shared defaults and the time limit, and each answer passes through `readEntity` before it is
 * returned, so the cache holds records that pages can show.
 */
import { fetchWithTimeout } from '../api/fetch-with-timeout'
import { defaultQueryOptions } from '../cache/default-query-options'
import {
  entityDetailApiPath,
  entityDetailQueryKey,
  type EntityKind,
  entityListApiPath,
  entityListQueryKey,
} from '../cache/entity-keys'
import { queryKeys } from '../cache/query-keys'
import type { EntityRecords, Universe } from './entity-records'
import { readEntity } from './read-entity'

type Reading<Data> = typeof defaultQueryOptions & { queryKey: string[]; queryFn: () => Promise<Data> }

/** How a query reads `path`. Universes answer within 5 s, what they hold within 10. */
function reading<Data>(
  queryKey: string[],
  path: string,
  timeLimit: number,
  complete = (answer: Data) => answer,
): Reading<Data> {
  // `complete` runs inside the query function, so an error it throws fails the query like a failed
  // request.
  const queryFn = async () => complete(await fetchWithTimeout<Data>(path, {}, timeLimit))
  return { ...defaultQueryOptions, queryKey, queryFn }
}

export function universeApiPath(universeId: string): string {
  // Encoding keeps an id in one segment of the path: 'a/b' becomes 'a%2Fb'.
  return `/api/universes/${encodeURIComponent(universeId)}`
}

export function universesQuery(): Reading<Universe[]> {
  // Read as unknown, since the answer is only taken for a list after the check below.
  const { queryFn, ...query } = reading<unknown>(queryKeys.universes(), '/api/universes', 5_000)
  return {
    ...query,
    // Most pages share this entry, and would trip over anything but a list.
    queryFn: async () => {
      const answer = await queryFn()
      if (!Array.isArray(answer)) throw new Error('The list of universes did not arrive.')
      return answer.map(readEntity)
    },
  }
}

export const universeQuery = (universeId: string) =>
  reading<Universe>(queryKeys.universe(universeId), universeApiPath(universeId), 5_000, readEntity)

export function entityQuery<Kind extends EntityKind>(
  kind: Kind,
  universeId: string,
  entityId: string,
): Reading<EntityRecords[Kind]> {
  const path = entityDetailApiPath(kind, universeId, entityId)
  return reading(entityDetailQueryKey(kind, universeId, entityId), path, 10_000, readEntity)
}

export function entityListQuery<Kind extends EntityKind>(
  kind: Kind,
  universeId: string,
): Reading<EntityRecords[Kind][]> {
  return reading(entityListQueryKey(kind, universeId), entityListApiPath(kind, universeId), 10_000, (list) =>
    list.map(readEntity),
  )
}
