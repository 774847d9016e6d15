import { useEffect, useEffectEvent, type RefObject } from 'react'
import { nextOverlayId, overlayStack, pushOverlay, removeOverlay } from './overlay-stack'

/**
 * Lets a view inside a dialog answer Escape before the dialog does, wherever the focus is. All other keys stay with
 * the dialog.
 */
export function useEscapeLayer(view: RefObject<HTMLElement | null>, onEscape: () => void) {
  const leave = useEffectEvent(onEscape)
  useEffect(() => {
    const id = nextOverlayId('view')
    pushOverlay({
      id,
      element: view.current,
      returnFocus: null,
      onKeyDown(event) {
        if (event.key === 'Escape') {
          event.preventDefault()
          event.stopImmediatePropagation()
          // A key held down repeats: it leaves the view, and not the dialog with it.
          if (!event.repeat) leave()
          return
        }
        const place = overlayStack.findIndex((overlay) => overlay.id === id)
        overlayStack[place - 1]?.onKeyDown(event)
      },
    })
    return () => removeOverlay(id)
  }, [view])
}
