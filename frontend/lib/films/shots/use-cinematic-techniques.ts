/*
 * Searches the techniques of a movie and previews one of them on a shot. The search is a cached
 * query that rests until the person is signed in and both ids are known. The preview is a mutation
 * that leaves the cache alone; its answer carries what is needed to apply it later.
 */
import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { withQuery } from '@/frontend/lib/api/api-client'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { type MovieAddress, moviePath, shotPath } from './direct-shot-addresses'
import { directShotKeys } from './direct-shot-keys'
import { directShotFetch } from './direct-shot-request'
import type { Shot } from './shot'
import { newClientId, type ShotActionPreview } from './shot-action'
import type { CinematicTechnique } from './shot-details'
import { useShotChange } from './use-shot-change'

export function useCinematicTechniques(universeId = '', projectId = '', query = '', enabled = true) {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: directShotKeys.techniques(projectId, query),
    async queryFn() {
      const catalogue = `${moviePath({ universeId, projectId })}/cinematic-techniques`
      // Asks for 30 techniques at most, and without the spaces around what was typed.
      const path = withQuery(catalogue, { limit: 30, query: query.trim() })
      return (await directShotFetch<{ items: CinematicTechnique[] }>(path)).items
    },
    staleTime: 5 * 60_000,
    // While somebody types, the list stays.
    placeholderData: keepPreviousData,
    enabled: enabled && isSignedIn && universeId !== '' && projectId !== '',
  })
}

interface TechniqueInput extends MovieAddress {
  shot: Pick<Shot, 'id' | 'semantic_version'>
  technique: Pick<CinematicTechnique, 'slug' | 'version'>
  parameters?: Record<string, unknown>
}

/** Asks what a technique would change. `useApplyShotActionPreview` then changes it. */
export function usePreviewCinematicTechnique() {
  // Doesn't join the shot's write queue, so it neither waits for writes under way nor looks up a
  // newer version in the cache. The version of the given shot is sent as the base.
  return useShotChange(
    'preview a cinematic technique',
    ({ shot, technique: { slug, version }, parameters = {}, ...movie }: TechniqueInput) =>
      directShotFetch<ShotActionPreview>(`${shotPath({ ...movie, shotId: shot.id })}/techniques/preview`, {
        method: 'POST',
        body: {
          action_set_id: newClientId('technique'),
          definition: { slug, version },
          parameters,
          base_semantic_version: shot.semantic_version,
          provenance: { actor_kind: 'human', surface: 'direct' },
        },
      }),
  )
}
