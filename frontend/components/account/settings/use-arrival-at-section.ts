import { useEffect, useState } from 'react'
import { bringToTop } from '@/frontend/components/studio-frame/studio-layout/bring-into-view'
import { connectionOutcomeNames } from './connection-outcome'
import { paymentOutcomeNames } from './use-billing-return'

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
    const show = () => bringToTop(section)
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

/** Somebody who comes back from elsewhere brings one of these. */
const outcomes = { plan: paymentOutcomeNames, connections: connectionOutcomeNames }

function sectionInAddress(): string {
  const { hash, search } = window.location
  if (hash) return hash.slice(1)
  const query = new URLSearchParams(search)
  const arrival = Object.entries(outcomes).find(([, names]) => names.some((name) => query.has(name)))
  return arrival?.[0] ?? ''
}
