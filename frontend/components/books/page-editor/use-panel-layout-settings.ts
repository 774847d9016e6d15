/*
 * Reads and changes the panel settings in the editor's store, with margin and gutter worked out
 * for the size of the open page. Each setter merges its change into the latest settings, so the
 * others are kept.
 */
import { useShallow } from 'zustand/react/shallow'
import { useOpenPageEditor, usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import {
  type PanelLayoutSettings,
  type PanelMeasures,
  panelMeasures,
} from '@/frontend/lib/books/pages/panel-layout-settings'

/** How new panels are to be laid out on the open page. Nothing changes there until a layout is applied. */
export function usePanelLayoutSettings() {
  const { actions, getState } = useOpenPageEditor()
  const settings = usePageEditor((editor) => editor.panelLayout)
  const size = usePageEditor(
    useShallow(({ document, activePageId }) => {
      const page = document.pages.find(({ id }) => id === activePageId)
      // Without an open page the size is 1 by 1, so that the measures are never worked out from
      // missing numbers.
      return { widthPx: page?.widthPx ?? 1, heightPx: page?.heightPx ?? 1 }
    }),
  )
  const measures = panelMeasures(settings, size)

  const set = (changes: Partial<PanelLayoutSettings>) =>
    actions.show({ panelLayout: { ...getState().panelLayout, ...changes } })
  // Changing one measure stores both, with the page size they were chosen at: a margin set to 40
  // beside a gutter of 24 keeps the 24 as well.
  const choose = (changed: Partial<PanelMeasures>) => set({ chosen: { ...measures, ...size, ...changed } })

  return {
    panelGridId: settings.layoutId,
    panelCellType: settings.cellType,
    panelStylePresetId: settings.stylePresetId,
    panelMarginPx: measures.marginPx,
    panelGutterPx: measures.gutterPx,
    setPanelGridId: (layoutId: string) => set({ layoutId }),
    setPanelCellType: (cellType: PanelLayoutSettings['cellType']) => set({ cellType }),
    /** Brings its own margin and gutter. */
    setPanelStylePresetId: (stylePresetId: string) => set({ stylePresetId, chosen: undefined }),
    setPanelMarginPx: (marginPx: number) => choose({ marginPx }),
    setPanelGutterPx: (gutterPx: number) => choose({ gutterPx }),
  }
}
