/*
 * Passes changes of the selection through one inner function, which hands over the held words and
 * ends the running step before it writes to the store. Choosing a page, one layer or several
 * differs only in the ids passed on and in whether the placement of bubble text lives on. `show`
 * is the bare setter of the store, so it does neither of the two first steps.
 */
import type { HeldWords } from './held-words'
import type { PageEditorActions, PageEditorStore } from './page-editor-state'

type SelectionAction = 'selectPage' | 'selectLayer' | 'selectLayers' | 'show'

/** Whatever is selected next, what was being typed or dragged is a step of its own. */
export function selectionActions(
  { getState, setState }: PageEditorStore,
  words: HeldWords,
  endStep: () => void,
): Pick<PageEditorActions, SelectionAction> {
  function select(selectedLayerIds: readonly string[], isPlacementKept: boolean) {
    words.handOver()
    endStep()
    // Read only after the two calls above, so that whatever they write is seen here.
    const { bubbleTextPlacementId, isSummaryOpen } = getState()
    setState({
      selectedLayerIds,
      // Chosen in the list of layers, one is to be seen on its page.
      isSummaryOpen: isSummaryOpen && selectedLayerIds.length === 0,
      bubbleTextPlacementId: isPlacementKept ? bubbleTextPlacementId : undefined,
      writtenTextId: undefined,
      menu: undefined,
    })
  }

  return {
    selectPage: (pageId) => {
      if (pageId === getState().activePageId) return
      select([], false)
      // The selection is emptied first, so no state pairs the new page with layers of the old one.
      setState({ activePageId: pageId })
    },
    selectLayer: (layerId, additive) => {
      const { selectedLayerIds, bubbleTextPlacementId } = getState()
      const isPlacementKept = layerId !== undefined && layerId === bubbleTextPlacementId
      if (layerId === undefined) select([], false)
      else if (!additive) select([layerId], isPlacementKept)
      else if (!selectedLayerIds.includes(layerId)) select([...selectedLayerIds, layerId], isPlacementKept)
      else {
        // Adding a layer that is already selected takes it out: a and b, with b added, leave a.
        const others = selectedLayerIds.filter((id) => id !== layerId)
        select(others, isPlacementKept)
      }
    },
    // The set drops duplicates and keeps the first place of each: a, b with b, c added gives a, b,
    // c.
    selectLayers: (layerIds, additive) =>
      select([...new Set([...(additive ? getState().selectedLayerIds : []), ...layerIds])], false),
    show: setState,
  }
}
