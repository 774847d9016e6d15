/** A selection in characters of the shown text, whatever elements they lie in. */
export interface TextSelection {
  start: number
  end: number
  text: string
  /** It starts where a text begins, such as a paragraph, and not where the one before it ends. */
  beginsText?: boolean
}

/** The selection or the caret, when it lies in the surface. */
export function readSelection(surface: Node): TextSelection | undefined {
  const selection = document.getSelection()
  const range = selection?.rangeCount ? selection.getRangeAt(0) : undefined
  if (!range || !surface.contains(range.commonAncestorContainer)) return undefined
  const before = document.createRange()
  before.setStart(surface, 0)
  before.setEnd(range.startContainer, range.startOffset)
  const start = before.toString().length
  const text = range.toString()
  return {
    start,
    end: start + text.length,
    text,
    beginsText: range.startOffset === 0 && range.startContainer.textContent !== '',
  }
}

/**
 * The lines of which something is selected, or the caret. A triple click, or Shift and an arrow, also takes the end of the
 * line before or the start of the next one, where nothing looks selected.
 */
export function selectedLines(surface: Node): Range | undefined {
  const selected = readSelection(surface)
  if (!selected) return undefined
  const { start, end, text } = selected
  if (text) return rangeOfText(surface, start, text.endsWith('\n') ? end - 1 : end)
  const caret = document.getSelection()?.getRangeAt(0).cloneRange()
  caret?.collapse(true)
  return caret
}

/** Characters of the shown text; none when they lie beyond its end. */
export function rangeOfText(
  surface: Node,
  start: number,
  end: number,
  beginsText = start < end,
): Range | undefined {
  const from = placeOf(surface, start, beginsText)
  const to = start === end ? from : placeOf(surface, end)
  if (!from || !to) return undefined
  const range = document.createRange()
  range.setStart(from.node, from.offset)
  range.setEnd(to.node, to.offset)
  return range
}

export function selectText(surface: Node, start: number, end: number, beginsText?: boolean) {
  showSelected(rangeOfText(surface, start, end, beginsText))
}

export function showSelected(range: Range | undefined) {
  if (!range) return
  const selection = document.getSelection()
  selection?.removeAllRanges()
  selection?.addRange(range)
}

function placeOf(surface: Node, offset: number, beginsText = false) {
  const texts = document.createTreeWalker(surface, NodeFilter.SHOW_TEXT)
  let left = offset
  let last: Text | undefined
  for (let node = texts.nextNode() as Text | null; node; node = texts.nextNode() as Text | null) {
    if (left < node.length || (left === node.length && !beginsText)) return { node, offset: left }
    left -= node.length
    last = node
  }
  if (left > 0) return undefined
  return last ? { node: last, offset: last.length } : { node: surface, offset: 0 }
}
