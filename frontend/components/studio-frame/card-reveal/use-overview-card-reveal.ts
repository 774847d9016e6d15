import { useLayoutEffect, useRef, type MouseEvent } from 'react'
import { isOverviewPath } from './overview-path'

/** The longest that a page may take to arrive after the click, and its cards after the page. */
const longestRoute = 5_000
const longestLoading = 2_500
const mostCards = 5

/**
 * Lets the first cards of an overview rise into place when the person comes there from a card. A card's link
 * says so by `data-card-transition`, the overview by `data-card-reveal-overview` and its cards by
 * `data-card-reveal-enter`.
 */
export function useOverviewCardReveal(path: string) {
  const contentRef = useRef<HTMLDivElement>(null)
  const pending = useRef<{ path: string; time: number }>(undefined)
  const lastPath = useRef(path)

  useLayoutEffect(() => {
    if (path === lastPath.current) return undefined
    lastPath.current = path
    const reveal = pending.current
    pending.current = undefined
    const content = contentRef.current
    const isDue = reveal?.path === path && performance.now() - reveal.time <= longestRoute
    return content && isDue && !prefersCalm() ? revealCards(content) : undefined
  }, [path])

  const onContentClick = (event: MouseEvent) => {
    const destination = overviewOf(event)
    if (destination && destination !== path && !prefersCalm()) {
      pending.current = { path: destination, time: performance.now() }
    }
  }
  return { contentRef, onContentClick }
}

const prefersCalm = () => matchMedia('(prefers-reduced-motion: reduce)').matches

/** The overview to which a click on a card leads in this window. */
function overviewOf({ target, defaultPrevented, button, metaKey, ctrlKey, shiftKey, altKey }: MouseEvent) {
  if (defaultPrevented || button !== 0 || metaKey || ctrlKey || shiftKey || altKey) return undefined
  if (!(target instanceof Element) || target.closest('button, [role="button"]')) return undefined
  const link = target.closest<HTMLAnchorElement>('a[data-card-transition]')
  if (!link || (link.target && link.target !== '_self')) return undefined
  return link.origin === location.origin && isOverviewPath(link.href) ? link.pathname : undefined
}

/** Reveals the cards as soon as they are there. Gives the function that stops it. */
function revealCards(content: HTMLElement) {
  let animations = animateCards(content)
  const watch = new MutationObserver(() => {
    animations = animateCards(content)
    if (animations.length > 0) watch.disconnect()
  })
  if (animations.length === 0) watch.observe(content, { childList: true, subtree: true })
  const timer = setTimeout(() => watch.disconnect(), longestLoading)
  return () => {
    clearTimeout(timer)
    watch.disconnect()
    for (const animation of animations) animation.cancel()
  }
}

function animateCards(content: HTMLElement): Animation[] {
  const overview = content.querySelector('[data-card-reveal-overview]')
  const cards = overview?.querySelectorAll('[data-card-reveal-enter]') ?? []
  return [...cards].slice(0, mostCards).map((card, index) =>
    card.animate(
      [
        { opacity: 0.56, transform: 'translateY(8px)' },
        { opacity: 1, transform: 'none' },
      ],
      { duration: 480, delay: index * 55, easing: 'cubic-bezier(0.22, 1, 0.36, 1)', fill: 'both' },
    ),
  )
}
