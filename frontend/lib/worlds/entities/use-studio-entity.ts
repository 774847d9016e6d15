import { useQuery, type UseQueryResult } from '@tanstack/react-query'
import type { EntityKind } from '@/frontend/lib/cache/entity-keys'
import { entityListQuery, entityQuery, universeQuery } from '@/frontend/lib/records/entity-queries'
import type { EntityRecords, Universe } from '@/frontend/lib/records/entity-records'
import { useSessionGate } from '@/frontend/lib/session/session-gate'

type QueryOf<Data> = UseQueryResult<Data>

/** Something said of a record and of its universe apart. */
type Both<Name extends string, Own, Universes> = Record<Name, Own> & { universe: Universes }

type NamedEntity<Name extends string, Entity> = Both<Name, Entity | undefined, Universe | undefined> & {
  error: Both<Name, Error | null, Error | null>
  isLoading: Both<Name, boolean, boolean>
  /** Also while what is shown is read again. */
  isFetching: Both<Name, boolean, boolean>
  refetch: Both<Name, QueryOf<Entity>['refetch'], QueryOf<Universe>['refetch']>
}

/** A record and its universe. Each loads, fails and refreshes for itself, so a page can show one without the other. */
export function useStudioEntity<Kind extends EntityKind>(
  kind: Kind,
  universeId = '',
  entityId = '',
): NamedEntity<'entity', EntityRecords[Kind]> {
  const { isSignedIn } = useSessionGate()
  const universe = useQuery({
    ...universeQuery(universeId),
    refetchOnMount: 'always',
    enabled: isSignedIn && universeId !== '',
  })
  const entity = useQuery({
    ...entityQuery(kind, universeId, entityId),
    refetchOnMount: 'always',
    enabled: isSignedIn && universeId !== '' && entityId !== '',
  })
  return {
    entity: entity.data,
    universe: universe.data,
    error: { entity: entity.error, universe: universe.error },
    isLoading: { entity: entity.isLoading, universe: universe.isLoading },
    isFetching: { entity: entity.isFetching, universe: universe.isFetching },
    refetch: { entity: entity.refetch, universe: universe.refetch },
  }
}

/** The same result with the record under its own name, as in {character, universe, isLoading: {character, …}}. */
export function nameEntity<Name extends string, Entity>(
  result: NamedEntity<'entity', Entity>,
  name: Name,
): NamedEntity<Name, Entity> {
  const named = ({ entity, universe }: Both<'entity', unknown, unknown>) => ({ [name]: entity, universe })
  return {
    ...named(result),
    error: named(result.error),
    isLoading: named(result.isLoading),
    isFetching: named(result.isFetching),
    refetch: named(result.refetch),
  } as NamedEntity<Name, Entity>
}

export function useStudioEntityList<Kind extends EntityKind>(
  kind: Kind,
  universeId = '',
  enabled = true,
): QueryOf<EntityRecords[Kind][]> {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    ...entityListQuery(kind, universeId),
    enabled: enabled && isSignedIn && universeId !== '',
  })
}
