import { useEffect, useRef } from 'react'
import { focusQuietly, isShown, rememberPlace } from '@/frontend/components/ui/focus-place'

const isNowhere = () => document.activeElement === document.body
const isInHeader = (element: Element | null) => Boolean(element?.closest('header[data-ws-root]'))
/** Or on what holds the page as a whole. */
const isBeforePage = (element: Element | null) =>
  isInHeader(element) || Boolean(element?.matches('main') || element?.querySelector('main h1'))

/** What is deleted or replaced takes the focus with it: its neighbour gets it, and whoever uses keys goes on there. */
export function useFocusKeeper() {
  useEffect(() => {
    let last: { element: HTMLElement; giveBack: () => void; page: string } | undefined
    const remember = ({ target }: FocusEvent) => {
      // A menu works on what has opened it.
      // Lines of a canvas have it, too, and are drawn.
      const element = target as HTMLElement
      if (element.closest('[role="menu"]')) return
      last = { element, giveBack: rememberPlace(element), page: location.pathname }
    }
    const keep = (changes: MutationRecord[]) => {
      if (!last || !isNowhere()) return
      const { element, giveBack, page } = last
      last = undefined
      // What is moved loses the focus as well. Otherwise, somebody has left it.
      const isMoved = changes.some(({ removedNodes }) =>
        [...removedNodes].some((node) => node.contains(element)),
      )
      if (element.isConnected && !isMoved && isShown(element)) return
      // Whoever has taken it away may know a better place.
      requestAnimationFrame(() => {
        if (!isNowhere() || location.pathname !== page) return
        giveBack()
        ignoreHeldKey()
      })
    }
    const observer = new MutationObserver(keep)
    observer.observe(document.body, { childList: true, subtree: true })
    // What is only hidden loses it later, when nothing changes any more.
    const keepOfHidden = ({ target }: FocusEvent) => !isShown(target as Element) && keep([])
    document.addEventListener('focusin', remember)
    document.addEventListener('focusout', keepOfHidden)
    return () => {
      observer.disconnect()
      document.removeEventListener('focusin', remember)
      document.removeEventListener('focusout', keepOfHidden)
    }
  }, [])
}

/** A key that is still held goes on pressing, and would delete one neighbour after the other. */
function ignoreHeldKey() {
  const release = new AbortController()
  const { signal } = release
  const listen = (event: KeyboardEvent) => {
    if (!event.repeat) release.abort()
    else if (event.key === 'Enter' || event.key === ' ') event.preventDefault()
  }
  document.addEventListener('keydown', listen, { capture: true, signal })
  document.addEventListener('keyup', () => release.abort(), { signal })
}

/**
 * After Enter on a link, the focus falls to the document, and nobody hears of the new page. Its heading takes the focus as
 * soon as there is one, unless something else has it by then. A menu or the drawer, as it closes, gives the focus back to
 * its button in the header of the window: from there, too, it goes on to the heading.
 */
export function useHeadingFocus(page: string) {
  const shown = useRef(page)
  const usedInHeader = useRef<Element>(null)
  useEffect(() => {
    const remember = ({ target }: FocusEvent) => {
      if (isInHeader(target as Element)) usedInHeader.current = target as Element
    }
    document.addEventListener('focusin', remember)
    return () => document.removeEventListener('focusin', remember)
  }, [])
  useEffect(() => {
    if (shown.current === page) return undefined
    shown.current = page
    let opener = usedInHeader.current ?? undefined
    const end = new AbortController()
    const { signal } = end
    let heading: HTMLElement | undefined
    const seek = () => {
      if ((!isNowhere() && !isBeforePage(document.activeElement)) || heading?.isConnected) return
      // Another one may wait for a narrow window.
      heading = [...document.querySelectorAll<HTMLElement>('main h1')].find(isShown)
      if (heading) focusQuietly(heading)
    }
    const growth = new MutationObserver(seek)
    growth.observe(document.body, { childList: true, subtree: true })
    signal.addEventListener('abort', () => growth.disconnect())
    document.addEventListener('pointerdown', () => end.abort(), { signal })
    document.addEventListener('keydown', () => end.abort(), { signal, capture: true })
    const onFocus = ({ target }: FocusEvent) => {
      if (target === heading) return
      // A menu may give it back a moment after the heading has got it. From then on, somebody has gone there.
      const isGivenBack = target === opener
      if (isGivenBack) opener = heading = undefined
      if (!heading && isBeforePage(target as Element)) seek()
      else end.abort()
    }
    document.addEventListener('focusin', onFocus, { signal })
    seek()
    return () => end.abort()
  }, [page])
}
