/*
 * Copies one setting of a panel to the other panels, and counts how many there are.
 */
import { useOpenPageEditor, usePageEditor } from '@/frontend/lib/page-editor/use-page-editor'
import { applyToAllPanels, countOtherPanels } from '@/frontend/lib/pages/apply-to-all-panels'
import type { PanelSettings } from '@/frontend/lib/pages/page'
import { isPanelLayer } from '@/frontend/lib/pages/panels'

/** Gives what is set of the selected panel to every panel of the chapter. */
export function usePanelAppearance(panelId: string) {
  const { actions } = useOpenPageEditor()
  return {
    panelPropagationTargets: usePageEditor(({ document }) => countOtherPanels(document.pages, panelId)),
    onApplyPanelAppearance: (key: keyof PanelSettings) =>
      actions.applyDocumentEdit((document) => {
        // Looked up in the document handed to the edit, across all pages, so the value copied is
        // the current one.
        const panel = document.pages.flatMap(({ layers }) => layers).find(({ id }) => id === panelId)
        // Returning the same document leaves it unchanged when the id is gone or isn't a panel.
        if (!isPanelLayer(panel)) return document
        return { ...document, pages: applyToAllPanels(document.pages, key, panel.settings[key]) }
      }),
  }
}
