import { usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import type { PageLayer } from '@/frontend/lib/records/page'

/** A layer where it is seen, also while it is pulled on the page. */
export function useShownLayer<Layer extends PageLayer>(layer: Layer): Layer {
  const pulled = usePageEditor(({ draggedPage }) => draggedPage?.layers.find(({ id }) => id === layer.id))
  return (pulled as Layer | undefined) ?? layer
}
