import { useState } from 'react'
import type { EditOptions } from '@/frontend/lib/books/page-editor/page-editor-state'
import { editDocument, openedDocument, redoEdit, undoEdit } from '@/frontend/lib/history/edited-document'
import type { BubbleSettings, TextSettings } from '@/frontend/lib/records/page'
import { withFields } from '@/frontend/lib/values/document-values'

/** A bubble and its words while they are worked on. The page keeps its own until that is done. */
export interface BubbleDraft {
  bubble: BubbleSettings
  /** None where a bubble holds no text. */
  words?: TextSettings
}

export type BubbleEditing = ReturnType<typeof useBubbleDraft>

const steps = 50

export function useBubbleDraft(opened: BubbleDraft) {
  const [{ document: draft, history }, set] = useState(() => openedDocument(opened))
  const [selectedPoint, selectPoint] = useState<number>()

  const change = (edit: (draft: BubbleDraft) => BubbleDraft, { key }: EditOptions = {}) =>
    set((state) => editDocument(state, edit, steps, key))

  return {
    ...draft,
    change,
    /** A field that becomes undefined is taken away. */
    changeBubble: (fields: BubbleSettings, step?: EditOptions) =>
      change((draft) => withFields(draft, { bubble: withFields(draft.bubble, fields) }), step),
    changeWords: (fields: TextSettings, step?: EditOptions) =>
      change(
        (draft) => (draft.words ? withFields(draft, { words: withFields(draft.words, fields) }) : draft),
        step,
      ),
    canUndo: history.past.length > 0,
    canRedo: history.future.length > 0,
    undo: () => set(undoEdit),
    redo: () => set(redoEdit),
    selectedPoint,
    selectPoint,
  }
}
