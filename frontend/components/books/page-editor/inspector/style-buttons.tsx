/*
 * Offers copying and pasting of a layer's style through the clipboard commands, with both buttons
 * working on the same open editor.
 */
import { ClipboardPaste, Copy } from 'lucide-react'
import { ActionCluster, ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { canPasteStyle, copyStyle, pasteStyle } from '@/frontend/lib/books/page-editor/clipboard-commands'
import { useOpenPageEditor, usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PageLayer } from '@/frontend/lib/records/page'

/** Take the look of one layer over to others. */
export function StyleButtons({ layer }: { layer: PageLayer }) {
  const copy = useStudioCopy()
  // Copying names the layer it takes from, while pasting gets only the editor and so does not
  // depend on the layer given here.
  const editor = useOpenPageEditor()
  // Read through the hook, so that the paste button follows the editor state.
  const canPaste = usePageEditor(canPasteStyle)
  return (
    <ActionCluster>
      <ActionClusterButton title={copy('Copy style')} onClick={() => copyStyle(editor, layer)}>
        <Copy aria-hidden />
      </ActionClusterButton>
      <ActionClusterButton
        title={copy('Paste style')}
        disabled={!canPaste}
        onClick={() => pasteStyle(editor)}
      >
        <ClipboardPaste aria-hidden />
      </ActionClusterButton>
    </ActionCluster>
  )
}
