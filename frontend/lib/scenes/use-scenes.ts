import { useMutation } from '@tanstack/react-query'
import { useMemo } from 'react'
import { queryKeys } from '../cache/query-keys'
import type { Shelf } from '../projects/shelves'
import { useProjectShelf } from '../projects/use-project'
import { useSessionGate } from '../session/session-gate'
import type { Scene } from './scene'
import { sceneKey } from './scene-cache'
import { sortByOrder } from './scene-order'
import { scenesApiPath } from './scene-requests'
import { saveSceneOrder } from './save-scene-order'
import { useSceneList } from './use-scene-list'

/** The scenes of a project, in their order. */
export function useScenes(universeId = '', projectId = '', enabled = true, shelfOfProject?: Shelf) {
  const { requireSignedIn } = useSessionGate()
  const shelf = useProjectShelf(shelfOfProject)
  const path = scenesApiPath(universeId, projectId, shelf)
  const queryKey = queryKeys.scenes(universeId, projectId)
  const query = useSceneList(universeId, projectId, shelf, enabled)

  const reordering = useMutation({
    async mutationFn(wanted: Scene[], { client }) {
      requireSignedIn('save scene order')
      // The next step of a drag builds on the order shown, so that is the new one at once.
      await client.cancelQueries({ queryKey, exact: true })
      const { data: shown, isInvalidated = false } = client.getQueryState<Scene[]>(queryKey) ?? {}
      client.setQueryData(queryKey, shown ? withPlacesOf(wanted, shown) : wanted)
      // A list that was to be read again may show places that the service has refused.
      await saveSceneOrder(path, isInvalidated ? [] : (shown ?? []), wanted)
      if (isInvalidated) void client.invalidateQueries({ queryKey })
      return wanted
    },
    onSuccess(saved, _wanted, _shown, { client }) {
      // An open scene is saved as a whole, and would go back to its old place.
      for (const { id: sceneId, order } of saved) {
        client.setQueryData<Scene>(
          sceneKey({ universeId, projectId, sceneId }),
          (scene) => scene && { ...scene, order },
        )
      }
    },
    onError(failure, _wanted, _shown, { client }) {
      console.error('Error saving scene order:', failure)
      // From now on, the list shows what the service holds.
      void client.invalidateQueries({ queryKey })
    },
  })

  return {
    scenes: useMemo(() => sortByOrder(query.data ?? []), [query.data]),
    isLoading: query.isLoading,
    error: query.error,
    refetch: query.refetch,
    /** Takes the whole list, each scene with its new place in `order`. */
    saveSceneOrder: reordering.mutateAsync,
    isSaving: reordering.isPending,
  }
}

/** The scenes may have changed otherwise since the list was made, so only their places are taken from it. */
function withPlacesOf(places: readonly Scene[], scenes: readonly Scene[]): Scene[] {
  const orders = new Map(places.map(({ id, order }) => [id, order]))
  return scenes.map((scene) => ({ ...scene, order: orders.get(scene.id) ?? scene.order }))
}
