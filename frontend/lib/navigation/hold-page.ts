import { useEffect, useEffectEvent } from 'react'

/** While the page is held, Back and Forward don't leave it. `onStep` gets what takes the step after all. */
export function useHoldPage(isHeld: boolean, onStep: (step: () => void) => void) {
  const tell = useEffectEvent(onStep)
  useEffect(() => {
    if (!isHeld) return undefined
    const released = new AbortController()
    const hold = (event: NavigateEvent) => {
      if (event.navigationType !== 'traverse' || !event.cancelable) return
      event.preventDefault()
      const { key } = event.destination
      tell(() => {
        released.abort()
        window.navigation.traverseTo(key)
      })
    }
    window.navigation?.addEventListener('navigate', hold, { signal: released.signal })
    return () => released.abort()
  }, [isHeld])
}
