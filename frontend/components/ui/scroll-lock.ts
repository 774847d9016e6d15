import { useLayoutEffect } from 'react'

let locks = 0

/**
 * Keeps the page behind a modal surface from scrolling. The lock is an attribute that the style sheet
 * answers, counted over all surfaces: nothing has to be put back in the right order.
 */
export function usePageScrollLock(locked: boolean) {
  useLayoutEffect(() => {
    if (!locked) return undefined
    const root = document.documentElement
    locks += 1
    if (locks === 1) {
      root.style.setProperty('--missing-scroll-bar', `${innerWidth - root.offsetWidth}px`)
      root.setAttribute('data-scroll-lock', '')
    }
    return () => {
      locks -= 1
      if (locks === 0) {
        root.removeAttribute('data-scroll-lock')
        root.style.removeProperty('--missing-scroll-bar')
      }
    }
  }, [locked])
}
