/*
 * Moves the open document back and forth through its history. Both directions share one path:
 * words still held by fields become an edit first, then the history is moved, and document,
 * history and view are set in a single change.
 */
import { redoStep, undoStep } from '@/frontend/lib/history/history'
import { withFields } from '@/frontend/lib/values/document-values'
import type { HeldWords } from './held-words'
import type { PageDocument, PageEditorActions, PageEditorStore } from './page-editor-state'
import { changedPart } from './shown-part'

export function historyActions(
  { getState, setState }: PageEditorStore,
  words: HeldWords,
): Pick<PageEditorActions, 'undo' | 'redo' | 'endStep'> {
  const travel = (move: typeof undoStep) => {
    // A gesture ends before anything is undone beneath it.
    if (getState().draggedPage) return
    words.handOver()
    // Read only now, because the words handed over may have changed the document and its history.
    const state = getState()
    const travelled = move(state.history, state.document, isSameDocument)
    if (!travelled) return
    const { history, step } = travelled
    const { document } = state
    // A step that changes the description opens the summary. An open summary closes if only the
    // pages change.
    const isSummaryOpen =
      step.description !== document.description || (state.isSummaryOpen && step.pages === document.pages)
    setState({ document: step, history, isSummaryOpen, ...changedPart(state, step) })
  }
  return {
    undo: () => travel(undoStep),
    redo: () => travel(redoStep),
    endStep: () => {
      const { history } = getState()
      if (history.key !== undefined) setState({ history: { ...history, key: undefined } })
    },
  }
}

/** What was renamed elsewhere can leave nothing of a step. */
const isSameDocument = (one: PageDocument, other: PageDocument) => withFields(one, other) === one
