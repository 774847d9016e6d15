import { type RefObject, useEffect, useRef, useState } from 'react'
import { passTurnsOn, type Turn, waitForTurn } from './live-turns'

/** Whether a tile is in view and has its turn to be live. It tells whether it has something to show without. */
export function useLiveTurn(tile: RefObject<Element | null>, hasPicture: boolean): boolean {
  const [isLive, setLive] = useState(false)
  const turn = useRef<Turn>({ hasPicture, begin: () => setLive(true), end: () => setLive(false) })
  useEffect(() => {
    turn.current.hasPicture = hasPicture
    if (hasPicture) passTurnsOn()
  }, [hasPicture])
  useEffect(() => {
    if (!tile.current) return undefined
    let leave: (() => void) | undefined
    const observer = new IntersectionObserver((entries) => {
      const isInView = entries.at(-1)?.isIntersecting ?? false
      if (isInView) leave ??= waitForTurn(turn.current)
      else {
        leave?.()
        leave = undefined
        setLive(false)
      }
    })
    observer.observe(tile.current)
    return () => {
      observer.disconnect()
      leave?.()
    }
  }, [tile])
  return isLive
}
