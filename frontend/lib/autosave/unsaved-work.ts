import { useEffect } from 'react'
import { wait } from '@/frontend/lib/values/wait'

const unsavedWork = new Set<object>()
/** What is still there when the window has loaded anew. */
export const lastingWork = new WeakSet<object>()
let isComingBack = false

const ask = (event: BeforeUnloadEvent) => {
  const isLost = !isComingBack || [...unsavedWork].some((work) => !lastingWork.has(work))
  if (isLost) event.preventDefault()
}

/**
 * Goes to a page from which the window comes back by itself, such as that of a payment. Nobody is asked about what
 * waits for them here.
 */
export function leaveAndComeBack(address: string) {
  isComingBack = true
  // Whoever comes back on their own may close the window next.
  window.addEventListener('focus', () => (isComingBack = false), { once: true })
  window.location.assign(address)
}

/**
 * While something is unsaved, the window asks before it closes. It would ask at every page change that the host starts,
 * so the question stands no longer than needed.
 */
export function markUnsaved(work: object, isUnsaved: boolean) {
  if (isUnsaved) unsavedWork.add(work)
  else unsavedWork.delete(work)
  if (unsavedWork.size > 0) window.addEventListener('beforeunload', ask)
  else window.removeEventListener('beforeunload', ask)
}

/** For what goes on without its screen, such as an upload, and is lost when the window loads anew meanwhile. */
export async function untilStored<Stored>(storing: Promise<Stored>): Promise<Stored> {
  markUnsaved(storing, true)
  try {
    return await storing
  } finally {
    markUnsaved(storing, false)
  }
}

/** For a screen with work that nothing else keeps. */
export function useMarkUnsaved(isUnsaved: boolean) {
  useEffect(() => {
    const work = {}
    markUnsaved(work, isUnsaved)
    return () => markUnsaved(work, false)
  }, [isUnsaved])
}

/** For a page that is left with all that it holds. */
export const dropUnsavedWork = () => window.removeEventListener('beforeunload', ask)

interface Saver {
  flush: () => Promise<boolean>
  /** For work that ends with its screen. */
  leave?: () => Promise<unknown>
}

const openWork = new Set<Saver>()
const longestWait = 5000

/** Saves what is open before the session ends. */
export async function saveOpenWork(): Promise<void> {
  // Some fields hand on what was typed only when they are left.
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
  await flushOpenWork()
}

/** Saves what is open on the page, for whoever works with what is stored. A service that doesn't answer holds up nobody. */
export async function flushOpenWork(): Promise<void> {
  await inTime(Promise.allSettled([...openWork].map((work) => work.flush())))
}

const inTime = (saves: Promise<unknown>) => Promise.race([saves, wait(longestWait)])

const savesAtTheEnd = new Set<() => Promise<unknown>>()

/** For work that is saved only when somebody says so: whoever quits or signs out finds it stored. */
export const saveAtTheEnd = (save: () => Promise<unknown>) => void savesAtTheEnd.add(save)

/** Saves all that it can before the session ends. True when nothing is left that only the window has. */
export async function saveEverything(): Promise<boolean> {
  const saves = [saveOpenWork(), ...[...savesAtTheEnd].map((saveLast) => saveLast())]
  await inTime(Promise.allSettled(saves))
  // Screens tell what is left in them only once they are drawn anew.
  await wait(0)
  return unsavedWork.size === 0
}

/** The window says when the Studio quits, and closes once this is done. */
export function useSaveOnQuitting() {
  useEffect(() => {
    const save = (event: Event) => (event as ExtendableEvent).waitUntil(saveEverything())
    window.addEventListener('tembrel:quit', save)
    return () => window.removeEventListener('tembrel:quit', save)
  }, [])
}

interface ExtendableEvent extends Event {
  waitUntil: (work: Promise<unknown>) => void
}

/** Saves at once when the window is hidden, and when the screen or the record that it shows is left. */
export function useSaveOnLeaving(work: Saver | undefined) {
  useEffect(() => {
    if (!work) return undefined
    const onHidden = () => {
      if (document.visibilityState === 'hidden') void work.flush()
    }
    document.addEventListener('visibilitychange', onHidden)
    openWork.add(work)
    return () => {
      openWork.delete(work)
      document.removeEventListener('visibilitychange', onHidden)
      void work.leave?.()
    }
  }, [work])
}
