import { type RefObject, useEffect, useState } from 'react'

/** Whether an element fills the screen, and the switch for it. */
export function useFullscreen(element: RefObject<HTMLElement | null>) {
  const [isFullscreen, setFullscreen] = useState(false)
  useEffect(() => {
    const read = () =>
      setFullscreen(Boolean(element.current && document.fullscreenElement === element.current))
    document.addEventListener('fullscreenchange', read)
    return () => document.removeEventListener('fullscreenchange', read)
  }, [element])

  const toggleFullscreen = () => {
    const change = isFullscreen ? document.exitFullscreen() : element.current?.requestFullscreen()
    // The window may refuse: then nothing changes.
    change?.catch(() => undefined)
  }
  return { isFullscreen, toggleFullscreen }
}
