import { useSyncExternalStore } from 'react'

/** The same as `studio-wide` in classes: there is room for a workspace. */
const wideWindow = '(width >= 768px) and (height >= 500px)'

function listen(listener: () => void) {
  const query = matchMedia(wideWindow)
  query.addEventListener('change', listener)
  return () => query.removeEventListener('change', listener)
}

/** A workspace that only hides while the window is too small must not play on there, or answer keys. */
export const useIsStudioWide = () => useSyncExternalStore(listen, () => matchMedia(wideWindow).matches)
