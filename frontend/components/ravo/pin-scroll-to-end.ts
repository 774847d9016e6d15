/** How near to the end counts as being there. */
const nearPx = 32

/**
 * Keeps a list at its end while its content grows, such as when pictures arrive, until somebody scrolls up to read.
 * Gives the way to stop.
 */
export function pinScrollToEnd(list: HTMLElement, content: HTMLElement): () => void {
  let isAtEnd = true
  let lastTop = 0

  const pin = () => {
    if (isAtEnd) list.scrollTop = list.scrollHeight
    lastTop = list.scrollTop
  }
  const follow = () => {
    const { scrollTop, scrollHeight, clientHeight } = list
    if (scrollHeight - scrollTop - clientHeight < nearPx) isAtEnd = true
    else if (scrollTop < lastTop) isAtEnd = false
    lastTop = scrollTop
  }

  pin()
  const observer = new ResizeObserver(pin)
  observer.observe(list)
  observer.observe(content)
  list.addEventListener('scroll', follow, { passive: true })
  return () => {
    observer.disconnect()
    list.removeEventListener('scroll', follow)
  }
}
