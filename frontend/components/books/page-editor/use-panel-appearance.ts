/*
 * Copies one setting of a panel to the chapter's other panels in a single edit of the document,
 * and counts how many others there are.
 */
import { useOpenPageEditor, usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { applyToAllPanels, countOtherPanels } from '@/frontend/lib/books/pages/apply-to-all-panels'
import { isPanelLayer } from '@/frontend/lib/books/pages/panels'
import type { PanelSettings } from '@/frontend/lib/records/page'

/** Gives what is set of the selected panel to every panel of the chapter. */
export function usePanelAppearance(panelId: string) {
  const { actions } = useOpenPageEditor()
  return {
    panelPropagationTargets: usePageEditor(({ document }) => countOtherPanels(document.pages, panelId)),
    onApplyPanelAppearance: (key: keyof PanelSettings) =>
      actions.applyDocumentEdit((document) => {
        // Searched for on all pages when the edit is made, so the value is the current one. If the
        // id belongs to no panel, the document is returned unchanged.
        const panel = document.pages.flatMap(({ layers }) => layers).find(({ id }) => id === panelId)
        if (!isPanelLayer(panel)) return document
        return { ...document, pages: applyToAllPanels(document.pages, key, panel.settings[key]) }
      }),
  }
}
