/*
 * Keeps the draft of a sequence's art direction in an autosave that is registered under the
 * storyboard's id, where saveSequence finds and flushes it by the same key. Typing goes to the
 * autosave, which saves through the storyboard update; newly stored values come in through
 * receive. The component reads value and status from it as from an external store.
 */
import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react'
import { toast } from '@/frontend/components/ui/toast'
import { apiRequest } from '@/frontend/lib/api/api-client'
import { recordInRefusal } from '@/frontend/lib/api/seen-state'
import { createAutosave } from '@/frontend/lib/autosave/autosave'
import { joinTexts } from '@/frontend/lib/autosave/join-changes'
import { useOpenWork } from '@/frontend/lib/autosave/open-work'
import type { StoryboardSummary } from '@/frontend/lib/films/shots/shot'
import { useUpdateStoryboard } from '@/frontend/lib/films/storyboards/use-storyboards'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { SceneAddress } from '@/frontend/lib/records/scene-requests'

const ART_DIRECTION_SAVE_DELAY_MS = 600

export interface ArtDirection {
  open: boolean
  onOpenChange: (isOpen: boolean) => void
  value: string
  onChange: (text: string) => void
  /** Somebody else has changed the same lines, and the person chooses whose stay. */
  hasConflict: boolean
  choose: (whose: 'own' | 'theirs') => unknown
  /** Gives the text that the service suggests. */
  onInfer: (current: string) => Promise<string>
}

/** The look that all Shots of a sequence share. It saves itself while somebody writes it. */
export function useArtDirection(
  scene: SceneAddress,
  storyboardId: string,
  stored: string,
  version?: string,
): ArtDirection {
  const copy = useStudioCopy()
  const { universeId, projectId, sceneId } = scene
  const { mutateAsync: updateStoryboard } = useUpdateStoryboard()
  const [isOpen, setIsOpen] = useState(false)
  const options = {
    delay: ART_DIRECTION_SAVE_DELAY_MS,
    // Text is trimmed when saved, so "warm light " and the stored "warm light" must count as the
    // same, or the answer would look like another change.
    isSame: (one: string, other: string) => one.trim() === other.trim(),
    join: joinTexts,
    heldIn: directionInRefusal,
    // The version last seen goes along with the patch, and the updated_at that comes back is the
    // version of the saved text.
    save: async (text: string, seen?: string) =>
      (await updateStoryboard({ ...scene, storyboardId, patch: { art_direction: text.trim() }, seen }))
        .updated_at,
  }
  const work = useOpenWork(
    `storyboard/${storyboardId}/art-direction`,
    () => createAutosave<string, string>(stored, options, version),
    () => toast.error(copy('Could not save art direction.')),
  )
  // Runs after every render, without a list of dependencies, so that the long-lived work saves
  // with the present callbacks. As a layout effect it comes before the effects below.
  useLayoutEffect(() => work.use(options))
  const { value, status } = useSyncExternalStore(work.subscribe, work.read)

  useEffect(() => {
    // The stored text is handed over, not written into the field directly, so that a draft in
    // progress is not simply replaced.
    void work.receive({ value: stored, version })
  }, [work, stored, version])
  useEffect(() => {
    if (status === 'error') toast.error(copy('Could not save art direction. Your draft is still here.'))
  }, [status, copy])

  return {
    open: isOpen,
    onOpenChange: setIsOpen,
    value,
    onChange: work.write,
    hasConflict: status === 'conflict',
    choose: work.choose,
    async onInfer(currentDirection) {
      const { direction } = await apiRequest<{ direction?: string }>('/ai/storyboards/infer-art-direction', {
        method: 'POST',
        body: { universeId, projectId, sceneId, sequenceId: storyboardId, currentDirection },
      })
      return direction ?? ''
    },
  }
}

/**
 * Gives nothing when the refusal carries no record; otherwise text and version come from the same
 * record and belong together.
 */
function directionInRefusal(refusal: unknown) {
  const storyboard = recordInRefusal(refusal) as unknown as StoryboardSummary | undefined
  return storyboard && { value: storyboard.art_direction ?? '', version: storyboard.updated_at }
}
