import { useEffect, useLayoutEffect } from 'react'
import { NavigationType, useLocation, useNavigationType } from 'react-router'

/** How far each entry of the history was scrolled, by the router's key for it. */
const positions = new Map<string, number>()

const longestLoading = 5_000

/**
 * Brings a page back to where it was scrolled when the person returns through the history. The web view would
 * try that before the page has its content.
 */
export function useScrollMemory() {
  useEffect(() => {
    // The entry changes at once, the page and its scrolling a moment later.
    const remember = () => {
      const entry = history.state as { key?: string } | null
      positions.set(entry?.key ?? 'default', window.scrollY)
    }
    history.scrollRestoration = 'manual'
    window.addEventListener('scroll', remember)
    return () => {
      history.scrollRestoration = 'auto'
      window.removeEventListener('scroll', remember)
    }
  }, [])

  const { key } = useLocation()
  const isReturn = useNavigationType() === NavigationType.Pop
  useLayoutEffect(() => {
    const position = isReturn && positions.get(key)
    return position ? scrollOnceThereIsRoom(position) : undefined
  }, [key, isReturn])
}

/** Tries as the page grows, until it has arrived or the person scrolls by themselves. */
function scrollOnceThereIsRoom(position: number) {
  const end = new AbortController()
  const growth = new ResizeObserver(() => {
    window.scrollTo(0, position)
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
