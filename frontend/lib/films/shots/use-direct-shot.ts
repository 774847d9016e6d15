/*
 * Reads the details that are kept apart from the shot itself, and ensures that a directing intent
 * exists. The three shot hooks come from one factory and differ in path, cache key and how long an
 * answer stays fresh. Every read waits for a signed-in person and for all its ids, which default
 * to empty strings so that callers may render before they know them.
 */
import { useQuery } from '@tanstack/react-query'
import { apiPath } from '@/frontend/lib/api/api-client'
import { type SceneAddress, sceneApiPath } from '@/frontend/lib/records/scene-requests'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { shotPath } from './direct-shot-addresses'
import { directShotKeys } from './direct-shot-keys'
import { directShotFetch } from './direct-shot-request'
import type {
  DirectingIntent,
  NarrativeAnchorSet,
  ShotContinuity,
  ShotCoverageResolution,
} from './shot-details'
import type { ShotGenerationPreferences } from './shot-generation'
import { useShotChange } from './use-shot-change'

/**
 * Stays fresh for 30 seconds. The two hooks below use 0, so their answers are stale on arrival and
 * are read again when another component mounts. The factory can be called above its definition
 * because function declarations are hoisted.
 */
export const useShotGenerationPreferences = shotDetailHook<ShotGenerationPreferences>(
  'generation-preferences',
  directShotKeys.generationPreferences,
  30_000,
)

export const useShotContinuity = shotDetailHook<ShotContinuity>('continuity', directShotKeys.continuity, 0)

export const useShotCoverageResolution = shotDetailHook<ShotCoverageResolution>(
  'coverage/resolve',
  directShotKeys.coverage,
  0,
)

/** Makes the hook that reads one thing about a shot. */
function shotDetailHook<Detail>(
  detail: string,
  keyOf: (projectId: string, shotId: string) => string[],
  staleTime: number,
) {
  return function useShotDetail(universeId = '', projectId = '', shotId = '') {
    const { isSignedIn } = useSessionGate()
    return useQuery({
      queryKey: keyOf(projectId, shotId),
      queryFn: () => directShotFetch<Detail>(`${shotPath({ universeId, projectId, shotId })}/${detail}`),
      staleTime,
      enabled: isSignedIn && universeId !== '' && projectId !== '' && shotId !== '',
    })
  }
}

/**
 * The key is built from the project and the revision alone, though the request also needs the
 * universe and the scene.
 */
export function useNarrativeAnchors(universeId = '', projectId = '', sceneId = '', revisionId = '') {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: directShotKeys.narrativeAnchors(projectId, revisionId),
    queryFn() {
      const scene = sceneApiPath({ universeId, projectId, sceneId })
      return directShotFetch<NarrativeAnchorSet>(scene + apiPath`/script-revisions/${revisionId}/anchors`)
    },
    staleTime: 30_000,
    enabled: isSignedIn && [universeId, projectId, sceneId, revisionId].every(Boolean),
  })
}

/** Finds what is to be directed in a beat, or makes room for it. Without a beat, the whole scene is meant. */
export function useEnsureDirectingIntent() {
  // The id of the intent is known only from the answer, so the answer itself is stored under the
  // key made from it, and a reader of that key finds it without a request.
  return useShotChange(
    'load directing intent',
    ({ beatId, ...scene }: SceneAddress & { beatId?: string }) =>
      directShotFetch<DirectingIntent>(`${sceneApiPath(scene)}/directing-intent/ensure`, {
        method: 'POST',
        body: { beat_id: beatId },
      }),
    (client, intent, { universeId, projectId }) =>
      client.setQueryData(directShotKeys.directingIntent(universeId, projectId, intent.id), intent),
  )
}
