import { useRef } from 'react'

/**
 * Begins nothing anew while it is under way. A button is switched off only when the page is next drawn, which on a busy
 * machine is after the second press of a double-click.
 */
export function useOneAtATime<Values extends unknown[]>(work: (...values: Values) => Promise<unknown>) {
  const isRunning = useRef(false)
  return async (...values: Values) => {
    if (isRunning.current) return
    isRunning.current = true
    try {
      await work(...values)
    } finally {
      isRunning.current = false
    }
  }
}
