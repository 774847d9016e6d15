/*
 * Reads an entity's media record through React Query, cached by universe, type and id. Missing ids
 * become empty strings, which keep the query from running, as does being signed out. An answer
 * counts as fresh for 30 seconds.
 */
import { useQuery } from '@tanstack/react-query'
import { useSessionGate } from '../session/session-gate'
import { fetchEntityMediaRecord } from './entity-media-requests'

/** The media that an entity's own record names. */
export function useEntityMediaQuery(universeId = '', entityType = '', entityId = '', enabled = true) {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: ['entityMedia', universeId, entityType, entityId],
    queryFn: () => fetchEntityMediaRecord({ universeId, entityType, entityId }),
    enabled: enabled && isSignedIn && universeId !== '' && entityType !== '' && entityId !== '',
    staleTime: 30_000,
  })
}
