import type { CutEditorState } from './cut-editor-state'

type SaveTone = 'saving' | 'unsaved' | 'error' | 'saved' | 'idle'

export interface SaveStatus {
  status: CutEditorState['autosaveStatus']
  isDirty?: boolean
  lastSavedAt?: Date
  /** Says nothing of a Cut that nobody has edited yet. */
  hideIdleEmpty?: boolean
}

/** Whether a Cut is safe, in a word. The first that fits holds. */
export function describeSaveStatus({
  status,
  isDirty = false,
  lastSavedAt,
  hideIdleEmpty = false,
}: SaveStatus): { tone: SaveTone; label: string; showTime?: boolean } | undefined {
  if (status === 'saving') return { tone: 'saving', label: 'Saving' }
  if (status === 'conflict') return { tone: 'unsaved', label: 'Changed elsewhere' }
  if (status === 'error') return { tone: 'error', label: 'Save failed' }
  if (isDirty) return { tone: 'unsaved', label: 'Unsaved' }
  if (status === 'saved') return { tone: 'saved', label: 'Saved' }
  if (lastSavedAt) return { tone: 'idle', label: 'Saved', showTime: true }
  return hideIdleEmpty ? undefined : { tone: 'idle', label: 'No edits yet' }
}
