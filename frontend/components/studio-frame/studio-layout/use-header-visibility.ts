import { type RefObject, useCallback, useEffect, useRef } from 'react'
import { usePathname } from '@/frontend/lib/navigation/navigation'
import { wasBroughtThere } from './bring-into-view'
import { followScroll, type ScrollRecord } from './header-auto-hide'
import { keepsHeader } from './page-frame'
import { usePageState } from './page-state'

/** Hiding the header moves the page, which scrolls: that must not bring the header back. */
const lockTime = 350

/** Whether the header shows, as the person scrolls the page or moves the header by hand. */
export function useHeaderVisibility(mainArea: RefObject<HTMLElement | null>) {
  const path = usePathname()
  const [isShown, setShown] = usePageState(true)
  const byHand = useRef({ isHidden: false, lockedUntil: 0 })
  const records = useRef(new WeakMap<Element, ScrollRecord>())

  useEffect(() => {
    byHand.current = { isHidden: false, lockedUntil: 0 }
    const main = mainArea.current
    if (!main || keepsHeader(path)) return undefined

    records.current = scrolledElements(main)
    // What was scrolled can leave the page, as with a tab, and then nothing would bring the header back.
    const hiders = new ResizeObserver((changes) => {
      const isGone = changes.some(({ contentRect }) => contentRect.height === 0)
      if (isGone && !byHand.current.isHidden) setShown(true)
    })
    const onScroll = ({ target }: Event) => {
      const scroller = target === document ? document.documentElement : target
      if (!(scroller instanceof Element) || (target !== document && !main.contains(scroller))) return
      const now = scrollRecord(scroller)
      if (wasBroughtThere(scroller)) {
        records.current.set(scroller, now)
        return
      }
      const { record, header } = followScroll(records.current.get(scroller) ?? { ...now, position: 0 }, now, {
        isHiddenByHand: byHand.current.isHidden,
        isLocked: Date.now() < byHand.current.lockedUntil,
      })
      records.current.set(scroller, record)
      if (header === 'show') byHand.current.isHidden = false
      if (header === 'hide') hiders.observe(scroller)
      if (header) setShown(header === 'show')
    }
    document.addEventListener('scroll', onScroll, { capture: true, passive: true })
    return () => {
      document.removeEventListener('scroll', onScroll, true)
      hiders.disconnect()
    }
  }, [path, mainArea, setShown])

  const moveByHand = (shows: boolean) => {
    byHand.current = { isHidden: !shows, lockedUntil: Date.now() + lockTime }
    setShown(shows)
  }
  /** The page was brought back to where it had been left, which is no scrolling. */
  const onReturn = useCallback(() => {
    const record = scrollRecord(document.documentElement)
    records.current.set(document.documentElement, record)
    // There may be nothing left to scroll by which the header would come back.
    if (record.position === 0 && !byHand.current.isHidden) setShown(true)
  }, [setShown])
  return { isShown, moveByHand, onReturn }
}

/** Without a record, the first event of something scrolled earlier would look like a long way down. */
function scrolledElements(main: HTMLElement) {
  const scrolled = [...main.querySelectorAll('*')].filter((element) => element.scrollTop > 0)
  return new WeakMap(
    [document.documentElement, ...scrolled].map((element) => [element, scrollRecord(element)]),
  )
}

function scrollRecord({ scrollTop, scrollHeight, clientHeight }: Element): ScrollRecord {
  return { position: scrollTop, travel: 0, max: Math.max(0, scrollHeight - clientHeight) }
}
