import { useEffect, useRef } from 'react'

/** Tells work that takes its time whether its screen is still there. */
export function useIsShown() {
  const isShown = useRef(true)
  useEffect(() => {
    isShown.current = true
    return () => void (isShown.current = false)
  }, [])
  return isShown
}
