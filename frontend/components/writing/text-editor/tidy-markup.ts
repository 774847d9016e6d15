/** Moves elements about and leaves the caret between the same letters. */
export function keepingCaret(change: () => void) {
  const selection = document.getSelection()
  const anchor = placeIn(selection?.anchorNode, selection?.anchorOffset)
  const focus = placeIn(selection?.focusNode, selection?.focusOffset)
  change()
  const [from, to] = [anchor(), focus()]
  if (from.node?.isConnected && to.node?.isConnected) {
    selection?.setBaseAndExtent(from.node, from.offset, to.node, to.offset)
  }
}

/** A place in an element that may itself be replaced is the place before its child. */
function placeIn(node: Node | null = null, offset = 0) {
  const child = node?.childNodes[offset]
  return () => {
    const parent = child?.parentNode
    return parent ? { node: parent, offset: [...parent.childNodes].indexOf(child) } : { node, offset }
  }
}

/** Removes elements that the browser added while it edited, and keeps what they hold. */
export function unwrap(surface: Element, selector: string) {
  const wrappers = surface.querySelectorAll(selector)
  if (wrappers.length === 0) return
  keepingCaret(() => {
    for (const wrapper of wrappers) wrapper.replaceWith(...wrapper.childNodes)
  })
}

/** Lines that lie loose in the surface, such as the items of a former list, become paragraphs. */
export function wrapLooseLines(surface: Element, blocks: string) {
  const isLoose = (node: Node) => !(node instanceof Element && node.matches(blocks))
  const nodes = [...surface.childNodes]
  if (!nodes.some(isLoose)) return
  keepingCaret(() => {
    let line: Element | undefined
    for (const node of nodes) {
      if (!isLoose(node)) {
        line = undefined
        continue
      }
      if (!line) {
        line = document.createElement('p')
        node.before(line)
      }
      const isEnd = node.nodeName === 'BR'
      // The line break of an empty line holds it open.
      if (isEnd && line.hasChildNodes()) node.remove()
      else line.append(node)
      if (isEnd) line = undefined
    }
  })
}
