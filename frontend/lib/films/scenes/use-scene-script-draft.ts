/*
 * Ties the general script draft to one scene. `useScriptDraft` holds the text and calls the three
 * requests given here, each of which adds the address of the scene and logs its own failure. The
 * result is the draft together with the state of the reading beneath it.
 */
import type { SceneAddress } from '@/frontend/lib/records/scene-requests'
import { useScriptDraft } from '@/frontend/lib/writing/scripts/use-script-draft'
import { fillEmptyPanelTitles } from '@/frontend/lib/writing/texts/normalize-panel-script'
import {
  sceneScriptKey,
  useCreateSceneScriptRevision,
  usePromoteSceneScriptRevision,
  useSaveSceneScriptDraft,
  useSceneScript,
} from './use-scene-script'

const delay = 800

/** The script that somebody writes for a scene. `content` is the text that the scene had before it got scripts. */
export function useSceneScriptDraft(
  address: SceneAddress,
  content: string | undefined,
  tellFailure: () => void,
) {
  const { universeId, projectId, sceneId } = address
  const reading = useSceneScript(universeId, projectId, sceneId)
  const { mutateAsync: saveDraft } = useSaveSceneScriptDraft()
  const { mutateAsync: saveVersion } = useCreateSceneScriptRevision()
  const { mutateAsync: approve } = usePromoteSceneScriptRevision()

  const draft = useScriptDraft({
    scriptKey: sceneScriptKey(universeId, projectId, sceneId),
    reading,
    textWithoutScript: content,
    delay,
    tellFailure,
    complete: fillEmptyPanelTitles,
    // The draft speaks of `baseId`, the request of `baseRevisionId`; the other fields pass through
    // unchanged.
    saveDraft: ({ baseId, ...script }) =>
      told(
        'Failed to save scene script draft:',
        saveDraft({ ...address, ...script, baseRevisionId: baseId }),
      ),
    saveVersion: (text, baseRevisionId) =>
      told(
        'Failed to save scene script version:',
        saveVersion({ ...address, content: text, baseRevisionId }),
      ),
    approve: (revisionId) =>
      told('Failed to approve scene script version:', approve({ ...address, revisionId })),
  })
  return { ...draft, script: reading.data, isUnread: reading.isError, readAgain: reading.refetch }
}

/**
 * Logs a failure and passes it on. Without the `await`, a rejected request would skip the `catch`;
 * without the `throw`, a failed save would look like a finished one to `useScriptDraft`.
 */
async function told<Answer>(failure: string, request: Promise<Answer>): Promise<Answer> {
  try {
    return await request
  } catch (error) {
    console.error(failure, error)
    throw error
  }
}
