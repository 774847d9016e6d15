/*
 * Holds the actions that edit the document, and the undo history they leave behind. Every edit of
 * a layer or page ends in applyDocumentEdit, which settles the result, decides whether it
 * continues the last step, begins a new one or cancels it, and stores document and history
 * together. Edits with the same key in a row count as one step. Edits of the selected layer also
 * adjust its bubble text and members, whereas those addressed by layer ID change that layer alone.
 */
import { replaceEqualDeep } from '@tanstack/react-query'
import { recordStep } from '@/frontend/lib/history/history'
import type { ChapterPage, PageLayer } from '@/frontend/lib/records/page'
import { mapItems, withFields } from '@/frontend/lib/values/document-values'
import { scaleBubbleText } from '../bubbles/bubble-text'
import { changedMembers } from '../pages/group-members'
import { moveAlong } from '../pages/move-layers'
import { normalizeLayer } from '../pages/normalize-chapter-page'
import type { HeldWords } from './held-words'
import type {
  EditOptions,
  LayerPatch,
  PageDocument,
  PageEditorActions,
  PageEditorStore,
} from './page-editor-state'
import { settleDocument } from './settle-document'
import { shownPart } from './shown-part'

export const longestHistory = 80

type DocumentAction =
  | 'applyDocumentEdit'
  | 'updateActivePage'
  | 'replaceActivePage'
  | 'replaceLayers'
  | 'handleLayerPatch'
  | 'updateSelectedLayer'
  | 'updateLayerSettings'
  | 'applyLayerTextChange'

export function documentActions(
  { getState, setState }: PageEditorStore,
  words: HeldWords,
): Pick<PageEditorActions, DocumentAction> {
  function applyDocumentEdit(
    edit: (document: PageDocument) => PageDocument,
    { key, isWholeStep }: EditOptions = {},
  ) {
    // Has to come before the state is read, so that the edit starts from a document that already
    // has whatever is handed over here.
    words.handOver()
    const state = getState()
    const { document, history } = state
    // As long as the key is that of the last step, this is the document from before that step;
    // otherwise there is none.
    const former = key !== undefined && key === history.key ? history.past.at(-1) : undefined
    // A whole step is worked out afresh from the former document. A width pulled from 200 to 300
    // and on to 400 then gives the same as going from 200 to 400 at once, and scaling doesn't pile
    // up.
    const start = (isWholeStep && former) || document
    const edited = settleDocument(start, edit(start))
    // Compared by identity, so an edit that changes nothing must hand back the same document, or
    // it leaves an undo step.
    if (edited === document) return
    // replaceEqualDeep returns its first argument when both are equal in content, so this is true
    // once the edits have led back to where they began.
    const isTakenBack = former !== undefined && replaceEqualDeep(former, edited) === former
    const next = isTakenBack ? former : edited
    const step = isTakenBack
      ? // A slider that was pushed back, or words that were taken back, leave nothing to undo.
        { past: history.past.slice(0, -1), future: [] }
      : recordStep(history, document, longestHistory, key)
    setState({ document: next, history: step, ...shownPart(state, next) })
  }

  const updatePage = (
    pageId: string | undefined,
    edit: (page: ChapterPage) => ChapterPage,
    options?: EditOptions,
  ) =>
    applyDocumentEdit((document) => {
      // An undefined page ID matches no page, and the edit isn't called.
      const pages = mapItems(document.pages, (page) => (page.id === pageId ? edit(page) : page))
      return withFields(document, { pages: pages as ChapterPage[] })
    }, options)

  const updateActivePage: PageEditorActions['updateActivePage'] = (edit, options) =>
    updatePage(getState().activePageId, edit, options)

  /** A result that arrives late finds its layer wherever it is by now. */
  function pageOf(layerId: string): string | undefined {
    const { document, activePageId } = getState()
    const holders = document.pages.filter(({ layers }) => layers.some(({ id }) => id === layerId))
    // If several pages hold the layer, the active one is preferred, then the first. If none does,
    // the result is undefined and the edit comes to nothing.
    return (holders.find(({ id }) => id === activePageId) ?? holders[0])?.id
  }

  const changeLayer = (layerId: string, patchOf: (layer: PageLayer) => LayerPatch, options?: EditOptions) =>
    updatePage(pageOf(layerId), (page) => replaceIn(page, [patchedLayer(page, layerId, patchOf)]), options)

  function changeSelectedLayer(patchOf: (layer: PageLayer) => LayerPatch, options?: EditOptions) {
    const [layerId, ...others] = getState().selectedLayerIds
    // Applies only when exactly one layer is selected.
    if (layerId === undefined || others.length > 0) return
    updateActivePage(
      (page) => {
        const layer = patchedLayer(page, layerId, patchOf)
        if (!layer) return page
        const changed = replaceIn(page, scaleBubbleText(page.layers, layer))
        // Text and members are both worked out from the layers before the change, together with
        // the changed layer. The members go in last, so they win over what moveAlong did to the
        // same layers.
        return replaceIn(moveAlong(page, changed), changedMembers(page.layers, layer))
      },
      { ...options, isWholeStep: true },
    )
  }

  return {
    applyDocumentEdit,
    updateActivePage,
    replaceActivePage: (page, options) => updateActivePage(() => page, options),
    replaceLayers: (layers, options) => updateActivePage((page) => replaceIn(page, layers), options),
    handleLayerPatch: (layerId, patch, options) => changeLayer(layerId, () => patch, options),
    updateSelectedLayer: (patch, options) => changeSelectedLayer(() => patch, options),
    updateLayerSettings: (settings, options) =>
      changeSelectedLayer((layer) => ({ settings: withFields(layer.settings, settings) }), options),
    applyLayerTextChange: (layerId, text) =>
      changeLayer(layerId, (layer) => ({ settings: withFields(layer.settings, { text }) }), {
        key: `text of ${layerId}`,
      }),
  }
}

function patchedLayer(
  page: ChapterPage,
  layerId: string,
  patchOf: (layer: PageLayer) => LayerPatch,
): PageLayer | undefined {
  // For a layer that isn't found the place is -1, which gives undefined here and in the result.
  const place = page.layers.findIndex(({ id }) => id === layerId)
  const layer = page.layers[place]
  return layer && normalizeLayer(withFields(layer, patchOf(layer)), place)
}

function replaceIn(page: ChapterPage, changed: readonly (PageLayer | undefined)[]): ChapterPage {
  // An undefined entry ends up under the key undefined, which no layer has, so callers may pass on
  // a layer that wasn't found.
  const byId = new Map(changed.map((layer) => [layer?.id, layer]))
  const layers = mapItems(page.layers, (layer) => byId.get(layer.id) ?? layer)
  return withFields(page, { layers: layers as PageLayer[] })
}
