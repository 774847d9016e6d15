/*
 * Describes one reading for each scene id, in the given order, with the key and request that
 * `use-scene-script` defines for a single script.
 */
import { useScripts } from '@/frontend/lib/writing/scripts/use-scripts'
import { fetchSceneScript, sceneScriptKey } from './use-scene-script'

/** The scripts of a movie's scenes. */
export const useSceneScripts = (universeId: string, projectId: string, sceneIds: readonly string[]) =>
  useScripts(
    sceneIds.map((sceneId) => ({
      ownerId: sceneId,
      queryKey: sceneScriptKey(universeId, projectId, sceneId),
      queryFn: () => fetchSceneScript(universeId, projectId, sceneId),
    })),
  )
