/*
 * Ties a self-saving title to one scene: `useOpenTitle` calls `save`, which sends the title alone,
 * so the update goes out as a PATCH.
 */
import { useOpenTitle } from '@/frontend/lib/autosave/use-open-title'
import type { SceneAddress } from '@/frontend/lib/records/scene-requests'
import { useUpdateScene } from './use-scene-mutations'

/** The title of a scene, which saves itself while somebody writes it. */
export function useSceneTitle(address: SceneAddress, stored: string) {
  const { mutateAsync: updateScene } = useUpdateScene()
  return useOpenTitle({
    key: `scene/${address.sceneId}`,
    stored,
    delay: 800,
    async save(title) {
      try {
        await updateScene({ ...address, updatedData: { title } })
      } catch (error) {
        console.error('Failed to update scene script:', error)
        // Passed on after logging, or `useOpenTitle` would take the title for saved.
        throw error
      }
    },
  })
}
