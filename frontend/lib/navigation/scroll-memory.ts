import { useEffect, useLayoutEffect, useState } from 'react'
import { useLocation } from 'react-router'

/** How far each entry of the history was scrolled, by the router's key for it. */
const positions = new Map<string, number>()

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
    return scrollOnceThereIsRoom(positions.get(key) ?? 0, onReturn)
  }, [key, returned, onReturn])
}

/** Tries as the page grows, until it has arrived or the person scrolls by themselves. */
function scrollOnceThereIsRoom(position: number, onReturn: () => void) {
  const end = new AbortController()
  const growth = new ResizeObserver(() => {
    window.scrollTo(0, position)
    onReturn()
    if (Math.abs(window.scrollY - position) < 1) end.abort()
  })
  growth.observe(document.body)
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
