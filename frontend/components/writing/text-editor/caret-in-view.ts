/** The caret never comes closer to the window's lower edge. */
const margin = 40

/** Scrolls along while somebody writes at the bottom of the window. */
export function keepCaretInView(surface: HTMLElement) {
  let frame = 0
  const follow = () => {
    cancelAnimationFrame(frame)
    frame = requestAnimationFrame(() => {
      if (document.activeElement !== surface) return
      const excess = caretBottom(surface) - (innerHeight - margin)
      if (excess > 0) scrollingParent(surface).scrollBy({ top: excess + 10, behavior: 'smooth' })
    })
  }
  surface.addEventListener('input', follow)
  surface.addEventListener('keyup', follow)
  return () => {
    cancelAnimationFrame(frame)
    surface.removeEventListener('input', follow)
    surface.removeEventListener('keyup', follow)
  }
}

/** A caret in an empty line has no measure of its own; what it stands in does. */
function caretBottom(surface: HTMLElement): number {
  const selection = document.getSelection()
  if (!selection?.rangeCount || !surface.contains(selection.anchorNode)) return 0
  const range = selection.getRangeAt(0).cloneRange()
  const { bottom } = range.getBoundingClientRect()
  if (bottom > 0) return bottom
  const { startContainer: node, startOffset } = range
  if (node instanceof Text && startOffset > 0) range.setStart(node, startOffset - 1)
  const neighbour = range.getBoundingClientRect().bottom
  const element = node instanceof Element ? (node.childNodes[startOffset] ?? node) : node.parentElement
  return neighbour || (element instanceof Element ? element.getBoundingClientRect().bottom : 0)
}

function scrollingParent(surface: HTMLElement): HTMLElement {
  for (let parent = surface.parentElement; parent; parent = parent.parentElement) {
    const scrolls = /auto|scroll/.test(getComputedStyle(parent).overflowY)
    if (scrolls && parent.scrollHeight > parent.clientHeight) return parent
  }
  return document.documentElement
}
