import { useEffect, useState } from 'react'
import { connectionOutcomeNames } from './connection-outcome'

const movesOfPeople = ['wheel', 'touchmove', 'pointerdown', 'keydown']

/**
 * Shows the section that the address names. Those above it may still grow while they load, so it is shown anew
 * until the person moves.
 */
export function useArrivalAtSection() {
  // Sections take out of the address what only this visit is told.
  const [id] = useState(sectionInAddress)
  useEffect(() => {
    const section = document.getElementById(id)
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
  }, [id])
}

function sectionInAddress(): string {
  const { hash, search } = window.location
  const query = new URLSearchParams(search)
  const comesFromConnecting = connectionOutcomeNames.some((name) => query.has(name))
  return hash ? decodeURIComponent(hash.slice(1)) : comesFromConnecting ? 'connections' : ''
}
