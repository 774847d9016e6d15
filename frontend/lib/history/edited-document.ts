import { emptyHistory, type History, recordStep, redoStep, undoStep } from './history'

/** A document with all that can be undone and done again. */
export interface EditedDocument<Document> {
  document: Document
  history: History<Document>
}

export const openedDocument = <Document>(document: Document): EditedDocument<Document> => ({
  document,
  history: emptyHistory,
})

/** One more step, unless the edit changes nothing. Edits in a row with the same key are one step. */
export function editDocument<Document>(
  state: EditedDocument<Document>,
  edit: (document: Document) => Document,
  limit: number,
  key?: string,
): EditedDocument<Document> {
  const document = edit(state.document)
  if (document === state.document) return state
  return { document, history: recordStep(state.history, state.document, limit, key) }
}

const travel =
  (way: typeof undoStep) =>
  <Document>(state: EditedDocument<Document>): EditedDocument<Document> => {
    const travelled = way(state.history, state.document)
    return travelled ? { document: travelled.step, history: travelled.history } : state
  }

export const undoEdit = travel(undoStep)
export const redoEdit = travel(redoStep)
