import { useQuery, useQueryClient } from '@tanstack/react-query'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import { defaultQueryOptions } from '@/frontend/lib/cache/default-query-options'
import { entityQuery, universeQuery } from '@/frontend/lib/records/entity-queries'
import { normalizeScene, type Scene } from '@/frontend/lib/records/scene'
import { type SceneAddress, sceneApiPath } from '@/frontend/lib/records/scene-requests'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { cachedScene, sceneKey } from './scene-cache'

export const fetchScene = async (address: SceneAddress): Promise<Scene> =>
  normalizeScene(await fetchWithTimeout<Scene>(sceneApiPath(address), {}, 10_000))

const sceneQuery = (address: SceneAddress) => ({
  ...defaultQueryOptions,
  queryKey: sceneKey(address),
  queryFn: () => fetchScene(address),
})

/** Reads a scene anew, for whoever is about to replace a part of it as a whole: what is cached may have grown old. */
export function useFreshScene(address: SceneAddress) {
  const reading = useQuery({ ...sceneQuery(address), refetchOnMount: 'always' })
  const { data: scene, isFetching, isFetchedAfterMount, error, refetch } = reading
  const isFresh = isFetchedAfterMount && !isFetching && !error
  return { scene, isFresh, isLoading: isFetching, error, refetch }
}

/** A scene with its movie and universe. Each loads, fails and refreshes for itself. */
export function useScene(universeId = '', projectId = '', sceneId = '', enabled = true) {
  const client = useQueryClient()
  const { isSignedIn } = useSessionGate()
  const isReady = enabled && isSignedIn && universeId !== ''

  const universe = useQuery({ ...universeQuery(universeId), enabled: isReady })
  const project = useQuery({
    ...entityQuery('movie', universeId, projectId),
    enabled: isReady && projectId !== '',
  })
  const scene = useQuery({
    ...sceneQuery({ universeId, projectId, sceneId }),
    // From scene to scene of a movie, nobody has to wait.
    placeholderData: () => cachedScene(client, { universeId, projectId, sceneId }),
    enabled: isReady && projectId !== '' && sceneId !== '',
  })

  return {
    universe: universe.data,
    project: project.data,
    scene: scene.data,
    isLoading: { universe: universe.isLoading, project: project.isLoading, scene: scene.isLoading },
    error: { universe: universe.error, project: project.error, scene: scene.error },
    refetch: { universe: universe.refetch, project: project.refetch, scene: scene.refetch },
  }
}
