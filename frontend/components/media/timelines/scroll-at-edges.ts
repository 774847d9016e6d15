/** Pixels from the border of the timeline at which it begins to scroll. */
const edge = 40

/**
 * Scrolls a timeline for as long as something is held at its left or right end. `heldAt` tells where that is now, in
 * pixels of the window.
 */
export function scrollAtEdges(
  content: HTMLElement,
  heldAt: () => number | undefined,
  onScroll: () => void,
  signal: AbortSignal,
) {
  const view = content.parentElement
  if (!view) return
  const { left, right } = view.getBoundingClientRect()
  const start = left + content.offsetLeft
  const scroll = () => {
    if (signal.aborted) return
    const x = heldAt()
    const beyond = x === undefined ? 0 : Math.min(0, x - start - edge) + Math.max(0, x - right + edge)
    const before = view.scrollLeft
    if (beyond) view.scrollBy({ left: beyond / 3 })
    if (view.scrollLeft !== before) onScroll()
    requestAnimationFrame(scroll)
  }
  requestAnimationFrame(scroll)
}
