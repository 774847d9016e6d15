import { useCallback, useState } from 'react'

/** Tells when an element comes near the window for the first time, so that its media load only then. */
export function useInViewOnce({ rootMargin = '250px 0px', enabled = true } = {}) {
  const [isVisible, setVisible] = useState(!enabled)
  const ref = useCallback(
    (element: Element | null) => {
      if (!element || !enabled || isVisible) return undefined
      const observer = new IntersectionObserver(
        (entries) => {
          if (entries.some(({ isIntersecting }) => isIntersecting)) setVisible(true)
        },
        { rootMargin },
      )
      observer.observe(element)
      return () => observer.disconnect()
    },
    [rootMargin, enabled, isVisible],
  )
  return { ref, isVisible }
}
