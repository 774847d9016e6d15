/*
 * Puts together the menu of a text editor from the engine's state and commands. History and
 * selection decide which entries are disabled, while the props decide which groups are there at
 * all. Place and closing go straight through to the pointer menu.
 */
import {
  Bold,
  ClipboardPaste,
  Copy,
  Heading3,
  List,
  Minus,
  Redo2,
  Sparkles,
  TextSelect,
  Undo2,
} from 'lucide-react'
import { type MenuPlace, PointerMenu, type PointerMenuEntry } from '@/frontend/components/ui/pointer-menu'
import { useTextEditorHistory, useSelection, useTextEditorActions } from './editor-context'

interface TextEditorContextMenuProps {
  at: MenuPlace
  customMenuItems: readonly PointerMenuEntry[]
  /** Opens the dialog in which a text model writes. */
  onWrite?: () => void
  /** Only what every field of a form needs. */
  minimal: boolean
  disableFormatting: boolean
  onClose: () => void
}

export function TextEditorContextMenu({
  customMenuItems,
  onWrite,
  minimal,
  disableFormatting,
  ...menu
}: TextEditorContextMenuProps) {
  const actions = useTextEditorActions()
  const { undo, redo, canUndo, canRedo } = useTextEditorHistory()
  // Copying, bold, lists and titles need selected text; pasting, selecting all and the separator
  // work from a mere caret.
  const disabled = !useSelection()
  const separator = { type: 'separator' } as const
  const selectAll = { icon: TextSelect, label: 'Select All', shortcut: '⌘A', action: actions.handleSelectAll }
  // Brings its own separator along, so that leaving out the group leaves no double line behind.
  const formatting: PointerMenuEntry[] = [
    separator,
    { icon: Bold, label: 'Bold', shortcut: '⌘B', disabled, action: actions.handleBoldToggle },
    { icon: List, label: 'List', shortcut: '⌘L', disabled, action: actions.handleListToggle },
    { icon: Heading3, label: 'Title', shortcut: '⌘H', disabled, action: actions.handleTitleToggle },
    { icon: Minus, label: 'Separator', shortcut: '⌘⇧S', action: actions.handleSeparatorInsert },
  ]
  // A minimal menu keeps copy, paste, undo, redo and the owner's own items, even when a writing
  // dialog is available. Disabled formatting takes away its group alone.
  const entries: PointerMenuEntry[] = [
    { icon: Copy, label: 'Copy', shortcut: '⌘C', disabled, action: actions.handleCopy },
    { icon: ClipboardPaste, label: 'Paste', shortcut: '⌘V', action: actions.handlePaste },
    ...(minimal ? [] : [selectAll]),
    separator,
    { icon: Undo2, label: 'Undo', shortcut: '⌘Z', disabled: !canUndo, action: undo },
    { icon: Redo2, label: 'Redo', shortcut: '⌘⇧Z', disabled: !canRedo, action: redo },
    ...(minimal || disableFormatting ? [] : formatting),
    ...customMenuItems,
    ...(onWrite && !minimal ? writing(onWrite) : []),
  ]
  return <PointerMenu label="Writing actions" entries={entries} {...menu} />
}

const writing = (action: () => void): PointerMenuEntry[] => [
  { type: 'separator', accent: true },
  { icon: Sparkles, label: 'AI Generate', shortcut: '⌘K', special: 'ai', action },
]
