/*
 * Shows undo and redo in a menu at the pointer. The store holds whether and where it is open: a
 * set menu value opens it at that point, and closing it writes undefined.
 */
import { Redo2, Undo2 } from 'lucide-react'
import { PointerMenu } from '@/frontend/components/ui/pointer-menu'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PagesAddress } from '@/frontend/lib/page-editor/pages-address'
import { usePageEditor, usePageEditorActions } from '@/frontend/lib/page-editor/use-page-editor'

/** What can be done at the point of the page, or with the layer, on which a menu was asked for. */
export function PageEditorActionsMenu(_props: { address: PagesAddress }) {
  const copy = useStudioCopy()
  const menu = usePageEditor((editor) => editor.menu)
  // Read whole, as both entries need it: an empty past disables undo, an empty future disables
  // redo.
  const history = usePageEditor((editor) => editor.history)
  const { show, undo, redo } = usePageEditorActions()
  // Comes after the hooks, which React requires to run in the same order on every render.
  if (!menu) return null
  return (
    <PointerMenu
      at={menu}
      label={copy('Page editor actions')}
      entries={[
        {
          icon: Undo2,
          label: copy('Undo'),
          shortcut: '⌘Z',
          disabled: history.past.length === 0,
          action: undo,
        },
        {
          icon: Redo2,
          label: copy('Redo'),
          shortcut: '⇧⌘Z',
          disabled: history.future.length === 0,
          action: redo,
        },
      ]}
      onClose={() => show({ menu: undefined })}
    />
  )
}
