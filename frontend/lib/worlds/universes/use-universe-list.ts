import { useQuery } from '@tanstack/react-query'
import { postBatchRequest } from '@/frontend/lib/api/batch-client'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import { universesQuery } from '@/frontend/lib/records/entity-queries'
import type { Universe } from '@/frontend/lib/records/entity-records'
import { readEntity } from '@/frontend/lib/records/read-entity'
import { useSessionGate } from '@/frontend/lib/session/session-gate'

/** The universes for the page that lists them. It shares its copy with all other readers. */
export function useUniverseList() {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: queryKeys.universes(),
    queryFn: readUniverses,
    staleTime: 30 * 60_000,
    retry: 3,
    retryDelay: (failures) => Math.min(1000 * 2 ** failures, 30_000),
    enabled: isSignedIn,
  })
}

async function readUniverses(): Promise<Universe[]> {
  const request = {
    path: 'universes',
    method: 'GET',
    headers: { 'Cache-Control': 'no-cache, no-store, must-revalidate' },
  }
  // One attempt: asking directly is the second, and the query tries both again.
  const answers = await postBatchRequest({ universes: request }, 1).catch(() => undefined)
  // A failure within the batch is a record, not a list: whoever shares this entry would trip over it.
  return Array.isArray(answers?.universes) ? answers.universes.map(readEntity) : universesQuery().queryFn()
}
