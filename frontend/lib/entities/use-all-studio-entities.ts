import { useQuery, type UseQueryResult } from '@tanstack/react-query'
import { defaultQueryOptions } from '../cache/default-query-options'
import { allEntitiesQueryKey, type EntityKind } from '../cache/entity-keys'
import { useDesktopSession } from '../session/desktop-session'
import { entityListQuery, universesQuery } from './entity-queries'
import type { EntityRecords, Universe } from './entity-records'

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
  const universes = useUniverses(enabled)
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

export function useUniverses(enabled = true) {
  const isSignedIn = useDesktopSession().status === 'authenticated'
  return useQuery({ ...universesQuery(), enabled: enabled && isSignedIn })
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

/** The web view refuses requests when more than a thousand wait, as they would with hundreds of universes. */
const universesAtOnce = 20

async function loadRows<Kind extends EntityKind>(
  kind: Kind,
  universes: readonly Universe[],
): Promise<EntityRecords[Kind][]> {
  const rows: EntityRecords[Kind][] = []
  for (let start = 0; start < universes.length; start += universesAtOnce) {
    const lists = await Promise.all(
      universes.slice(start, start + universesAtOnce).map(async ({ id }) => {
        const list = await entityListQuery(kind, id).queryFn()
        return list.map((row) => ({ ...row, universe_id: id }))
      }),
    )
    for (const list of lists) rows.push(...list)
  }
  return rows
}
