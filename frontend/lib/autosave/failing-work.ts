import { useSyncExternalStore } from 'react'

/** Work that couldn't be saved, until it is. */
const failing = new Set<object>()
const listeners = new Set<() => void>()

export const isFailing = (work: object): boolean => failing.has(work)

export function markFailing(work: object, isNow: boolean) {
  if (failing.has(work) === isNow) return
  if (isNow) failing.add(work)
  else failing.delete(work)
  for (const listener of listeners) listener()
}

const listen = (listener: () => void) => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

/** Whether any words can't be saved at this moment, for screens that show nothing else of their document. */
export const useIsSavingFailing = (): boolean => useSyncExternalStore(listen, () => failing.size > 0)
