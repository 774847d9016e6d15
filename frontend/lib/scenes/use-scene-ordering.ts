import { useCallback, useMemo } from 'react'
import type { Scene } from './scene'
import { assignOrderByPosition, moveListItem, sortByOrder } from './scene-order'

/** The scenes in their order, and a way to move one of them. `persist` takes the whole list in its new order. */
export function useSceneOrdering(scenes: readonly Scene[], persist: (scenes: Scene[]) => Promise<unknown>) {
  const sortedScenes = useMemo(() => sortByOrder(scenes), [scenes])
  const moveScene = useCallback(
    async (from: number, to: number) => {
      await persist(assignOrderByPosition(moveListItem(sortedScenes, from, to)))
    },
    [sortedScenes, persist],
  )
  return { sortedScenes, moveScene }
}
