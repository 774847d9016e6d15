import { useState } from 'react'
import { useKeptWords } from '@/frontend/lib/autosave/use-kept-words'
import { useUpdateStoryboard } from '@/frontend/lib/films/storyboards/use-storyboards'
import type { SceneAddress } from '@/frontend/lib/records/scene-requests'

/** The name of a sequence, and its renaming in place. A half-written name waits for whoever left it. */
export function useSequenceName(scene: SceneAddress, storyboardId: string, stored: string) {
  const { universeId, projectId, sceneId } = scene
  const { mutateAsync: updateStoryboard, isPending } = useUpdateStoryboard()
  // Shown until the lists have it, too.
  const [renamed, setRenamed] = useState<{ from: string; to: string }>()
  const [written, keep] = useKeptWords<{ name: string }>(
    `${universeId}/${projectId}/${sceneId}/${storyboardId}/name`,
  )
  const [isOpen, setIsOpen] = useState(written !== undefined)
  const name = renamed?.from === stored ? renamed.to : stored
  const draft = written?.name ?? name

  const close = () => {
    keep(undefined)
    setIsOpen(false)
  }
  const save = async () => {
    const typed = draft.trim()
    if (!typed || isPending) return
    try {
      const changed = await updateStoryboard({ ...scene, storyboardId, patch: { name: typed } })
      setRenamed({ from: stored, to: changed.name })
      close()
    } catch (error) {
      // The name stays in its field, to be saved again.
      console.error('Failed to update storyboard sequence name:', error)
    }
  }
  return {
    title: name,
    draft,
    editing: isOpen,
    saving: isPending,
    onDraftChange: (next: string) => keep(next === name ? undefined : { name: next }),
    onStart: () => setIsOpen(true),
    onSave: () => void save(),
    onCancel: close,
  }
}
