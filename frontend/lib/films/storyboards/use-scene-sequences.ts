import { useQueries } from '@tanstack/react-query'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import type { MovieAddress } from '../shots/direct-shot-addresses'
import { loadSceneSequences } from './scene-sequences'

/** For each scene of a movie, what its sequences have ready for a Cut. */
export function useSceneSequences({ universeId, projectId }: MovieAddress, sceneIds: readonly string[]) {
  const { isSignedIn } = useSessionGate()
  return useQueries({
    queries: sceneIds.map((sceneId) => ({
      queryKey: ['production-canonical-sequences', universeId, projectId, sceneId],
      queryFn: () => loadSceneSequences({ universeId, projectId, sceneId }),
      staleTime: 30_000,
      enabled: isSignedIn,
    })),
  })
}
