/** What a key means for the open page. */
export type EditorShortcut =
  | 'undo'
  | 'redo'
  | 'select all'
  | 'clear selection'
  | 'generate'
  | 'browse image'
  | 'duplicate'
  | 'cut'
  | 'copy'
  | 'paste'
  | 'group'
  | 'ungroup'
  | 'delete'
  | { nudge: [x: number, y: number] }

type KeyPress = Pick<KeyboardEvent, 'key' | 'metaKey' | 'ctrlKey' | 'altKey' | 'shiftKey'>

/**
 * Consulted only with Cmd or Ctrl down and Alt up. Shift isn't looked at, so Cmd+Shift+V pastes as
 * well.
 */
const withCommand = new Map<string, EditorShortcut>([
  ['a', 'select all'],
  ['i', 'browse image'],
  ['d', 'duplicate'],
  ['x', 'cut'],
  ['c', 'copy'],
  ['v', 'paste'],
])

const directions = new Map<string, readonly [x: number, y: number]>([
  ['up', [0, -1]],
  ['down', [0, 1]],
  ['left', [-1, 0]],
  ['right', [1, 0]],
])

/** While somebody types, only Undo, Redo and Escape mean the page. */
export function resolveEditorShortcut(press: KeyPress, isTyping: boolean): EditorShortcut | undefined {
  const { altKey, shiftKey } = press
  // Shift turns a typed letter into its capital: 'Z' has to match 'z' for Redo to be found.
  const key = press.key.toLowerCase()
  const hasCommand = press.metaKey || press.ctrlKey
  if (hasCommand && !altKey && key === 'z') return shiftKey ? 'redo' : 'undo'
  if (hasCommand && !altKey && key === 'y') return 'redo'
  if (key === 'escape') return 'clear selection'
  if (isTyping) return undefined

  // Stands before the check of Alt and Cmd, so these keys delete whatever else is held.
  if (['delete', 'del', 'backspace'].includes(key)) return 'delete'
  if (altKey) return undefined
  if (hasCommand) return key === 'g' ? (shiftKey ? 'ungroup' : 'group') : withCommand.get(key)
  if (key === 'g' && !shiftKey) return 'generate'

  // 'ArrowUp' and the shorter 'Up' both end as 'up'. Other keys find no direction and mean
  // nothing.
  const direction = directions.get(key.replace('arrow', ''))
  if (!direction) return undefined
  // Shift+ArrowLeft gives [-1 * 10, 0 * 10], a nudge of [-10, 0].
  const step = shiftKey ? 10 : 1
  return { nudge: [direction[0] * step, direction[1] * step] }
}
