/*
 * Builds the store of one editor together with the actions that work on it. All groups of actions
 * share this store, and the held words are shared by the history, document and selection actions.
 * The order of creation matters: arranging builds on the document actions, and selecting needs the
 * history's endStep.
 */
import { createStore } from 'zustand/vanilla'
import { emptyHistory } from '../history/history'
import { arrangeActions } from './arrange-actions'
import { documentActions } from './document-actions'
import { firstEditorView } from './editor-view'
import { createHeldWords } from './held-words'
import { historyActions } from './history-actions'
import type { PageDocument, PageEditorActions, PageEditorState } from './page-editor-state'
import { selectionActions } from './selection-actions'
import { settleDocument } from './settle-document'

export type PageEditor = ReturnType<typeof createPageEditor>

/** An open chapter or cover, with whatever people do to it. */
export function createPageEditor({ title, description, context, pages }: PageDocument) {
  const empty: PageDocument = { title, description, context, pages: [] }
  // The pages go in as a change to an empty document, so the first state holds settled pages. The
  // active page and the expanded layers are read from these.
  const document = settleDocument(empty, { ...empty, pages })
  const store = createStore<PageEditorState>()(() => ({
    ...firstEditorView,
    document,
    history: emptyHistory,
    activePageId: document.pages[0]?.id,
    selectedLayerIds: [],
    expandedLayerIds: document.pages.flatMap(({ layers }) =>
      layers.filter(({ parentId }) => !parentId).map(({ id }) => id),
    ),
    snapEnabled: true,
    spacingGutter: 48,
    layerEditMode: 'resize',
  }))
  const words = createHeldWords()
  const history = historyActions(store, words)
  const documents = documentActions(store, words)
  // Where two groups have an action of the same name, the later one wins.
  const actions: PageEditorActions = {
    ...documents,
    ...arrangeActions(store, documents),
    ...history,
    ...selectionActions(store, words, history.endStep),
    holdWords: words.hold,
  }
  return { ...store, actions, handOverWords: words.handOver }
}
