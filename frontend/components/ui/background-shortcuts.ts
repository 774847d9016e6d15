import type { KeyboardEvent as ReactKeyboardEvent } from 'react'
import { passKeyToTop } from './overlay-stack'

const everywhere = new Set<(event: KeyboardEvent) => void>()

/** Hears keys wherever they are pressed, also those that a dialog keeps from the page. Returns what ends it. */
export function hearKeysEverywhere(hear: (event: KeyboardEvent) => void) {
  everywhere.add(hear)
  window.addEventListener('keydown', hear)
  return () => {
    everywhere.delete(hear)
    window.removeEventListener('keydown', hear)
  }
}

/** Escape and Tab also work menus and lists. The others are only held down, such as for a canvas that selects several. */
const passing = ['Escape', 'Tab', 'Shift', 'Control', 'Alt', 'Meta']

/**
 * For a dialog's panel: page shortcuts listen at the document and never hear what is typed inside.
 * Releases pass: a key may have been pressed before the dialog opened, and would seem held for ever.
 */
export const noBackgroundShortcuts = {
  onKeyDown: (event: ReactKeyboardEvent) => {
    if (passing.includes(event.key)) return
    event.stopPropagation()
    passKeyToTop(event.nativeEvent)
    for (const hear of everywhere) hear(event.nativeEvent)
  },
}
