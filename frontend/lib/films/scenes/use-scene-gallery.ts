import { useEntityMedia } from '@/frontend/lib/worlds/entity-media/use-entity-media'
import { useScene } from './use-scene'

/** A scene with its movie and universe, with the scene's media and all that a page can do to them. */
export function useSceneGallery(universeId = '', projectId = '', sceneId = '') {
  const detail = useScene(universeId, projectId, sceneId)
  const target = { entityType: 'scene', entityId: sceneId, universeId, projectId }
  return useEntityMedia({ detail, entity: detail.scene, ...target })
}
