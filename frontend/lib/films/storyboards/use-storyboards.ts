/*
 * Reads and changes the storyboards of a scene, with TanStack Query as the cache. Two queries hold
 * a scene's list and a single storyboard under separate keys. Each change goes through
 * useShotChange, whose last argument then brings the affected entries up to date; all four changes
 * end up in refreshList, since each of them alters what the list shows.
 */
import { type QueryClient, useQuery } from '@tanstack/react-query'
import { changeAddress } from '@/frontend/lib/api/seen-state'
import { forgetWordsOf } from '@/frontend/lib/autosave/unsaved-forms'
import { type SceneAddress, sceneApiPath } from '@/frontend/lib/records/scene-requests'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { sceneKey } from '../scenes/scene-cache'
import { refreshStoryboard } from '../shots/cached-shots'
import { type StoryboardAddress, storyboardPath } from '../shots/direct-shot-addresses'
import { directShotKeys } from '../shots/direct-shot-keys'
import { directShotFetch } from '../shots/direct-shot-request'
import type { Storyboard, StoryboardSummary } from '../shots/shot'
import { useShotChange } from '../shots/use-shot-change'

/**
 * Reading the list and creating a storyboard share this address and differ only in the method.
 */
const scenePath = (scene: SceneAddress) => `${sceneApiPath(scene)}/storyboards`

/**
 * The ids may be missing while a page is still finding them. They then become empty strings, which
 * keep the query from running, so no request goes out with a gap in its path.
 */
export function useStoryboards(universeId = '', projectId = '', sceneId = '') {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: directShotKeys.storyboards(universeId, projectId, sceneId),
    // The cache holds the bare array, not the answer around it. useDeleteStoryboard filters that
    // array under the same key, so both have to agree on its form.
    async queryFn() {
      const path = scenePath({ universeId, projectId, sceneId })
      return (await directShotFetch<{ items: StoryboardSummary[] }>(path)).items
    },
    staleTime: 30_000,
    enabled: isSignedIn && universeId !== '' && projectId !== '' && sceneId !== '',
  })
}

export function useStoryboard(universeId = '', projectId = '', storyboardId = '') {
  const { isSignedIn } = useSessionGate()
  return useQuery({
    queryKey: directShotKeys.storyboard(universeId, projectId, storyboardId),
    queryFn: () => directShotFetch<Storyboard>(storyboardPath({ universeId, projectId, storyboardId })),
    staleTime: 10_000,
    enabled: isSignedIn && universeId !== '' && projectId !== '' && storyboardId !== '',
  })
}

interface NewStoryboard extends SceneAddress {
  name: string
  description?: string
  /** Makes a shot of each panel of the scene's script. */
  seedFromSceneScript?: boolean
}

export function useCreateStoryboard() {
  return useShotChange(
    'create a storyboard',
    ({ name, description, seedFromSceneScript, ...scene }: NewStoryboard) =>
      directShotFetch<Storyboard>(scenePath(scene), {
        method: 'POST',
        body: { name, description, seed_from_scene_script: seedFromSceneScript },
      }),
    (client, storyboard, scene) => {
      refreshList(client, storyboard, scene)
      // It has noted whom its script names.
      void client.invalidateQueries({ queryKey: sceneKey(scene) })
    },
  )
}

/**
 * A storyboard's own path is built without the scene, but the key of the list needs `sceneId`.
 * Changes to a storyboard therefore ask for both addresses.
 */
type SceneStoryboard = SceneAddress & StoryboardAddress

export function useUpdateStoryboard() {
  return useShotChange(
    'update a storyboard',
    ({ patch, seen, ...address }: SceneStoryboard & { patch: Partial<StoryboardSummary>; seen?: string }) =>
      directShotFetch<Storyboard>(changeAddress(storyboardPath(address), seen), {
        method: 'PATCH',
        body: patch,
      }),
    (client, storyboard, address) => {
      // A storyboard is cached in several places: in the list of its scene, by itself, and under a
      // breadcrumb key that ends in its path. A new name would stay old wherever one of these was
      // left out.
      refreshList(client, storyboard, address)
      refreshStoryboard(client, address)
      void client.invalidateQueries({ queryKey: ['breadcrumb-entity', storyboardPath(address)] })
    },
  )
}

/**
 * Media are copied unless the caller passes `copyMedia: false`. refreshList can be handed over as
 * it is, because it takes the client, the answer and the address in that order.
 */
export function useDuplicateStoryboard() {
  return useShotChange(
    'duplicate a storyboard',
    ({ name, copyMedia = true, ...address }: SceneStoryboard & { name: string; copyMedia?: boolean }) =>
      directShotFetch<Storyboard>(`${storyboardPath(address)}/duplicate`, {
        method: 'POST',
        body: { name, copy_media: copyMedia },
      }),
    refreshList,
  )
}

export function useDeleteStoryboard() {
  return useShotChange(
    'delete a storyboard',
    (address: SceneStoryboard) => directShotFetch<unknown>(storyboardPath(address), { method: 'DELETE' }),
    (client, answer, address) => {
      const { universeId, projectId, sceneId, storyboardId } = address
      forgetWordsOf(storyboardId)
      // Its card goes first, or that would ask for what is gone.
      client.setQueryData<StoryboardSummary[]>(
        directShotKeys.storyboards(universeId, projectId, sceneId),
        (storyboards) => storyboards?.filter(({ id }) => id !== storyboardId),
      )
      refreshList(client, answer, address)
      // Removed and not invalidated: invalidating would make a page that still shows the
      // storyboard request it again, though it no longer exists.
      client.removeQueries({ queryKey: directShotKeys.storyboard(universeId, projectId, storyboardId) })
    },
  )
}

/**
 * Marks the list as stale, which also fetches it again where it is on screen. Nobody waits for
 * that. The answer is unused and only holds its place, so that the function fits as the last
 * argument of useShotChange.
 */
function refreshList(client: QueryClient, _answer: unknown, scene: SceneAddress): void {
  const { universeId, projectId, sceneId } = scene
  void client.invalidateQueries({ queryKey: directShotKeys.storyboards(universeId, projectId, sceneId) })
}
