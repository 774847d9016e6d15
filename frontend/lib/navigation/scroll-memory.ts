import { type RefObject, useEffect, useLayoutEffect, useState } from 'react'
import { useLocation } from 'react-router'

/** How far each entry of the history was scrolled, by the router's key for it. */
const positions = new Map<string, number>()

/** The same of columns that scroll in place of their page. */
const columnPositions = new Map<string, number>()

const longestLoading = 5_000

/** The entry changes at once, the page and its scrolling a moment later. */
function currentEntry(): string {
  const entry = history.state as { key?: string } | null
  return entry?.key ?? 'default'
}

/**
 * Brings a page back to where it was scrolled when the person returns through the history. The web view would
 * try that before the page has its content. `onReturn` hears of every step on that way.
 */
export function useScrollMemory(onReturn: () => void) {
  // Another object each time: who returns before the next page was shown has never left this one for React.
  const [returned, setReturned] = useState<{ to: string }>()
  useEffect(() => {
    const remember = () => positions.set(currentEntry(), window.scrollY)
    const returnTo = (event: PopStateEvent) => {
      if (event.state) setReturned({ to: currentEntry() })
      // No return but a link to a place on this page: the browser scrolls there, and the entry lacks a key.
      else history.replaceState({ idx: null, key: crypto.randomUUID() }, '')
    }
    history.scrollRestoration = 'manual'
    window.addEventListener('scroll', remember)
    // Before the router hears of it, and reads the key.
    window.addEventListener('popstate', returnTo, { capture: true })
    return () => {
      history.scrollRestoration = 'auto'
      window.removeEventListener('scroll', remember)
      window.removeEventListener('popstate', returnTo, { capture: true })
    }
  }, [])

  const { key } = useLocation()
  useLayoutEffect(() => {
    if (returned?.to !== key) return undefined
    // A page that was never scrolled would open as far down as the one before it.
    const position = positions.get(key) ?? 0
    return onceThereIsRoom(document.body, () => {
      window.scrollTo(0, position)
      onReturn()
      return Math.abs(window.scrollY - position) < 1
    })
  }, [key, returned, onReturn])
}

/** For a column that scrolls in place of its page. It holds one element, which grows with what is shown in it. */
export function useColumnScrollMemory(content: RefObject<HTMLElement | null>) {
  const { key, hash } = useLocation()
  useLayoutEffect(() => {
    const column = content.current?.parentElement
    if (!content.current || !column) return undefined
    // The last scrolling before a step is heard only after it. A link to a place on this page has its key a moment later.
    const entry = hash && !history.state ? undefined : key
    const position = entry && columnPositions.get(entry)
    const remember = () => columnPositions.set(entry ?? currentEntry(), column.scrollTop)
    column.addEventListener('scroll', remember)
    const stop =
      typeof position === 'number' &&
      onceThereIsRoom(content.current, () => {
        column.scrollTo(0, position)
        return Math.abs(column.scrollTop - position) < 1
      })
    return () => {
      column.removeEventListener('scroll', remember)
      if (stop) stop()
    }
  }, [key, hash, content])
}

/** Tries as the content grows, until it has arrived or the person scrolls by themselves. */
function onceThereIsRoom(content: Element, scroll: () => boolean) {
  const end = new AbortController()
  const growth = new ResizeObserver(() => {
    if (scroll()) end.abort()
  })
  growth.observe(content)
  const timer = setTimeout(() => end.abort(), longestLoading)
  end.signal.addEventListener('abort', () => {
    growth.disconnect()
    clearTimeout(timer)
  })
  for (const type of ['wheel', 'pointerdown', 'keydown']) {
    window.addEventListener(type, () => end.abort(), { capture: true, signal: end.signal })
  }
  return () => end.abort()
}
