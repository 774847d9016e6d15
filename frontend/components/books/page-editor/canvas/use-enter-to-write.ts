import type { RefObject } from 'react'
import { usePageKeys } from '@/frontend/components/shortcuts/use-shortcuts'
import { activePage } from '@/frontend/lib/books/page-editor/shown-page'
import { useOpenPageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'

/** What has a use of its own for Enter. */
const usesEnter =
  'input, textarea, select, button, a, [contenteditable], [role="dialog"], [role="menu"], [role="combobox"]'

/** Enter begins to write in the selected bubble. */
export function useEnterToWrite(surface: RefObject<HTMLElement | null>, onWrite: (bubbleId: string) => void) {
  const editor = useOpenPageEditor()
  usePageKeys((event) => {
    const { key, altKey, ctrlKey, metaKey, shiftKey } = event
    if (key !== 'Enter' || altKey || ctrlKey || metaKey || shiftKey) return
    const { selectedLayerIds, bubbleTextPlacementId, draggedPage } = editor.getState()
    const [id, ...others] = selectedLayerIds
    const layer = activePage(editor.getState())?.layers.find((each) => each.id === id)
    const isBusy = bubbleTextPlacementId !== undefined || draggedPage !== undefined || others.length > 0
    const isElsewhere =
      (event.target instanceof Element && event.target.closest(usesEnter)) ||
      // In a narrow window the editor is hidden, and its keys rest.
      !surface.current?.checkVisibility()
    if (layer?.type !== 'bubble' || layer.locked || isBusy || isElsewhere) return
    event.preventDefault()
    onWrite(layer.id)
  })
}
