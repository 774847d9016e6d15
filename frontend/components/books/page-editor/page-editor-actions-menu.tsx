import { PointerMenu, separated } from '@/frontend/components/ui/pointer-menu'
import { useOpenPageEditor, usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { clipboardEntries, historyEntries, insertionEntries, pictureEntries } from './page-menu-entries'

/** What can be done at the point of the page, or with the layer, on which a menu was asked for. */
export function PageEditorActionsMenu() {
  const copy = useStudioCopy()
  const editor = useOpenPageEditor()
  const menu = usePageEditor((state) => state.menu)
  if (!menu) return null
  const groups = [historyEntries, clipboardEntries, pictureEntries, insertionEntries]
  return (
    <PointerMenu
      at={menu}
      label={copy('Page editor actions')}
      entries={separated(groups.flatMap((entriesOf) => entriesOf(editor, copy)))}
      onClose={() => editor.actions.show({ menu: undefined })}
    />
  )
}
