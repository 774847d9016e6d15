/** How near to the end counts as being there. */
const nearPx = 32

/**
 * Keeps a list at its end while its content grows, such as when pictures arrive, until somebody scrolls up to read.
 * `goToEnd` has them follow again, wherever they have scrolled to.
 */
export function pinScrollToEnd(list: HTMLElement, content: HTMLElement) {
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
  return {
    goToEnd: () => {
      isAtEnd = true
      pin()
    },
    stop: () => {
      observer.disconnect()
      list.removeEventListener('scroll', follow)
    },
  }
}
