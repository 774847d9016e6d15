/*
 * Loads a project and hands the whole query result, along with the project itself, to the shared
 * media hook, under the entity type that belongs to its shelf.
 */
import type { Shelf } from '@/frontend/lib/records/shelves'
import { useEntityMedia } from '../entity-media/use-entity-media'
import { useProject, useProjectShelf } from './use-project'

export function useProjectGallery(universeId = '', projectId = '', shelf?: Shelf) {
  const detail = useProject(universeId, projectId, shelf)
  return useEntityMedia({
    detail,
    entity: detail.project,
    entityType: useProjectShelf(shelf),
    entityId: projectId,
    universeId,
  })
}
