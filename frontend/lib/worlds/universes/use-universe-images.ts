import { useQuery } from '@tanstack/react-query'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { readUniverseImages } from './universe-images'

/** Every picture of a universe, by the entity that it belongs to. It is read again at each opening. */
export function useUniverseImages(universeId = '', enabled = true) {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: queryKeys.universeImages(universeId),
    queryFn: () => readUniverseImages(universeId),
    enabled: enabled && isSignedIn && universeId !== '',
    staleTime: 0,
    refetchOnMount: 'always',
  })
}
