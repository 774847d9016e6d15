/*
 * Reads the lineage of one final cut through a cached query, which counts an answer as fresh for a
 * minute.
 */
import { useQuery } from '@tanstack/react-query'
import { apiPath } from '@/frontend/lib/api/api-client'
import { readRecord, saidIn } from '@/frontend/lib/api/record-request'
import { entityDetailApiPath } from '@/frontend/lib/cache/entity-keys'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import type { FinalCutLineage } from './final-cut-lineage'

/** How a finished film was made. */
export function useFinalCutLineage(universeId = '', projectId = '', finalCutId = '', enabled = true) {
  // The ids default to empty strings so that the hook can be called before they are known. The
  // query waits until all three are filled and the person is signed in.
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: ['final-cut-lineage', universeId, projectId, finalCutId],
    queryFn: () =>
      readRecord<FinalCutLineage>(
        entityDetailApiPath('movie', universeId, projectId) + apiPath`/final-cut-lineage/${finalCutId}`,
        saidIn([], 'Failed to load this final cut’s lineage'),
      ),
    staleTime: 60_000,
    enabled: enabled && isSignedIn && [universeId, projectId, finalCutId].every(Boolean),
  })
}
