import { useLayoutEffect, useSyncExternalStore } from 'react'

let isOn = false
const readers = new Set<() => void>()

function turn(on: boolean) {
  isOn = on
  for (const update of readers) update()
}

/** While `isFocused`, nothing of the Studio's own frame stands around the page. */
export function useFocusMode(isFocused: boolean) {
  useLayoutEffect(() => {
    if (!isFocused) return undefined
    turn(true)
    return () => turn(false)
  }, [isFocused])
}

export function useIsInFocusMode(): boolean {
  return useSyncExternalStore(follow, () => isOn)
}

function follow(update: () => void) {
  readers.add(update)
  return () => readers.delete(update)
}
