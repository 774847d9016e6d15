/*
 * Turns a combo into the labels on its keys, reading it with the same parser that matches key
 * presses.
 */
import type { ShortcutPlatform } from '@/frontend/components/ui/shortcut-platform'
import { text } from '@/frontend/lib/language/text'
import { parseShortcutCombo } from './shortcut-combo'

/**
 * Keyed by the names the parser gives after resolving aliases: 'esc' arrives here as 'escape'.
 */
const sameNames = {
  escape: 'Esc',
  ' ': text('Space'),
  arrowleft: '←',
  arrowright: '→',
  arrowup: '↑',
  arrowdown: '↓',
}

const capNames: Record<ShortcutPlatform, Record<string, string>> = {
  mac: { ...sameNames, mod: '⌘', alt: '⌥', shift: '⇧', enter: '↵', backspace: '⌫' },
  other: {
    ...sameNames,
    mod: text('Ctrl'),
    alt: 'Alt',
    shift: text('Shift'),
    enter: text('Enter'),
    backspace: text('Backspace'),
  },
}

/** What stands on the keys of a combo, in English and in the order in which people hold them down. */
export function shortcutKeyCaps(combo: string, platform: ShortcutPlatform = 'mac'): string[] {
  const { key, ...held } = parseShortcutCombo(combo)
  // The fixed list sets the order, however the combo was written: 'shift+mod+k' gives ⌘, ⇧, K on a
  // Mac.
  const modifiers = (['mod', 'alt', 'shift'] as const).filter((modifier) => held[modifier])
  const names = capNames[platform]
  // Longer names without an entry, such as 'f5', stay in lower case.
  return [...modifiers, key].map((name) => names[name] ?? (name.length === 1 ? name.toUpperCase() : name))
}
