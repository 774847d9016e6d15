import { useState } from 'react'

/** Tells panels apart that have no names of their own: those behind a deleted one keep their fields and histories. */
export function usePanelKeys(count: number) {
  const [keys, setKeys] = useState<readonly number[]>([])
  if (keys.length !== count) {
    const unused = Math.max(-1, ...keys) + 1
    setKeys(Array.from({ length: count }, (_, index) => keys[index] ?? unused + index))
  }
  return {
    keys,
    forgetKey: (index: number) => setKeys((current) => current.toSpliced(index, 1)),
  }
}
