/** A binding's keys: "mod+alt+down" read into its parts. */
export interface ShortcutCombo {
  /** In lower case, as the keyboard names it. */
  key: string
  /** Cmd or Ctrl. */
  mod: boolean
  shift: boolean
  alt: boolean
}

export type KeyPress = Pick<KeyboardEvent, 'key' | 'code' | 'metaKey' | 'ctrlKey' | 'altKey' | 'shiftKey'>

export const shortcutKeyAliases: Record<string, string> = {
  esc: 'escape',
  return: 'enter',
  space: ' ',
  spacebar: ' ',
  left: 'arrowleft',
  right: 'arrowright',
  up: 'arrowup',
  down: 'arrowdown',
}

/** Keys that are known by their place: with Shift they report another sign. */
export const shortcutCodeKeys: Record<string, string> = {
  BracketLeft: '[',
  BracketRight: ']',
  Slash: '/',
  Backslash: '\\',
}

const commandWords = ['mod', 'cmd', 'ctrl', 'meta']

export function parseShortcutCombo(combo: string): ShortcutCombo {
  const words = combo
    .toLowerCase()
    .split('+')
    .map((word) => word.trim())
    .filter(Boolean)
  const name = words.pop() ?? (combo.trim() === '+' ? '+' : '')
  return {
    key: Object.hasOwn(shortcutKeyAliases, name) ? (shortcutKeyAliases[name] ?? name) : name,
    mod: words.some((word) => commandWords.includes(word)),
    shift: words.includes('shift'),
    alt: words.includes('alt') || words.includes('option'),
  }
}

export function matchesShortcut(press: KeyPress, combo: string | ShortcutCombo) {
  const { key, mod, shift, alt } = parsed(combo)
  if ((press.metaKey || press.ctrlKey) !== mod || press.altKey !== alt) return false
  if (press.key.toLowerCase() !== key && shortcutCodeKeys[press.code] !== key) return false
  // Keyboards disagree on which signs need Shift.
  const isSign = key.length === 1 && !/[\p{L}\d ]/u.test(key)
  return isSign || press.shiftKey === shift
}

/** Shift alone still leaves a key that people hit while typing. */
export function isSingleKeyCombo(combo: string | ShortcutCombo) {
  const { mod, alt } = parsed(combo)
  return !mod && !alt
}

/** Cmd/Ctrl+K opens the launcher everywhere, so no workspace may take it. */
export function isLauncherCombo(combo: string | ShortcutCombo) {
  const { key, mod } = parsed(combo)
  return mod && key === 'k'
}

const parsed = (combo: string | ShortcutCombo) =>
  typeof combo === 'string' ? parseShortcutCombo(combo) : combo
