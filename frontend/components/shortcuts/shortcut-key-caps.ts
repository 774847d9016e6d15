import { parseShortcutCombo } from './shortcut-combo'

export type ShortcutPlatform = 'mac' | 'other'

const sameNames = {
  escape: 'Esc',
  ' ': 'Space',
  arrowleft: '←',
  arrowright: '→',
  arrowup: '↑',
  arrowdown: '↓',
}

const capNames: Record<ShortcutPlatform, Record<string, string>> = {
  mac: { ...sameNames, mod: '⌘', alt: '⌥', shift: '⇧', enter: '↵', backspace: '⌫' },
  other: { ...sameNames, mod: 'Ctrl', alt: 'Alt', shift: 'Shift', enter: 'Enter', backspace: 'Backspace' },
}

/** What stands on the keys of a combo, in the order in which people hold them down. */
export function shortcutKeyCaps(combo: string, platform: ShortcutPlatform = 'mac'): string[] {
  const { key, ...held } = parseShortcutCombo(combo)
  const modifiers = (['mod', 'alt', 'shift'] as const).filter((modifier) => held[modifier])
  const names = capNames[platform]
  return [...modifiers, key].map((name) => names[name] ?? (name.length === 1 ? name.toUpperCase() : name))
}

export function detectShortcutPlatform({
  platform,
  userAgent,
}: Pick<Navigator, 'platform' | 'userAgent'>): ShortcutPlatform {
  return /mac|iphone|ipad|ipod/i.test(`${platform} ${userAgent}`) ? 'mac' : 'other'
}
