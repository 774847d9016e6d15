import { useQuery } from '@tanstack/react-query'
import { defaultQueryOptions } from '@/frontend/lib/cache/default-query-options'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import { fetchScenes, scenesApiPath } from '@/frontend/lib/records/scene-requests'
import type { Shelf } from '@/frontend/lib/records/shelves'
import { useSessionGate } from '@/frontend/lib/session/session-gate'

/** How the scenes of a project are read. A failed list throws: all readers share the entry. */
export const sceneListQuery = (universeId: string, projectId: string, shelf: Shelf = 'movie') => ({
  ...defaultQueryOptions,
  queryKey: queryKeys.scenes(universeId, projectId),
  queryFn: () => fetchScenes(scenesApiPath(universeId, projectId, shelf)),
  retryDelay: 1000,
})

/** The scenes of a project, in the order of the service. */
export function useSceneList(universeId = '', projectId = '', shelf: Shelf = 'movie', enabled = true) {
  const { isSignedIn, requireSignedIn } = useSessionGate()
  const reading = sceneListQuery(universeId, projectId, shelf)
  return useQuery({
    ...reading,
    queryFn() {
      requireSignedIn('view scenes')
      return reading.queryFn()
    },
    enabled: enabled && isSignedIn && universeId !== '' && projectId !== '',
  })
}

/** The scenes of a movie, in the order of the service. */
export const useMovieScenes = (universeId?: string, projectId?: string) =>
  useSceneList(universeId, projectId, 'movie')
