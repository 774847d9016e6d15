/*
 * Holds the one path being edited, compares it with the saved ones on each render, and reports
 * upwards whether it is dirty. `open` replaces a clean draft at once, but lets the next path wait
 * while the draft is dirty, which makes `isAsking` true until `keep` clears it.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { useKeptWords } from '@/frontend/lib/autosave/use-kept-words'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import {
  type CameraPath,
  isWholePath,
  mostPaths,
  newCameraPath,
} from '@/frontend/lib/sets/stages/camera-path'

export interface PathDraftOptions {
  /** The saved ones. */
  paths: readonly CameraPath[]
  /** Where an unsaved path waits for whoever comes back. Without it, that goes with the editor. */
  draftKey?: string
  onSave: (path: CameraPath) => void
  onDelete: (pathId: string) => void
  onDirtyChange: (isDirty: boolean) => void
  onDialogChange: (isOpen: boolean) => void
}

export type PathDraft = ReturnType<typeof usePathDraft>

/** The path that somebody works on. Another one takes its place only once nothing can be lost. */
export function usePathDraft({
  paths,
  draftKey,
  onSave,
  onDelete,
  onDirtyChange,
  onDialogChange,
}: PathDraftOptions) {
  const copy = useStudioCopy()
  const newPath = () => newCameraPath(copy('Camera path'))
  const [left, keepPath] = useKeptWords<CameraPath>(draftKey)
  const [path, setPath] = useState(() => left ?? newPath())
  const [waiting, setWaiting] = useState<CameraPath>()
  const saved = paths.find(({ id }) => id === path.id)
  // Nothing saved gives `undefined` here, so a new path counts as changed.
  const isChanged = JSON.stringify(path) !== JSON.stringify(saved)
  // A new path without keyframes has nothing to lose, so it may be replaced without asking. A
  // saved path stripped of its keyframes is still dirty.
  const isDirty = isChanged && (path.keyframes.length > 0 || saved !== undefined)
  const isWhole = isWholePath(path)

  const keepDraft = useEffectEvent(keepPath)
  useEffect(() => keepDraft(isDirty ? path : undefined), [isDirty, path])
  const tellDirty = useEffectEvent(onDirtyChange)
  useEffect(() => tellDirty(isDirty), [isDirty])
  const isAsking = waiting !== undefined
  const tellDialog = useEffectEvent(onDialogChange)
  useEffect(() => tellDialog(isAsking), [isAsking])

  return {
    path,
    change: setPath,
    isSaved: saved !== undefined,
    isChanged,
    /** It can be played, saved and filmed. */
    isWhole,
    hasRoom: saved !== undefined || paths.length < mostPaths,
    isAsking,
    open: (next: CameraPath = newPath()) => (isDirty ? setWaiting(next) : setPath(next)),
    discard: () => waiting && setPath(waiting),
    keep: () => setWaiting(undefined),
    save: () => {
      // The draft and the saved copy get the same trimmed name. Otherwise " Walk " would go on
      // differing from "Walk", and the path would still count as changed after saving.
      const named = { ...path, name: path.name.trim() }
      setPath(named)
      onSave(named)
    },
    remove: () => {
      // Doesn't pass through `open`, so unsaved edits go along with the path without a question.
      onDelete(path.id)
      setPath(newPath())
    },
  }
}
