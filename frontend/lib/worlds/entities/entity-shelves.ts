import { useQuery } from '@tanstack/react-query'
import { apiPath, apiRequest } from '@/frontend/lib/api/api-client'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { withTexts } from '@/frontend/lib/values/stored-values'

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

/** The movies or the books in which an entity appears. */
export function useEntityShelf(
  kind: 'character' | 'place' | 'item',
  shelf: 'movies' | 'books',
  universeId: string,
  entityId: string,
) {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: [`${kind}-${shelf}`, universeId, entityId],
    async queryFn() {
      const path = apiPath`/universes/${universeId}/${kind + 's'}/${entityId}/${shelf}`
      const answer = await apiRequest(path, { method: 'GET' })
      const usages = Array.isArray(answer) ? (answer as EntityProjectUsage[]) : []
      return usages.map((usage) => withTexts(usage, ['project_name']))
    },
    staleTime: 60_000,
    enabled: isSignedIn && universeId !== '' && entityId !== '',
  })
}
