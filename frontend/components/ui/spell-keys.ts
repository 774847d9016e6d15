import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import { detectShortcutPlatform } from './shortcut-platform'

/** In the order in which people hold them down. */
const keysElsewhere = [
  ['⌘', text('Ctrl')],
  ['⌥', 'Alt'],
  ['⇧', text('Shift')],
] as const

/** Texts name keys as Macs write them, such as ⇧⌘Z. On other machines they are spelled out: Ctrl+Shift+Z. */
export function spellKeys(words: string, copy: StudioCopy): string {
  if (detectShortcutPlatform(navigator) === 'mac') return words
  return words.replaceAll(/[⌘⌥⇧]+/g, (held) =>
    keysElsewhere.map(([symbol, name]) => (held.includes(symbol) ? `${copy(name)}+` : '')).join(''),
  )
}
