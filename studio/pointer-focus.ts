import { useEffect } from 'react'

const marker = 'data-pointer-focus'

/** Marks the page while the pointer is in use: the style sheet then draws no focus rings. */
export function usePointerFocusMarker() {
  useEffect(() => {
    const root = document.documentElement
    const mark = () => root.setAttribute(marker, '')
    const unmark = ({ altKey, ctrlKey, metaKey }: KeyboardEvent) => {
      if (!altKey && !ctrlKey && !metaKey) root.removeAttribute(marker)
    }
    document.addEventListener('pointerdown', mark, true)
    document.addEventListener('keydown', unmark, true)
    return () => {
      document.removeEventListener('pointerdown', mark, true)
      document.removeEventListener('keydown', unmark, true)
      root.removeAttribute(marker)
    }
  }, [])
}
