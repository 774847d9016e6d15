/** A selection in characters of the shown text, whatever elements they lie in. */
export interface TextSelection {
  start: number
  end: number
  text: string
}

/** The selection or the caret, when it lies in the surface. */
export function readSelection(surface: Element): TextSelection | undefined {
  const selection = document.getSelection()
  const range = selection?.rangeCount ? selection.getRangeAt(0) : undefined
  if (!range || !surface.contains(range.commonAncestorContainer)) return undefined
  const before = document.createRange()
  before.setStart(surface, 0)
  before.setEnd(range.startContainer, range.startOffset)
  const start = before.toString().length
  const text = range.toString()
  return { start, end: start + text.length, text }
}

/** Characters of the shown text; none when they lie beyond its end. */
export function rangeOfText(surface: Element, start: number, end: number): Range | undefined {
  const from = placeOf(surface, start)
  const to = placeOf(surface, end)
  if (!from || !to) return undefined
  const range = document.createRange()
  range.setStart(from.node, from.offset)
  range.setEnd(to.node, to.offset)
  return range
}

export function selectText(surface: Element, start: number, end: number) {
  const range = rangeOfText(surface, start, end)
  if (!range) return
  const selection = document.getSelection()
  selection?.removeAllRanges()
  selection?.addRange(range)
}

function placeOf(surface: Element, offset: number): { node: Node; offset: number } | undefined {
  const texts = document.createTreeWalker(surface, NodeFilter.SHOW_TEXT)
  let left = offset
  for (let node = texts.nextNode() as Text | null; node; node = texts.nextNode() as Text | null) {
    if (left <= node.length) return { node, offset: left }
    left -= node.length
  }
  return left === 0 ? { node: surface, offset: 0 } : undefined
}
