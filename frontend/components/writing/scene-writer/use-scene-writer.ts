import { useUnsavedScriptNotice } from '@/frontend/components/writing/texts/use-unsaved-script-notice'
import { useSceneScriptDraft } from '@/frontend/lib/films/scenes/use-scene-script-draft'
import { useSceneTitle } from '@/frontend/lib/films/scenes/use-scene-title'
import type { Scene } from '@/frontend/lib/records/scene'
import type { SceneAddress } from '@/frontend/lib/records/scene-requests'
import { mostUrgent, scriptSaveStatus } from '@/frontend/lib/writing/scripts/script-status'

/** Title and script of a scene that somebody writes, with what keeps them safe. */
export function useSceneWriter(address: SceneAddress, scene: Scene) {
  const title = useSceneTitle(address, scene.title)
  const writing = useSceneScriptDraft(address, scene.content, useUnsavedScriptNotice())
  const isUnreadable = writing.isUnread && !writing.isOpen
  // A script that can't be read is neither loading nor saved, but its scene can be renamed.
  const titleStatus = title.status === 'saved' ? undefined : title.status
  return {
    title,
    writing,
    isUnreadable,
    status: isUnreadable ? titleStatus : mostUrgent(title.status, scriptSaveStatus(writing)),
    saveAgain: () => {
      void title.flush()
      void writing.flush()
    },
  }
}

export type SceneWriter = ReturnType<typeof useSceneWriter>
