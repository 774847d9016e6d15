import { usePathname } from '@/frontend/lib/navigation/navigation'
import { type Shelf, shelfFromPath } from '@/frontend/lib/records/shelves'
import { nameEntity, useStudioEntity, useStudioEntityList } from '../entities/use-studio-entity'

/** The shelf of a project. A caller that names none means the project whose page is open, which lies under its shelf. */
export function useProjectShelf(shelf?: Shelf, otherwise: Shelf = 'movie'): Shelf {
  const shelfOfPage = shelfFromPath(usePathname())
  return shelf ?? shelfOfPage ?? otherwise
}

export function useProject(universeId?: string, projectId?: string, shelf?: Shelf) {
  return nameEntity(useStudioEntity(useProjectShelf(shelf), universeId, projectId), 'project')
}

export const useMovies = (universeId?: string) => useStudioEntityList('movie', universeId)
export const useBooks = (universeId?: string) => useStudioEntityList('book', universeId)
