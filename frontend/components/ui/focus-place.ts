const focusable = 'a[href], button, input, select, textarea, summary, [tabindex], [contenteditable="true"]'

/** What Tab reaches inside an element at this moment, in order. */
export function focusableElements(element: HTMLElement) {
  return [...element.querySelectorAll<HTMLElement>(focusable)].filter(
    (one) => !one.matches('[tabindex="-1"], [data-focus-guard]') && canHaveFocus(one),
  )
}

const canHaveFocus = (element: HTMLElement) =>
  !element.matches(':disabled, input[type="hidden"]') &&
  !element.closest('[inert]') &&
  // A hidden last element would let the focus out.
  isShown(element)

/** Not every environment can tell. */
export const isShown = (element: Element) => element.checkVisibility?.({ visibilityProperty: true }) ?? true

/** Scrolls no further than it must: in a low window, a dialog's first field may lie below its edge. */
export function focusInSight(element: HTMLElement) {
  element.focus({ preventScroll: true })
  element.scrollIntoView?.({ block: 'nearest' })
}

/** Gives the focus to what can't be pressed, such as a heading: without a ring, and only until it moves on. */
export function focusQuietly(element: HTMLElement) {
  if (!element.hasAttribute('tabindex')) {
    element.tabIndex = -1
    element.addEventListener('blur', () => element.removeAttribute('tabindex'), { once: true })
  }
  element.style.outline = 'none'
  element.focus({ preventScroll: true })
}

/** What can be typed into never takes the focus unasked: the next Delete would be meant for something else. */
const typedInto = 'input, textarea, select, [contenteditable="true"]'

/**
 * Remembers where an element stands. What that gives moves the focus there: to the element itself or, once it is gone,
 * or hidden, to its neighbour of the same kind, else to what has held it. It does nothing once all around it is gone, too.
 */
export function rememberPlace(element: HTMLElement): () => void {
  const places: { holder: HTMLElement; place: number; tag: string }[] = []
  for (let part = element; part.parentElement; part = part.parentElement) {
    const holder = part.parentElement
    places.push({ holder, place: [...holder.children].indexOf(part), tag: part.tagName })
  }
  return () => {
    if (element.isConnected && isShown(element)) {
      element.focus({ preventScroll: true })
      return
    }
    const left = places.find(({ holder }) => holder.isConnected && canHaveFocus(holder))
    if (!left || left.holder === document.body) return
    const { holder, place, tag } = left
    // Whoever was typing goes on for a moment, and must press nothing by that.
    const others = element.matches(typedInto) ? [] : ([...holder.children] as HTMLElement[])
    // The next one stands there now.
    for (const other of [...others.slice(place), ...others.slice(0, place).toReversed()]) {
      const neighbour = other.tagName === tag && findPressable(other)
      if (neighbour) {
        focusInSight(neighbour)
        return
      }
    }
    focusQuietly(holder)
  }
}

function findPressable(element: HTMLElement): HTMLElement | undefined {
  if (element.matches('button, a[href], [tabindex]') && canHaveFocus(element)) return element
  return focusableElements(element).find((one) => !one.matches(typedInto))
}
