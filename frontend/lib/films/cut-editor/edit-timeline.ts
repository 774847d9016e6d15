import type { Timeline } from '../cut-document/cut-types'
import type { CutEditResult } from '../cut-document/edit-result'
import { updateClip } from '../cut-document/update-clips'
import { type CutEditorState, type EditorStore, feedback } from './cut-editor-state'
import { changeDocument, hasJustTravelled } from './history'

export interface EditOptions {
  /** False within a gesture that has recorded its step already. */
  recordHistory?: boolean
}

interface AfterEdit extends EditOptions {
  /** What is selected, and whatever else follows from the edit. */
  changes?: (result: CutEditResult, state: CutEditorState) => Partial<CutEditorState>
  /** What is said of it; true for the words of the operation itself. */
  message?: string | true
}

/** Carries out an edit operation. It is undefined, and nothing happens, when that changes nothing. */
export function editTimeline(
  store: EditorStore,
  operation: (timeline: Timeline) => CutEditResult | undefined,
  { changes, message, recordHistory }: AfterEdit = {},
): CutEditResult | undefined {
  const state = store.getState()
  const { project } = state
  const result = project && operation(project.timeline)
  if (!project || !result?.changed) return undefined
  const said = message === true ? result.message : message
  changeDocument(
    store,
    {
      project: { ...project, timeline: result.timeline },
      ...(said && recordHistory !== false && feedback(said)),
      ...changes?.(result, state),
    },
    { recordHistory },
  )
  return result
}

/** Changes fields of one clip. */
export const editClip = (
  store: EditorStore,
  clipId: string,
  patch: Parameters<typeof updateClip>[2],
  options?: Parameters<typeof updateClip>[3],
) => editTimeline(store, (timeline) => updateClip(timeline, clipId, patch, options))

export function locateClip(timeline: Timeline | undefined, clipId: string) {
  for (const track of timeline?.tracks ?? []) {
    const clip = track.clips.find(({ id }) => id === clipId)
    if (clip) return { track, clip }
  }
  return undefined
}

/** Whether the last edit has made this clip. */
export function isJustMade(clipId: string, state: CutEditorState): boolean {
  const before = state.historyPast.at(-1)
  return before !== undefined && !hasJustTravelled(state) && !locateClip(before.project.timeline, clipId)
}

export const without = (ids: readonly string[], removed: readonly string[]) =>
  ids.filter((id) => !removed.includes(id))

export const selectChanged = ({ changedClipIds }: CutEditResult) => ({ selectedClips: changedClipIds })
