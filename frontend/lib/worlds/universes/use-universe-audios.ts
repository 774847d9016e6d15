import { useQuery } from '@tanstack/react-query'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { readUniverseAudios } from './universe-audios'

/** Every sound in the galleries of a universe's characters, places, items and scenes. */
export function useUniverseAudios(universeId = '', enabled = true) {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: queryKeys.universeAudios(universeId),
    queryFn: () => readUniverseAudios(universeId),
    enabled: enabled && isSignedIn && universeId !== '',
    staleTime: 60_000,
  })
}
