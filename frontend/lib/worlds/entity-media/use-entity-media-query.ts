import { useQuery } from '@tanstack/react-query'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { fetchEntityMediaRecord } from './entity-media-requests'

/** The media that an entity's own record names. A scene is found through its movie. */
export function useEntityMediaQuery(
  universeId = '',
  entityType = '',
  entityId = '',
  enabled = true,
  projectId?: string,
) {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: ['entityMedia', universeId, entityType, entityId, ...(projectId ? [projectId] : [])],
    queryFn: () => fetchEntityMediaRecord({ universeId, entityType, entityId, projectId }),
    enabled: enabled && isSignedIn && universeId !== '' && entityType !== '' && entityId !== '',
    staleTime: 30_000,
  })
}
