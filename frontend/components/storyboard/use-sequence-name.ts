import { useState } from 'react'
import type { SceneAddress } from '@/frontend/lib/scenes/scene-requests'
import { useUpdateStoryboard } from '@/frontend/lib/storyboards/use-storyboards'

/** The name of a sequence, and its renaming in place. */
export function useSequenceName(scene: SceneAddress, storyboardId: string, stored: string) {
  const { mutateAsync: updateStoryboard, isPending } = useUpdateStoryboard()
  // Shown until the lists have it, too.
  const [renamed, setRenamed] = useState<{ from: string; to: string }>()
  const [draft, setDraft] = useState<string>()
  const name = renamed?.from === stored ? renamed.to : stored

  const save = async () => {
    const typed = draft?.trim()
    if (!typed || isPending) return
    try {
      const changed = await updateStoryboard({ ...scene, storyboardId, patch: { name: typed } })
      setRenamed({ from: stored, to: changed.name })
      setDraft(undefined)
    } catch (error) {
      // The name stays in its field, to be saved again.
      console.error('Failed to update storyboard sequence name:', error)
    }
  }
  return {
    title: name,
    draft: draft ?? name,
    editing: draft !== undefined,
    saving: isPending,
    onDraftChange: setDraft,
    onStart: () => setDraft(name),
    onSave: () => void save(),
    onCancel: () => setDraft(undefined),
  }
}
