import { useQuery } from '@tanstack/react-query'
import { apiPath, apiRequest } from '../api/api-client'
import { useSessionGate } from '../session/session-gate'

/** A movie or a book that an entity appears in. */
export interface EntityProjectUsage {
  project_id: string
  project_name: string
  profile_image?: string | null
  profile_video?: string | null
  /** How many scenes of a movie name the entity. */
  scene_count?: number
  /** How many chapters of a book name it. */
  chapter_count?: number
  last_used_at?: string | null
}

/** What lists the movies or the books that one kind of entity appears in. */
const shelfOf = (kind: 'character' | 'place' | 'item', shelf: 'movies' | 'books') =>
  function useEntityShelf(universeId = '', entityId = '', enabled = true) {
    const { isSignedIn } = useSessionGate()
    return useQuery({
      queryKey: [`${kind}-${shelf}`, universeId, entityId],
      async queryFn() {
        const path = apiPath`/universes/${universeId}/${kind + 's'}/${entityId}/${shelf}`
        const answer = await apiRequest(path, { method: 'GET' })
        return Array.isArray(answer) ? (answer as EntityProjectUsage[]) : []
      },
      staleTime: 60_000,
      enabled: enabled && isSignedIn && universeId !== '' && entityId !== '',
    })
  }

export const useCharacterMovies = shelfOf('character', 'movies')
export const useCharacterBooks = shelfOf('character', 'books')
export const usePlaceMovies = shelfOf('place', 'movies')
export const usePlaceBooks = shelfOf('place', 'books')
export const useItemMovies = shelfOf('item', 'movies')
export const useItemBooks = shelfOf('item', 'books')
