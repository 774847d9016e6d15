import { replaceEqualDeep } from '@tanstack/react-query'
import { createStore } from 'zustand/vanilla'
import { emptyHistory, recordStep } from '@/frontend/lib/history/history'
import type { ChapterPage } from '@/frontend/lib/records/page'
import { mapItems, sortedBy, withFields } from '@/frontend/lib/values/document-values'
import { soundPages } from '../pages/sound-pages'
import { arrangeActions } from './arrange-actions'
import { documentActions, longestHistory } from './document-actions'
import { firstEditorView } from './editor-view'
import { createHeldWords } from './held-words'
import { historyActions } from './history-actions'
import type { PageDocument, PageEditorActions, PageEditorState } from './page-editor-state'
import { selectionActions } from './selection-actions'
import { shownPart } from './shown-part'

export type PageEditor = ReturnType<typeof createPageEditor>

/** An open chapter or cover, with whatever people do to it. */
export function createPageEditor(opened: PageDocument) {
  const document = soundDocument(opened)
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
  const actions: PageEditorActions = {
    ...documents,
    ...arrangeActions(store, documents),
    ...history,
    ...selectionActions(store, words, history.endStep),
    holdWords: words.hold,
  }

  /** Shows what was stored elsewhere. New pages are one step; a new title isn't undone with what was done here. */
  function takeOver(stored: PageDocument) {
    words.handOver()
    const state = store.getState()
    const next = replaceEqualDeep(state.document, soundDocument(stored))
    if (next === state.document) return
    const { document, history } = changedThroughout(state, newsBesidePages(state.document, next))
    const hasNewPages = next.pages !== document.pages
    store.setState({
      document: next,
      history: hasNewPages ? recordStep(history, document, longestHistory) : history,
      ...shownPart(state, next),
    })
  }

  /** For what follows something outside of the pages. It is no step, and Undo brings nothing older back. */
  function changeThroughout(edit: (page: ChapterPage) => ChapterPage) {
    words.handOver()
    // Earlier states share most of their pages, which they still do afterwards.
    const edited = new Map<ChapterPage, ChapterPage>()
    const editOnce = (page: ChapterPage) => edited.get(page) ?? edited.set(page, edit(page)).get(page) ?? page
    const change = (step: PageDocument): PageDocument =>
      withFields(step, { pages: mapItems(step.pages, editOnce) as ChapterPage[] })
    store.setState(changedThroughout(store.getState(), change))
  }

  return { ...store, actions, takeOver, changeThroughout, handOverWords: words.handOver }
}

/** The document and all its earlier states, so that Undo brings nothing older back. */
function changedThroughout(
  { document, history }: PageEditorState,
  change: (step: PageDocument) => PageDocument,
): Pick<PageEditorState, 'document' | 'history'> {
  const { past, future } = history
  return {
    document: change(document),
    history: { ...history, past: past.map(change), future: future.map(change) },
  }
}

function newsBesidePages(document: PageDocument, { title, description, context }: PageDocument) {
  const news = {
    ...(title !== document.title && { title }),
    ...(description !== document.description && { description }),
    ...(context !== document.context && { context }),
  }
  return (step: PageDocument): PageDocument => withFields(step, news)
}

/** A document as it can be edited, whatever is stored. */
export const soundDocument = ({ title, description, context, pages }: PageDocument): PageDocument => ({
  title,
  description,
  context,
  // The number of a page that is added is their count, which has to be the highest.
  pages: sortedBy(soundPages(pages), ({ order }) => order).map((page, order) => withFields(page, { order })),
})
