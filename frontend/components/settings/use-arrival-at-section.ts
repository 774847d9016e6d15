import { useEffect } from 'react'

const movesOfPeople = ['wheel', 'touchmove', 'pointerdown', 'keydown']

/**
 * Shows the section that the address names. Those above it may still grow while they load, so it is shown anew
 * until the person moves.
 */
export function useArrivalAtSection() {
  useEffect(() => {
    const section = document.getElementById(decodeURIComponent(window.location.hash.slice(1)))
    if (!section?.parentElement) return undefined
    const show = () => section.scrollIntoView({ behavior: 'instant' })
    const growth = new ResizeObserver(show)
    const frame = requestAnimationFrame(() => {
      for (const neighbour of section.parentElement?.children ?? []) growth.observe(neighbour)
    })
    const stop = () => {
      cancelAnimationFrame(frame)
      growth.disconnect()
      for (const move of movesOfPeople) window.removeEventListener(move, stop)
    }
    for (const move of movesOfPeople) window.addEventListener(move, stop, { passive: true })
    return stop
  }, [])
}
