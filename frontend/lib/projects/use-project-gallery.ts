/*
 * Opens the media of a project through the shared entity hook, taking the entity's type from the
 * shelf in the route.
 */
import { useEntityMedia } from '../media/use-entity-media'
import { useProject, useRouteShelf } from './use-project'

export function useProjectGallery(universeId = '', projectId = '') {
  const detail = useProject(universeId, projectId)
  return useEntityMedia({
    detail,
    entity: detail.project,
    entityType: useRouteShelf(),
    entityId: projectId,
    universeId,
  })
}
