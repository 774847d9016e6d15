import { useEffect, useState } from 'react'

export interface ViewportBox {
  height: number
  offsetTop: number
}

/** Smaller changes come with every scroll of a zoomed page and are not worth a new layout. */
const smallestChange = 2

/** The stored box, or the new reading when it differs enough. */
export function nextViewportBox(box: ViewportBox | undefined, reading: ViewportBox) {
  const changed =
    !box ||
    Math.abs(reading.height - box.height) >= smallestChange ||
    Math.abs(reading.offsetTop - box.offsetTop) >= smallestChange
  return changed ? reading : box
}

function readViewport(): ViewportBox {
  const viewport = window.visualViewport
  return viewport
    ? { height: viewport.height, offsetTop: viewport.offsetTop }
    : { height: innerHeight, offsetTop: 0 }
}

/** The part of the window that an on-screen keyboard or a zoom leaves visible. */
export function useVisualViewportBox(enabled: boolean): ViewportBox | undefined {
  const [box, setBox] = useState<ViewportBox>()

  useEffect(() => {
    if (!enabled) return undefined
    let frame = 0
    const update = () => {
      frame = 0
      setBox((current) => nextViewportBox(current, readViewport()))
    }
    const schedule = () => {
      frame ||= requestAnimationFrame(update)
    }
    update()
    const viewport = window.visualViewport
    viewport?.addEventListener('resize', schedule)
    viewport?.addEventListener('scroll', schedule)
    addEventListener('resize', schedule)
    return () => {
      cancelAnimationFrame(frame)
      viewport?.removeEventListener('resize', schedule)
      viewport?.removeEventListener('scroll', schedule)
      removeEventListener('resize', schedule)
      setBox(undefined)
    }
  }, [enabled])

  return box
}
