/*
 * Loads a scene, its movie and its universe through three separate queries and hands back their
 * data, loading flags, errors and refetch functions side by side. No query waits for another's
 * result. What they share is one gate: the caller's `enabled`, a signed-in session and a universe
 * id.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { fetchWithTimeout } from '../api/fetch-with-timeout'
import { defaultQueryOptions } from '../cache/default-query-options'
import { queryKeys } from '../cache/query-keys'
import { entityQuery, universeQuery } from '../entities/entity-queries'
import { useSessionGate } from '../session/session-gate'
import { normalizeScene, type Scene } from './scene'
import { cachedScene } from './scene-cache'
import { sceneApiPath } from './scene-requests'

/** A scene with its movie and universe. Each loads, fails and refreshes for itself. */
export function useScene(universeId = '', projectId = '', sceneId = '', enabled = true) {
  const client = useQueryClient()
  const { isSignedIn } = useSessionGate()
  // Ids are '' while unknown. Each query stays off until the ids that it needs are there, so with
  // only a universe id, just the universe is read.
  const isReady = enabled && isSignedIn && universeId !== ''

  const universe = useQuery({ ...universeQuery(universeId), enabled: isReady })
  const project = useQuery({
    ...entityQuery('movie', universeId, projectId),
    enabled: isReady && projectId !== '',
  })
  const scene = useQuery({
    ...defaultQueryOptions,
    queryKey: queryKeys.scene(universeId, projectId, sceneId),
    async queryFn() {
      const path = sceneApiPath({ universeId, projectId, sceneId })
      return normalizeScene(await fetchWithTimeout<Scene>(path, {}, 10_000))
    },
    // From scene to scene of a movie, nobody has to wait.
    placeholderData: () => cachedScene(client, { universeId, projectId, sceneId }),
    enabled: isReady && projectId !== '' && sceneId !== '',
  })

  // A cached scene that serves as placeholder counts as data, so `isLoading.scene` is false while
  // its request still runs.
  return {
    universe: universe.data,
    project: project.data,
    scene: scene.data,
    isLoading: { universe: universe.isLoading, project: project.isLoading, scene: scene.isLoading },
    error: { universe: universe.error, project: project.error, scene: scene.error },
    refetch: { universe: universe.refetch, project: project.refetch, scene: scene.refetch },
  }
}
