import { useLayoutEffect, useState, type ReactNode, type SyntheticEvent } from 'react'
import { createPortal } from 'react-dom'

/** Tells that a surface has opened over the page. */
export const portalOpenEvent = 'tembrel:portal-open'

const stop = (event: SyntheticEvent) => event.stopPropagation()

/** Keys pass: the overlay stack and page shortcuts listen for them at the document. */
const stopped = {
  onClick: stop,
  onDoubleClick: stop,
  onContextMenu: stop,
  onMouseDown: stop,
  onPointerDown: stop,
  onDragStart: stop,
  onDragEnter: stop,
  onDragOver: stop,
  onDragLeave: stop,
  onDrop: stop,
  onSubmit: stop,
}

/**
 * Renders a surface into the document body. Its pointer events end here: React would carry them on to the
 * component that rendered the surface, and a click in a dialog would open the card it belongs to.
 */
export function Portal({ children }: { children: ReactNode }) {
  const [mounted, setMounted] = useState(false)

  useLayoutEffect(() => {
    // The surface follows its announcement, in the same frame.
    // oxlint-disable-next-line react/set-state-in-effect
    setMounted(true)
    dispatchEvent(new Event(portalOpenEvent))
  }, [])

  if (!mounted) return null
  return createPortal(
    <div className="contents" {...stopped}>
      {children}
    </div>,
    document.body,
  )
}
