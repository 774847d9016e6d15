import { useEffect } from 'react'
import { isEditableTarget } from '@/frontend/components/shortcuts/should-handle-shortcut'
import { usePageKeys, useShortcuts } from '@/frontend/components/shortcuts/use-shortcuts'
import { useIsStudioWide } from '@/frontend/components/ui/use-is-studio-wide'
import { copySelection, cutSelection, pasteCopied } from '@/frontend/lib/books/page-editor/clipboard-commands'
import { type EditorShortcut, resolveEditorShortcut } from '@/frontend/lib/books/page-editor/editor-shortcuts'
import {
  deleteSelection,
  duplicateSelection,
  groupSelection,
  nudgeSelection,
  type OpenPages,
  ungroupSelection,
} from '@/frontend/lib/books/page-editor/layer-commands'
import { beginPicture } from '@/frontend/lib/books/page-editor/picture-commands'
import { useOpenPageEditor, usePageEditor } from '@/frontend/lib/books/page-editor/use-page-editor'
import {
  clearSelection,
  selectAllLayers,
  showPageBeside,
  toggleInspector,
} from '@/frontend/lib/books/page-editor/view-commands'

/** The keys of the open page. They rest while it can't be seen, or while something lies over it. */
export function useEditorShortcuts() {
  const editor = useOpenPageEditor()
  const { getState, actions } = editor
  const isCovered = usePageEditor(
    ({ isPreviewOpen, pictureTask }) => isPreviewOpen || pictureTask !== undefined,
  )
  const isWide = useIsStudioWide()
  const keys = { enabled: isWide && !isCovered, restsForPopups: true }

  // Whoever selects a layer means to copy that one, and no longer the words marked beside the page.
  useEffect(
    () =>
      editor.subscribe(({ selectedLayerIds }, before) => {
        if (selectedLayerIds !== before.selectedLayerIds && hasMarkedWords()) getSelection()?.empty()
      }),
    [editor],
  )

  usePageKeys((event) => {
    const { target } = event
    // The layers can't be seen while the summary is written in their place.
    const isTyping = isEditableTarget(target) || getState().isSummaryOpen
    const shortcut = resolveEditorShortcut(event, isTyping)
    // What is pulled stays under the pointer until it is let go.
    if (!shortcut || getState().draggedPage || keepsOwnWords(target)) return
    if (shortcut === 'copy' && hasMarkedWords()) return
    if (shortcut !== 'clear selection') event.preventDefault()
    if (typeof shortcut === 'string') return commands[shortcut](editor)
    // Held down, an arrow moves the layers in one step.
    if (!event.repeat) actions.endStep()
    return nudgeSelection(editor, ...shortcut.nudge, { key: 'nudge' })
  }, keys)

  useShortcuts(
    [
      { combo: 'i', description: 'Inspector', run: () => toggleInspector(editor) },
      {
        combo: 'f',
        description: 'Focus on the page',
        run: () => actions.show({ isFocused: !getState().isFocused }),
      },
      { combo: 'pagedown', description: 'Next page', run: () => showPageBeside(editor, 1) },
      { combo: 'pageup', description: 'Previous page', run: () => showPageBeside(editor, -1) },
    ],
    keys,
  )
}

/** Such as a line of the script. What is marked in a field belongs to the field. */
const hasMarkedWords = () => getSelection()?.type === 'Range' && !isEditableTarget(document.activeElement)

/** Such as a name that nobody has saved yet: Undo takes back what was typed there, and nothing of the pages. */
const keepsOwnWords = (target: EventTarget | null) =>
  target instanceof Element && target.closest('[data-own-words]') !== null

const commands: Record<Extract<EditorShortcut, string>, (editor: OpenPages) => void> = {
  undo: ({ actions }) => actions.undo(),
  redo: ({ actions }) => actions.redo(),
  'select all': selectAllLayers,
  'clear selection': clearSelection,
  generate: (editor) => beginPicture(editor, 'generate'),
  'browse image': (editor) => beginPicture(editor, 'browse'),
  duplicate: duplicateSelection,
  cut: cutSelection,
  copy: copySelection,
  paste: pasteCopied,
  group: groupSelection,
  ungroup: ungroupSelection,
  delete: deleteSelection,
}
