import { type QueryClient, useQueryClient } from '@tanstack/react-query'
import { useCallback } from 'react'
import { type EntityKind, entityKindPlural } from '@/frontend/lib/cache/entity-keys'
import { getIdFromSlug } from '@/frontend/lib/navigation/route-ids'
import { entityListQuery, entityQuery } from '@/frontend/lib/records/entity-queries'

const entityKinds = Object.keys(entityKindPlural) as EntityKind[]

/** What the page at `path` will read first: the entity that it names, else what its universe holds. */
export function readingsOfPath(path: string) {
  const segments = path.split(/[/?#]/)
  const idAfter = (name: string) => {
    const segment = segments[segments.indexOf(name) + 1]
    return segments.includes(name) && segment !== 'new' ? getIdFromSlug(segment) : ''
  }
  const universeId = idAfter('universes')
  if (!universeId) return []

  const kind = entityKinds.find((candidate) => idAfter(entityKindPlural[candidate]))
  if (kind) return [entityQuery(kind, universeId, idAfter(entityKindPlural[kind]))]
  return (['character', 'place', 'item', 'movie'] as const).map((listed) =>
    entityListQuery(listed, universeId),
  )
}

/** Everything is fetched ahead once: later visits to a page read it themselves. */
const fetchedAhead = new Set<string>()

async function fetchAhead(client: QueryClient, reading: ReturnType<typeof readingsOfPath>[number]) {
  const name = reading.queryKey.join()
  if (fetchedAhead.has(name)) return
  fetchedAhead.add(name)
  try {
    await client.fetchQuery<unknown>({ ...reading, staleTime: 5 * 60_000, retry: 1 })
  } catch {
    // Nobody waits for it. The page that needs it reports its own failure.
    fetchedAhead.delete(name)
  }
}

export function usePrefetch() {
  const client = useQueryClient()
  const prefetchFromPath = useCallback(
    async (path: string) => {
      await Promise.all(readingsOfPath(path).map((reading) => fetchAhead(client, reading)))
    },
    [client],
  )
  return { prefetchFromPath }
}
