import type { KeyboardEvent } from 'react'

/**
 * For a dialog's panel: page shortcuts listen at the document and never hear what is typed inside. Escape
 * and Tab pass, since the overlay stack answers them there. So do releases: a key may have been pressed before the
 * dialog opened, and would seem held for ever.
 */
export const noBackgroundShortcuts = {
  onKeyDown: (event: KeyboardEvent) => {
    if (event.key !== 'Escape' && event.key !== 'Tab') event.stopPropagation()
  },
}
