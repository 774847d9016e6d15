import { useRef, useState } from 'react'
import { editDocument, openedDocument, redoEdit, undoEdit } from '@/frontend/lib/history/edited-document'
import { type Staging, stagingSteps } from '@/frontend/lib/sets/stages/staging'

/** What is arranged on the stage, with all that can be undone. */
export function useStaging(open: () => Staging) {
  const [shown, show] = useState(() => openedDocument(open()))
  const newest = useRef(shown)
  const change = (next: typeof shown) => {
    newest.current = next
    show(next)
  }
  return {
    ...shown.document,
    canUndo: shown.history.past.length > 0,
    canRedo: shown.history.future.length > 0,
    /** What it is by now, for whoever has waited for something. */
    read: () => newest.current.document,
    edit: (apply: (staging: Staging) => Staging) => change(editDocument(newest.current, apply, stagingSteps)),
    /** For what others have arranged: no former state of it can come back by Undo. */
    replace: (staging: Staging) => change(openedDocument(staging)),
    undo: () => change(undoEdit(newest.current)),
    redo: () => change(redoEdit(newest.current)),
  }
}

export type EditedStaging = ReturnType<typeof useStaging>
