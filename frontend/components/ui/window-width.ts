import { useSyncExternalStore } from 'react'

/** Follows whether the window is at least this many pixels wide. */
export function useIsAtLeast(width: number) {
  return useSyncExternalStore(followWindow, () => window.innerWidth >= width)
}

/** Wide enough for panels beside the page. */
export function useIsDesktopWidth() {
  return useIsAtLeast(768)
}

function followWindow(onResize: () => void) {
  window.addEventListener('resize', onResize)
  return () => window.removeEventListener('resize', onResize)
}
