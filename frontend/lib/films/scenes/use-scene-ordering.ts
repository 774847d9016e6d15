import type { Scene } from '@/frontend/lib/records/scene'
import { useOrdering } from '@/frontend/lib/writing/story-order/use-ordering'

/** The scenes in their order, and a way to move one of them. `save` takes the whole list in its new order. */
export function useSceneOrdering(scenes: readonly Scene[], save: (scenes: Scene[]) => Promise<unknown>) {
  const { sorted: sortedScenes, move: moveScene } = useOrdering(scenes, save)
  return { sortedScenes, moveScene }
}
