import { type RefObject, useLayoutEffect, useState } from 'react'

const chunk = 512

/**
 * The stretch of a wide timeline that is in view, in pixels. It comes in chunks, so that scrolling draws anew only now
 * and then.
 */
export function useVisibleSpan(scroller: RefObject<HTMLElement | null>) {
  const [chunks, setChunks] = useState({ first: 0, count: 4 })
  useLayoutEffect(() => {
    const view = scroller.current
    if (!view) return undefined
    const measure = () => {
      const first = Math.floor(view.scrollLeft / chunk)
      const count = Math.ceil(view.clientWidth / chunk) + 1
      setChunks((held) => (held.first === first && held.count === count ? held : { first, count }))
    }
    measure()
    const observer = new ResizeObserver(measure)
    observer.observe(view)
    view.addEventListener('scroll', measure, { passive: true })
    return () => {
      observer.disconnect()
      view.removeEventListener('scroll', measure)
    }
  }, [scroller])
  return { start: chunks.first * chunk, width: chunks.count * chunk }
}
