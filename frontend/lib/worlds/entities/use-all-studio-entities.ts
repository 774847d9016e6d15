import { useQuery, type UseQueryResult } from '@tanstack/react-query'
import { postBatchRequest } from '@/frontend/lib/api/batch-client'
import { defaultQueryOptions } from '@/frontend/lib/cache/default-query-options'
import { allEntitiesQueryKey, entityListApiPath, type EntityKind } from '@/frontend/lib/cache/entity-keys'
import { entityListQuery, universesQuery } from '@/frontend/lib/records/entity-queries'
import type { EntityRecords, Universe } from '@/frontend/lib/records/entity-records'
import { readEntity } from '@/frontend/lib/records/read-entity'
import { useSessionGate } from '@/frontend/lib/session/session-gate'

/** One list for all that isn't loaded yet, so that whoever depends on it isn't drawn again. */
const none: never[] = []

interface EntitiesOfAllUniverses<Entity> {
  entities: Entity[]
  universes: Universe[]
  error: Error | null
  isLoading: boolean
  /** Also while a list that is shown already is read again. */
  isFetching: boolean
  refetch: () => Promise<void>
}

/** The entities of a kind in every universe, universe by universe. */
export function useAllStudioEntities<Kind extends EntityKind>(
  kind: Kind,
  enabled = true,
): EntitiesOfAllUniverses<EntityRecords[Kind]> {
  const { isSignedIn } = useSessionGate()
  const universes = useQuery({ ...universesQuery(), enabled: enabled && isSignedIn })
  const rows = useRowsOfUniverses(kind, universes.data, enabled)
  return {
    entities: rows.data ?? none,
    universes: universes.data ?? none,
    error: universes.error ?? rows.error,
    isLoading: universes.isLoading || rows.isLoading,
    isFetching: universes.isFetching || rows.isFetching,
    refetch: async () => {
      // Several kinds may be read again together, and all begin with the same universes.
      await universes.refetch({ cancelRefetch: false })
      await rows.refetch()
    },
  }
}

export function useRowsOfUniverses<Kind extends EntityKind>(
  kind: Kind,
  universes: readonly Universe[] | undefined,
  enabled = true,
): UseQueryResult<EntityRecords[Kind][]> {
  return useQuery({
    ...defaultQueryOptions,
    // Another set of universes is another list.
    queryKey: [...allEntitiesQueryKey(kind), ...(universes ?? none).map(({ id }) => `universeId:${id}`)],
    queryFn: () => loadRows(kind, universes ?? none),
    enabled: enabled && universes !== undefined,
  })
}

/** With more universes than this, their lists arrive in batches: of 1,500 requests the web view refuses some. */
const fewUniverses = 20
const largestBatch = 50

async function loadRows<Kind extends EntityKind>(
  kind: Kind,
  universes: readonly Universe[],
): Promise<EntityRecords[Kind][]> {
  const rows: EntityRecords[Kind][] = []
  let isBatched = universes.length > fewUniverses
  for (let start = 0; start < universes.length; start += largestBatch) {
    const batch = universes.slice(start, start + largestBatch)
    const answers = isBatched ? await readBatch(kind, batch) : undefined
    // A service that takes no batches isn't asked again for each.
    isBatched &&= answers !== undefined
    const lists = await Promise.all(
      batch.map(async ({ id }) => {
        const answer = answers?.[id]
        const list = Array.isArray(answer)
          ? answer.map(readEntity)
          : await entityListQuery(kind, id).queryFn()
        return list.map((row: EntityRecords[Kind]) => ({ ...row, universe_id: id }))
      }),
    )
    for (const list of lists) rows.push(...list)
  }
  return rows
}

function readBatch(kind: EntityKind, universes: readonly Universe[]) {
  const requests = universes.map(({ id }) => [id, { path: entityListApiPath(kind, id), method: 'GET' }])
  // Once: the lists are read one by one instead.
  return postBatchRequest(Object.fromEntries(requests), 1).catch(() => undefined)
}
