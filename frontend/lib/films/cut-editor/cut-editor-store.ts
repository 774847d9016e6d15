import { create } from 'zustand'
import { clipActions } from './clip-actions'
import { type CutEditorState, type EditorStore, initialCutEditorState } from './cut-editor-state'
import { savingActions } from './cut-saving'
import { documentActions } from './document-actions'
import { editActions } from './edit-actions'
import { historyActions } from './history'
import { lookActions } from './look-actions'
import { placeActions } from './place-actions'
import { playbackActions, runPlaybackClock } from './playback-clock'
import { selectionActions } from './selection'
import { soundActions } from './sound-actions'
import { textActions } from './text-actions'
import { trackActions } from './track-actions'
import { viewActions } from './view-actions'

function createActions(store: EditorStore) {
  const saving = savingActions(store)
  return {
    ...saving,
    ...documentActions(store, saving),
    ...historyActions(store),
    ...editActions(store),
    ...placeActions(store),
    ...soundActions(store),
    ...clipActions(store),
    ...lookActions(store),
    ...textActions(store),
    ...trackActions(store),
    ...selectionActions(store),
    ...playbackActions(store),
    ...viewActions(store),
  }
}

export type CutEditor = CutEditorState & ReturnType<typeof createActions>

/** The open Cut. There is one editor at a time, and all of its screens read and change the Cut here. */
export const useCutEditorStore = create<CutEditor>()((setState, getState) => ({
  ...initialCutEditorState,
  ...createActions({ getState, setState }),
}))

/** The editor at this moment, for whatever isn't drawn: actions, and what an event needs to know. */
export const readCutEditor = () => useCutEditorStore.getState()

useCutEditorStore.subscribe(readCutEditor().noteChanges)
runPlaybackClock(useCutEditorStore, readCutEditor().advancePlayhead)
