/*
 * Provides the hooks that create, update and delete projects and add images to them. Creating has
 * its own request here, since the shelf may depend on the new project's format; the others pass a
 * shelf's entity type to the shared entity hooks.
 */
import { useMutation } from '@tanstack/react-query'
import { changeRecord, saidIn } from '@/frontend/lib/api/record-request'
import { entityListApiPath } from '@/frontend/lib/cache/entity-keys'
import { queryKeys } from '@/frontend/lib/cache/query-keys'
import { text } from '@/frontend/lib/language/text'
import { usePathname } from '@/frontend/lib/navigation/navigation'
import type { Project } from '@/frontend/lib/records/entity-records'
import { type Shelf, shelfForFormat, shelfFromPath } from '@/frontend/lib/records/shelves'
import {
  type NewEntity,
  useAddStudioEntityImage,
  useDeleteStudioEntity,
  useUpdateStudioEntity,
} from '../entities/use-studio-entity-mutations'
import { useProjectShelf } from './use-project'

/** A new project stands on the shelf named, else on that of the page that makes it, else on that of its format. */
export function useCreateProject(shelf?: Shelf) {
  // Read while rendering, because a hook can't be called inside mutationFn.
  const shelfOfPage = shelfFromPath(usePathname())
  return useMutation({
    mutationFn: (project: NewEntity<'project'>) =>
      changeRecord<Project>(
        entityListApiPath(shelf ?? shelfOfPage ?? shelfForFormat(project.format), project.universeId),
        {
          method: 'POST',
          body: project,
          failure: saidIn(['message', 'error'], text('Failed to create production')),
        },
      ),
    onSuccess: (_stored, { universeId }, _shown, { client }) => {
      // Both shelves are refreshed whichever one took the project. The short keys match by prefix,
      // so they reach every query whose key begins with "movies" or "books".
      const changed = [
        queryKeys.allMovies(),
        queryKeys.allBooks(),
        ['movies'],
        ['books'],
        queryKeys.universe(universeId),
      ]
      // Not awaited, so the mutation finishes without waiting for the refetches.
      for (const queryKey of changed) void client.invalidateQueries({ queryKey })
    },
  })
}

export const useUpdateProject = (shelf?: Shelf) => useUpdateStudioEntity(useProjectShelf(shelf))
export const useDeleteProject = (shelf?: Shelf) => useDeleteStudioEntity(useProjectShelf(shelf), 'projectId')
export const useAddProjectImage = (shelf?: Shelf) =>
  useAddStudioEntityImage(useProjectShelf(shelf), 'projectId')
