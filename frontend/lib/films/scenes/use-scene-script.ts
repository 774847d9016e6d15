/*
 * Reads and writes the script of a scene by translating its address into the place that the
 * general script requests expect. Saving a version or a draft first shows the answer in the cache
 * and then refreshes the scene; approving a version only refreshes. Key, reading and writing all
 * go through `placeOf`, so they agree on the same entry.
 */
import { type QueryClient, useMutation } from '@tanstack/react-query'
import { type SceneAddress, sceneApiPath } from '@/frontend/lib/records/scene-requests'
import type { ScriptBundle } from '@/frontend/lib/records/script-records'
import {
  fetchScriptAmongOthers,
  promoteRevision,
  saveDraft,
  saveRevision,
  scriptKey,
  type ScriptPlace,
  showDraft,
  showRevision,
} from '@/frontend/lib/writing/scripts/script-requests'
import { useScript } from '@/frontend/lib/writing/scripts/use-script'
import { sceneKey } from './scene-cache'

interface SceneScript extends SceneAddress {
  content: string
  blocks?: unknown[]
  /** The version that this text was made from. */
  baseRevisionId?: string
  /** Without it, 2 for structured blocks and 1 for plain text. */
  schemaVersion?: number
}

interface WrittenSceneScript extends SceneScript {
  /** The time of the stored text on which this one builds. */
  seen?: string
}

export function sceneScriptKey(universeId: string, projectId: string, sceneId: string): string[] {
  return scriptKey(placeOf({ universeId, projectId, sceneId }))
}

export function fetchSceneScript(
  universeId: string,
  projectId: string,
  sceneId: string,
): Promise<ScriptBundle> {
  return fetchScriptAmongOthers(placeOf({ universeId, projectId, sceneId }))
}

export function useSceneScript(universeId = '', projectId = '', sceneId = '', enabled = true) {
  // The place is built even from empty ids, but the reading stays off until all three are given.
  const isNamed = universeId !== '' && projectId !== '' && sceneId !== ''
  return useScript(placeOf({ universeId, projectId, sceneId }), enabled && isNamed)
}

export function useCreateSceneScriptRevision() {
  return useMutation({
    mutationFn: (script: SceneScript) =>
      saveRevision(placeOf(script), bodyOf(script), 'Scene script revision response was invalid'),
    onSuccess(revision, scene, _shown, { client }) {
      showRevision(client, placeOf(scene), revision)
      refresh(client, scene)
    },
  })
}

export function useSaveSceneScriptDraft() {
  return useMutation({
    // `bodyOf` picks its fields by name and would drop `seen`, so it is added to the body here.
    // Only drafts carry it; versions don't.
    mutationFn: ({ seen, ...script }: WrittenSceneScript) =>
      saveDraft(placeOf(script), { ...bodyOf(script), seen }, 'Scene script draft response was invalid'),
    onSuccess(draft, scene, _shown, { client }) {
      showDraft(client, placeOf(scene), draft)
      refresh(client, scene)
    },
  })
}

/**
 * Puts nothing into the cache itself: the approved version appears once the refreshed entries have
 * been read.
 */
export function usePromoteSceneScriptRevision() {
  return useMutation({
    mutationFn: ({ revisionId, ...scene }: SceneAddress & { revisionId: string }) =>
      promoteRevision(placeOf(scene), revisionId, 'Promoted scene script revision response was invalid'),
    onSuccess: (_revision, scene, _shown, { client }) => refresh(client, scene),
  })
}

/**
 * `ownerKey` is the cache key of the scene and `path` its address at the service; both come from
 * the same scene, so they can't drift apart.
 */
function placeOf(scene: SceneAddress): ScriptPlace {
  return { owner: 'scene', ownerId: scene.sceneId, path: sceneApiPath(scene), ownerKey: sceneKey(scene) }
}

/**
 * Changes to the field names of the service. Three blocks without a `schemaVersion` give 2; an
 * empty list or no blocks give 1. A given version wins, whatever the blocks are.
 */
function bodyOf({ content, blocks, baseRevisionId, schemaVersion }: SceneScript) {
  return {
    content,
    blocks,
    base_revision_id: baseRevisionId,
    schema_version: schemaVersion ?? (blocks?.length ? 2 : 1),
  }
}

/** Refreshes the scene with its script, and the storyboards that are judged against the text. */
function refresh(client: QueryClient, scene: SceneAddress): void {
  void client.invalidateQueries({ queryKey: sceneKey(scene) })
  // Ends at the project, so the storyboards of its other scenes are refreshed too.
  void client.invalidateQueries({ queryKey: ['direct-shot-storyboard', scene.universeId, scene.projectId] })
}
