/*
 * Checks that key symbols in a text are spelled out on Linux and left alone on a Mac.
 */
import { expect, test, vi } from 'vitest'
import { englishTranslator } from '@/frontend/lib/language/translator'
import { spellKeys } from './spell-keys'

test.each([
  ['Linux x86_64', '⇧⌘Z', 'Ctrl+Shift+Z'],
  ['Linux x86_64', 'Ripple delete selected clips (⇧Delete)', 'Ripple delete selected clips (Shift+Delete)'],
  ['MacIntel', 'Undo (⌘Z)', 'Undo (⌘Z)'],
])('on %s, “%s” reads “%s”', (platform, words, shown) => {
  // Has to come before the call, since spellKeys reads navigator each time.
  vi.stubGlobal('navigator', { platform, userAgent: '' })
  expect(spellKeys(words, englishTranslator)).toBe(shown)
  vi.unstubAllGlobals()
})
