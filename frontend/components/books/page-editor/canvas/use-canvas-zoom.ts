/*
 * Gives the zoom buttons their label and their actions, all through the zoom in the editor's
 * state. There, undefined means that the page is fitted to the room.
 */
import { nextZoomStep, shownScale } from '@/frontend/lib/books/page-editor/canvas-zoom'
import { useOpenPageEditor, usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

/** For the buttons that make the page larger or smaller. */
export function useCanvasZoom() {
  const copy = useStudioCopy()
  const { getState, actions } = useOpenPageEditor()
  const zoom = usePageEditor((editor) => editor.zoom)
  // The state is read at the click, and the step starts from the scale that is shown. So it also
  // works from 'Fit', where zoom holds no number.
  const step = (direction: 'in' | 'out') => () =>
    actions.show({ zoom: nextZoomStep(shownScale(getState()), direction) })
  return {
    zoomLabel: zoom === undefined ? copy('Fit') : `${Math.round(zoom * 100)}%`,
    zoomIn: step('in'),
    zoomOut: step('out'),
    fit: () => actions.show({ zoom: undefined }),
  }
}
