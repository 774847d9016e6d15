/*
 * Turns key presses into editor commands by looking them up in a table, and leaves unknown keys to
 * the browser.
 */
import type { EditorCommands } from './commands'
import type { TextEditorEngine } from './editor'

const isMac = () => navigator.platform.toUpperCase().includes('MAC')

type Commands = EditorCommands & { openBubble: false | (() => void) }

/** Answers the keys of an editor that has the focus. */
export function answerShortcut(event: KeyboardEvent, editor: TextEditorEngine, commands: Commands) {
  const hasModifier = isMac() ? event.metaKey : event.ctrlKey
  // On Windows, AltGr can arrive as Ctrl with Alt and is there to type characters. During a
  // composition, the keys belong to the input method.
  if (!hasModifier || event.altKey || editor.isComposing()) return
  const key = event.key.toLowerCase()
  // Shift makes the key "Z", which is looked up as "shift+z".
  const command = shortcuts[event.shiftKey ? `shift+${key}` : key]
  // Without a dialog to open, the browser or the page keeps this key.
  if (!command || (key === 'k' && !commands.openBubble)) return
  event.preventDefault()
  // Pages answer some of these keys themselves.
  event.stopPropagation()
  void command(commands, editor)
}

const shortcuts: Record<string, (commands: Commands, editor: TextEditorEngine) => unknown> = {
  z: (_, { undo }) => undo(),
  'shift+z': (_, { redo }) => redo(),
  y: (_, { redo }) => redo(),
  v: ({ handlePaste }) => handlePaste(),
  a: ({ handleSelectAll }) => handleSelectAll(),
  b: ({ handleBoldToggle }) => handleBoldToggle(),
  l: ({ handleListToggle }) => handleListToggle(),
  h: ({ handleTitleToggle }) => handleTitleToggle(),
  k: ({ openBubble }) => openBubble && openBubble(),
  'shift+s': ({ handleSeparatorInsert }) => handleSeparatorInsert(),
}
