/*
 * Joins the reading of a project's scenes with the saving of their order. The shelf is settled
 * once and serves both the reading and the path for saving. Both also use the same list key, so
 * the new order concerns the very entry that is shown.
 */
import { useMemo } from 'react'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import type { Scene } from '@/frontend/lib/records/scene'
import { scenesApiPath } from '@/frontend/lib/records/scene-requests'
import type { Shelf } from '@/frontend/lib/records/shelves'
import { useProjectShelf } from '@/frontend/lib/worlds/projects/use-project'
import { sortByOrder } from '@/frontend/lib/writing/story-order/story-order'
import { useOrderSaving } from '@/frontend/lib/writing/story-order/use-order-saving'
import { sceneKey } from './scene-cache'
import { useSceneList } from './use-scene-list'

/** The scenes of a project, in their order. */
export function useScenes(universeId = '', projectId = '', enabled = true, shelfOfProject?: Shelf) {
  const shelf = useProjectShelf(shelfOfProject)
  const query = useSceneList(universeId, projectId, shelf, enabled)
  const reordering = useOrderSaving<Scene>({
    path: scenesApiPath(universeId, projectId, shelf),
    queryKey: queryKeys.scenes(universeId, projectId),
    keyOf: (sceneId) => sceneKey({ universeId, projectId, sceneId }),
    purpose: 'save scene order',
  })
  // `scenes` is an empty list until something has loaded, so only `isLoading` and `error` tell
  // that apart from a project without scenes.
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
