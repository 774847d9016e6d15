import type { MouseEvent } from 'react'

export const backdropClass = 'fixed inset-0 bg-black/60 animate-ws-arrive motion-reduce:animate-none'

/**
 * Closes a surface when its backdrop itself is pressed. Selecting text inside and letting go over the
 * backdrop is no press on it, and loses nothing.
 */
export function closeOnPress(onClose: () => void) {
  return {
    onMouseDown: (event: MouseEvent) => {
      if (event.target !== event.currentTarget || event.button !== 0) return
      // The press would take the focus after the closing surface has given it back.
      event.preventDefault()
      // The second press of a double-click was meant for what has opened the surface.
      if (event.detail < 2) onClose()
    },
  }
}
