import type { KeyboardEvent } from 'react'

/** The overlay stack answers the first two. The others are only held down, such as for a canvas that selects several. */
const passing = ['Escape', 'Tab', 'Shift', 'Control', 'Alt', 'Meta']

/**
 * For a dialog's panel: page shortcuts listen at the document and never hear what is typed inside.
 * Releases pass: a key may have been pressed before the dialog opened, and would seem held for ever.
 */
export const noBackgroundShortcuts = {
  onKeyDown: (event: KeyboardEvent) => {
    if (!passing.includes(event.key)) event.stopPropagation()
  },
}
