import { nameEntity, useStudioEntity, useStudioEntityList } from '../entities/use-studio-entity'
import { usePathname } from '../navigation/navigation'
import { type Shelf, shelfFromPath } from './shelves'

/** A project's pages lie under its shelf, so the route tells which one a project is on. */
export function useRouteShelf(): Shelf {
  return shelfFromPath(usePathname()) ?? 'movie'
}

export function useProject(universeId?: string, projectId?: string) {
  return nameEntity(useStudioEntity(useRouteShelf(), universeId, projectId), 'project')
}

export const useMovies = (universeId?: string) => useStudioEntityList('movie', universeId)
export const useBooks = (universeId?: string) => useStudioEntityList('book', universeId)
