import { type History, recordStep, redoStep, undoStep } from '@/frontend/lib/history/history'
import { text } from '@/frontend/lib/language/text'
import type { TimelineMedia } from '../cut-document/cut-types'
import { randomId } from '../cut-document/text-clips'
import { type CutEditorState, type CutHistoryStep, type EditorStore, feedback } from './cut-editor-state'

const longestHistory = 80

/** The key of the gesture whose edits are being made. */
let gesture: string | undefined

/**
 * Makes several edits one undo step. With a key, edits in a row join across calls: give each drag of a slider and each
 * run of typing a key of its own.
 */
export function asOneStep<Result>(edits: () => Result, key = randomId()): Result {
  const outer = gesture
  gesture = outer ?? key
  try {
    return edits()
  } finally {
    gesture = outer
  }
}

function stepOf(state: CutEditorState): CutHistoryStep | undefined {
  const { project, projectFormat, colorGrading, selectedClips, currentTime, cutBaseRecordId } = state
  return project && { project, projectFormat, colorGrading, selectedClips, currentTime, cutBaseRecordId }
}

const historyOf = ({ historyPast, historyFuture, historyKey }: CutEditorState): History<CutHistoryStep> => ({
  past: historyPast,
  future: historyFuture,
  key: historyKey,
})

const shownHistory = ({ past, future, key }: History<CutHistoryStep>) => ({
  historyPast: past,
  historyFuture: future,
  historyKey: key,
})

export const noHistory = shownHistory({ past: [], future: [] })

/** The history once the present document has become a step. Without a document it stays as it is. */
export function historyWithStep(state: CutEditorState) {
  const step = stepOf(state)
  return step && shownHistory(recordStep(historyOf(state), step, longestHistory, gesture))
}

/** What every change of the document goes through: it is one undo step, and unsaved. */
export function changeDocument(
  { getState, setState }: EditorStore,
  changes: Partial<CutEditorState>,
  { recordHistory = true } = {},
): void {
  const state = getState()
  setState({
    ...(recordHistory && historyWithStep(state)),
    ...changes,
    edits: state.edits + 1,
    hasUnsavedChanges: true,
  })
}

const isSameDocument = (one: CutHistoryStep, other: CutHistoryStep) =>
  one.project.timeline === other.project.timeline &&
  one.projectFormat === other.projectFormat &&
  one.colorGrading === other.colorGrading &&
  one.cutBaseRecordId === other.cutBaseRecordId

/** What was learned of media since a step stays known, and files that were deleted stay deleted. */
function mediaOfStep(
  step: readonly TimelineMedia[],
  known: readonly TimelineMedia[],
  deletedIds: readonly string[],
): TimelineMedia[] {
  const knownById = new Map(known.map((entry) => [entry.id, entry]))
  const deleted = new Set(deletedIds)
  const ofStep = new Set(step.map(({ id }) => id))
  const restore = (entry: TimelineMedia): TimelineMedia =>
    knownById.get(entry.id) ??
    (deleted.has(entry.id) ? { ...entry, url: '', sourceStatus: 'missing_source' } : entry)
  return [...step.map(restore), ...known.filter(({ id }) => !ofStep.has(id) && !deleted.has(id))]
}

/** Whether the document is as Undo or Redo has left it. The next edit ends what can be done again. */
export const hasJustTravelled = ({ edits, travelledTo }: CutEditorState) => edits === travelledTo

export function historyActions(store: EditorStore) {
  const travel = (move: typeof undoStep, message: string) => {
    const state = store.getState()
    const shown = stepOf(state)
    const travelled = shown && move(historyOf(state), shown, isSameDocument)
    if (!travelled) return
    const { project, cutBaseRecordId = state.cutBaseRecordId, ...step } = travelled.step
    const media = mediaOfStep(project.media, shown.project.media, state.deletedMediaIds)
    const changes = {
      ...step,
      ...shownHistory(travelled.history),
      ...feedback(message),
      project: { ...shown.project, timeline: project.timeline, media },
      cutBaseRecordId,
      isPlaying: false,
      travelledTo: state.edits + 1,
    }
    changeDocument(store, changes, { recordHistory: false })
  }

  return {
    undo: () => travel(undoStep, text('Undid last edit')),
    redo: () => travel(redoStep, text('Redid edit')),
    /** Keeps the present state, for a gesture whose edits record none themselves. */
    recordHistoryCheckpoint: () => changeDocument(store, {}),
  }
}
